/*
 * Maps names to raw pointers, each kept with a watch on its object's lifetime, which is checked
 * before a pointer is handed out.
 */
#include "view/tutorials/TutorialInteractiveObjects.h"

#include "display/DisplayObject.h"

void TutorialInteractiveObjects::addObject(const std::string& name, DisplayObject& object) {
    // Expired entries are cleared here, as getObject() only skips them.
    std::erase_if(_objects, [](const auto& named) { return named.second.lifetime.expired(); });
    _objects[name] = {&object, object.lifetime().watch()};
}

DisplayObject* TutorialInteractiveObjects::getObject(const std::string& name) const {
    const auto found = _objects.find(name);
    return found == _objects.end() || found->second.lifetime.expired() ? nullptr : found->second.object;
}
