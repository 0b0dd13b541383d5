/*
 * Children are kept in drawing order, the last one on top, and every change keeps three things in
 * step: the list, the child's parent and the stage of its whole subtree. Adding and removing first
 * settle list and parent and then go through changeStage, which alone sends the stage signals.
 * Drawing and hit tests walk the same list in opposite directions.
 */
#include "display/Container.h"

#include "display/Renderer.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"

#include <algorithm>
#include <cassert>

// The listeners gathered in nobody are never called: children lose their stage without a signal.
Container::~Container() {
    std::vector<std::shared_ptr<DisplayObject>> nobody;
    for (const auto& child : _children) { // somebody else may still hold it
        child->_parent = nullptr;
        if (child->_stage) {
            child->setStage(nullptr, nobody);
        }
    }
}

void Container::addChild(std::shared_ptr<DisplayObject> child) {
    addChildAt(std::move(child), static_cast<int>(_children.size()));
}

void Container::addChildAt(std::shared_ptr<DisplayObject> child, int index) {
    // A container must not end up inside itself, or walks through the tree would never end.
    assert(child && child->created() && !child->contains(*this));
    // Moving within the same parent sends no stage signals.
    if (child->_parent == this) {
        setChildIndex(*child, index);
        return;
    }
    child->removeFromParent(false);
    // Clamped once the child has left its former parent: -1 means the bottom, 99 the top.
    index = std::clamp(index, 0, static_cast<int>(_children.size()));
    _children.insert(_children.begin() + index, child);
    child->_parent = this;
    changeStage(*child, stage());
}

void Container::addChildBelow(std::shared_ptr<DisplayObject> child, const DisplayObject& sibling) {
    const int index = childIndex(sibling);
    const int old = childIndex(*child);
    // Taking the child out shifts the sibling down by one. In A B C D, putting A below C needs
    // index 1 instead of 2 and gives B A C D.
    const bool movesUp = old >= 0 && old < index;
    addChildAt(std::move(child), movesUp ? index - 1 : index);
}

int Container::childIndex(const DisplayObject& child) const {
    if (child._parent != this) {
        return -1;
    }
    const auto found = std::ranges::find_if(_children, [&child](const auto& other) { return other.get() == &child; });
    return static_cast<int>(found - _children.begin());
}

// Rotating shifts only what lies between the two places. In A B C D, moving A to 2 gives B C A D,
// and moving D to 1 gives A D B C.
void Container::setChildIndex(DisplayObject& child, int index) {
    const int old = childIndex(child);
    assert(old >= 0);
    const auto begin = _children.begin();
    index = std::clamp(index, 0, static_cast<int>(_children.size()) - 1);
    if (index < old) {
        std::rotate(begin + index, begin + old, begin + old + 1);
    } else {
        std::rotate(begin + old, begin + old + 1, begin + index + 1);
    }
}

void Container::removeChild(DisplayObject& child, bool dispose) {
    const int index = childIndex(child);
    if (index < 0) {
        return;
    }
    // Perhaps the last reference to the child, so it has to outlive the signals and the disposal
    // below.
    const auto removed = std::move(_children[index]);
    _children.erase(_children.begin() + index);
    removed->_parent = nullptr;
    changeStage(*removed, nullptr);
    if (dispose) {
        removed->dispose();
    }
    single<EventLoop>().release(removed);
}

void Container::removeChildren(bool dispose) {
    // The list is looked at anew each time, as listeners may change it.
    while (!_children.empty()) {
        removeChild(*_children.back(), dispose);
    }
}

Rectangle Container::boundsAfter(const Matrix& transform) const {
    // What an empty container returns: its origin, without size. Invisible children count towards
    // the bounds as well.
    Rectangle bounds{transform.tx, transform.ty, 0, 0};
    for (const auto& child : _children) {
        bounds = bounds.united(child->boundsAfter(transform * child->transform()));
    }
    return bounds;
}

DisplayObject* Container::hitTest(Point point) {
    if (_clip && !_clip->contains(point)) {
        return nullptr;
    }
    // From the top down, so the child drawn last gets the touch. One scaled to 0 has no inverse
    // and can't be hit. The container itself is never the hit, only what its children return.
    for (auto child = _children.rbegin(); child != _children.rend(); ++child) {
        DisplayObject& object = **child;
        if (!object.visible() || !object.touchable() || !object.transform().invertible()) {
            continue;
        }
        if (DisplayObject* const hit = object.hitTest(object.transform().inverse().apply(point))) {
            return hit;
        }
    }
    return nullptr;
}

void Container::render(Renderer& renderer, const Matrix& transform, double alpha) const {
    if (!_clip && !_colorMatrix) {
        renderChildren(renderer, transform, alpha);
        return;
    }
    const Renderer::State outer = renderer.state();
    Renderer::State inner = outer;
    if (_clip) {
        // Intersected with the outer clip, so a nested container can't show more than its parent
        // allows.
        inner.clip = outer.clip.intersection(transform.apply(*_clip));
    }
    if (_colorMatrix) {
        // The container's own matrix comes first, then that of the containers around it.
        inner.colorMatrix = outer.colorMatrix ? *outer.colorMatrix * *_colorMatrix : *_colorMatrix;
    }
    renderer.setState(inner);
    renderChildren(renderer, transform, alpha);
    // Put back, so that siblings drawn later aren't clipped or coloured too.
    renderer.setState(outer);
}

void Container::onDispose() {
    // The list is emptied before the first child is disposed, so nothing that happens then can
    // change the list being walked.
    for (const auto& child : std::exchange(_children, {})) {
        child->_parent = nullptr;
        child->dispose();
        changeStage(*child, nullptr); // for what refuses to be disposed
        single<EventLoop>().release(child);
    }
    DisplayObject::onDispose();
}

// Passes the stage down the whole subtree and only gathers listeners; changeStage calls them
// afterwards.
void Container::setStage(Stage* stage, std::vector<std::shared_ptr<DisplayObject>>& listeners) {
    DisplayObject::setStage(stage, listeners);
    for (const auto& child : _children) {
        child->setStage(stage, listeners);
    }
}

void Container::renderChildren(Renderer& renderer, const Matrix& transform, double alpha) const {
    for (const auto& child : _children) {
        if (child->visible() && child->alpha() > 0) {
            // Opacities multiply: 0.5 inside 0.5 gives 0.25. Values above 1 count as 1.
            child->render(renderer, transform * child->transform(), alpha * std::min(child->alpha(), 1.0));
        }
    }
}

void Container::changeStage(DisplayObject& child, Stage* stage) {
    if (child._stage == stage) {
        return;
    }
    // Two passes: the signals start when the whole subtree has its new stage, so no listener sees
    // it half changed. The shared pointers keep listeners alive even if an earlier one removes
    // them.
    std::vector<std::shared_ptr<DisplayObject>> listeners;
    child.setStage(stage, listeners);
    for (const auto& listener : listeners) {
        if (listener->_stage == stage) { // unless a listener before has changed that
            (stage ? listener->addedToStageSignal() : listener->removedFromStageSignal()).call();
        }
    }
}
