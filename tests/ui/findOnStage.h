/*
 * Walks the tree of children depth first, noting a parent before what it contains; an invisible
 * container hides its whole content from the search.
 */
#pragma once

#include "display/Screen.h"
#include "display/Stage.h"
#include "runtime/Single.h"

#include <vector>

// All visible objects of this class, from the bottom to the top.
template <class T>
void findIn(const Container& container, std::vector<T*>& found) {
    for (const auto& child : container.children()) {
        if (!child->visible()) {
            continue;
        }
        if (auto* object = dynamic_cast<T*>(child.get())) {
            found.push_back(object);
        }
        if (const auto* inner = dynamic_cast<const Container*>(child.get())) {
            findIn(*inner, found);
        }
    }
}

// The stage itself is never in the result, and the pointers own nothing.
template <class T>
std::vector<T*> findOnStage() {
    std::vector<T*> found;
    findIn(single<Screen>().stage(), found);
    return found;
}
