/*
 * A shared table from names to weakly held objects, so a registration keeps no screen alive and
 * nobody has to sign off.
 */
#include "view/support/UIPositionsHelper.h"

#include "display/DisplayObject.h"
#include "runtime/Single.h"

#include <map>

namespace {

using Objects = std::map<UIPositionObjects, std::weak_ptr<SharedObject>>;

} // namespace

void UIPositionsHelper::registerObject(UIPositionObjects name, DisplayObject& object) {
    single<Objects>()[name] = object.weak_from_this();
}

std::shared_ptr<DisplayObject> UIPositionsHelper::getObject(UIPositionObjects name) {
    // For an unknown name the brackets insert an empty pointer, so a name never registered and an
    // object that is gone both end as null.
    const auto object = std::dynamic_pointer_cast<DisplayObject>(single<Objects>()[name].lock());
    // A disposed object may still be held by somebody, so a successful lock is not enough.
    return object && !object->disposed() ? object : nullptr;
}

std::optional<Point> UIPositionsHelper::getPositionOfObject(UIPositionObjects name, Point local) {
    const auto object = getObject(name);
    return object ? std::optional(object->localToGlobal(local)) : std::nullopt;
}
