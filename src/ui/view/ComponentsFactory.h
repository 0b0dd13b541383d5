#pragma once

class ApplicationModel;

// Makes the popups, and the parts of screens that need many models. Whoever asks names only what the popup is about:
//
//     _popups.add(_factory.getStorePopup());
//
// What the factory makes may keep it, and asks it for popups of its own.
class ComponentsFactory {
public:
    explicit ComponentsFactory(ApplicationModel& model) : _model(model) {}

private:
    ApplicationModel& _model;
};
