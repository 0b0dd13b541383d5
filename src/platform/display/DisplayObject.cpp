/*
 * Keeps an object's place in its parent and its link to the frame clock. The setters store a value
 * and mark the cached matrix as stale; transform() rebuilds it when it is next asked for, and
 * sizes, bounds and the way to the stage all start from it. Signals are created at their first
 * use, so setStage() lists just the objects that have them.
 */
#include "display/DisplayObject.h"

#include "display/Container.h"
#include "display/FrameClock.h"
#include "display/Stage.h"
#include "runtime/Single.h"

#include <cmath>

namespace {

// The scale that gives an object the wanted extent, mirrored as it was.
double scaleFor(double wanted, double extentUnscaled, double scale) {
    // An extent of 0 cannot be divided by, so the old scale stays. Otherwise the size comes from
    // the quotient and the sign from the old scale: 50 wanted, 100 unscaled and a scale of -2 give
    // -0.5.
    return extentUnscaled > 0 ? std::copysign(wanted / extentUnscaled, scale) : scale;
}

} // namespace

void DisplayObject::setX(double x) {
    _x = x;
    transformChanged();
}

void DisplayObject::setY(double y) {
    _y = y;
    transformChanged();
}

void DisplayObject::setPosition(double x, double y) {
    setX(x);
    setY(y);
}

void DisplayObject::setPivotX(double pivotX) {
    _pivotX = pivotX;
    transformChanged();
}

void DisplayObject::setPivotY(double pivotY) {
    _pivotY = pivotY;
    transformChanged();
}

void DisplayObject::setScaleX(double scaleX) {
    _scaleX = scaleX;
    transformChanged();
}

void DisplayObject::setScaleY(double scaleY) {
    _scaleY = scaleY;
    transformChanged();
}

void DisplayObject::setScale(double scale) {
    setScaleX(scale);
    setScaleY(scale);
}

void DisplayObject::setRotation(double rotation) {
    _rotation = rotation;
    transformChanged();
}

double DisplayObject::width() const { return boundsAfter(transform()).width; }

void DisplayObject::setWidth(double width) {
    const double scale = _scaleX;
    // At scale 1 the bounds show the unscaled extent. The old scale was saved before, as
    // scaleFor() still needs its sign.
    setScaleX(1);
    setScaleX(scaleFor(width, boundsAfter(transform()).width, scale));
}

double DisplayObject::height() const { return boundsAfter(transform()).height; }

void DisplayObject::setHeight(double height) {
    const double scale = _scaleY;
    setScaleY(1);
    setScaleY(scaleFor(height, boundsAfter(transform()).height, scale));
}

void DisplayObject::removeFromParent(bool dispose) {
    if (_parent) {
        _parent->removeChild(*this, dispose);
    } else if (dispose) {
        // Without a parent there is nothing to leave, but the disposal is still due.
        this->dispose();
    }
}

bool DisplayObject::contains(const DisplayObject& object) const {
    const DisplayObject* ancestor = &object;
    // Climbs from the object until it meets this one, or null above the root. An object therefore
    // contains itself.
    while (ancestor && ancestor != this) {
        ancestor = ancestor->_parent;
    }
    return ancestor != nullptr;
}

const Matrix& DisplayObject::transform() const {
    if (!_transformValid) {
        const double cosine = _rotation == 0 ? 1 : std::cos(_rotation);
        const double sine = _rotation == 0 ? 0 : std::sin(_rotation);
        Matrix& m = _transform;
        m = {_scaleX * cosine, _scaleX * sine, -_scaleY * sine, _scaleY * cosine, 0, 0};
        // Shifts the object so that its pivot lands on (_x, _y). Unrotated, with x 100, pivot 10
        // and scale 2, tx is 80, and the pivot comes out at 2 * 10 + 80 = 100.
        m.tx = _x - m.a * _pivotX - m.c * _pivotY;
        m.ty = _y - m.b * _pivotX - m.d * _pivotY;
        _transformValid = true;
    }
    return _transform;
}

Matrix DisplayObject::transformToStage() const {
    Matrix result = transform();
    for (const DisplayObject* ancestor = _parent; ancestor; ancestor = ancestor->_parent) {
        // An ancestor acts after all that lies below it, so it is multiplied from the left.
        result = ancestor->transform() * result;
    }
    return result;
}

Matrix DisplayObject::transformTo(const DisplayObject& space) const {
    if (&space == this) {
        return {};
    }
    // Needs no inverse, so it works even under an ancestor that is scaled to 0.
    if (&space == _parent) {
        return transform();
    }
    // Up to the root and down again into the other space. Both objects must share that root, and
    // nothing from `space` upwards may be scaled to 0, or there is no inverse.
    return space.transformToStage().inverse() * transformToStage();
}

Signal<double>& DisplayObject::frameSignal() {
    // The clock is joined only here, so it does not call objects whose frames nobody asked for.
    single<FrameClock>().advancedSignal.addFunction<&DisplayObject::clock_advancedHandler>(this);
    return events().frame;
}

void DisplayObject::onDispose() {
    _visible = false; // it may stay in its parent
    // The listeners go but the Events stay, so a signal reference that was handed out remains
    // valid as long as the object lives.
    if (_events) {
        _events->touch.removeAll();
        _events->triggered.removeAll();
        _events->addedToStage.removeAll();
        _events->removedFromStage.removeAll();
        _events->frame.removeAll();
    }
}

DisplayObject::Events& DisplayObject::events() {
    if (!_events) {
        _events = std::make_unique<Events>();
    }
    return *_events;
}

void DisplayObject::clock_advancedHandler(double seconds) {
    // The link to the clock outlasts a stay on the stage; this check keeps the signal quiet in
    // between.
    if (_stage) {
        events().frame.call(seconds);
    }
}

void DisplayObject::setStage(Stage* stage, std::vector<std::shared_ptr<DisplayObject>>& listeners) {
    _stage = stage;
    if (_events) {
        // The shared pointer keeps the object alive while it is listed. shared_from_this() needs
        // an object that a shared pointer already owns.
        listeners.push_back(std::static_pointer_cast<DisplayObject>(shared_from_this()));
    }
}
