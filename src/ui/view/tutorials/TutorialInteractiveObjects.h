#pragma once

#include "runtime/Lifetime.h"

#include <map>
#include <string>

class DisplayObject;

// The things on the screen that tutorials point at, by name. Whoever builds one names it:
//
//     single<TutorialInteractiveObjects>().addObject("gameStartPopup_playButton", *_playButton);
//
// A name stands for the object that took it last, and for none once that was disposed.
class TutorialInteractiveObjects {
public:
    void addObject(const std::string& name, DisplayObject& object);
    DisplayObject* getObject(const std::string& name) const;

private:
    struct Entry {
        DisplayObject* object;
        Lifetime::Watch lifetime;
    };
    std::map<std::string, Entry> _objects;
};
