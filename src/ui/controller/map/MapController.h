#pragma once

#include "model/map/MapModel.h"
#include "util/delegate/Delegate.h"
#include "view/map/MapBunnyComponent.h"

class ApplicationModel;
class AreaLockPopup;
class AreaUnlockedPopup;
class ComponentsFactory;
class ILoader;
class ITutorialsController;
class MapView;
struct Quest;

// Runs the map: builds its view for each visit, leads the player to what he can play or open next, and follows the
// lock of the area that he has reached.
//
//     prepare() .. readyHandler .. view() is shown .. levelSelectedHandler .. leave() .. it is hidden .. release()
class MapController : public Disposable {
public:
    // All outlive the controller. The model is ready.
    MapController(ApplicationModel& model, ComponentsFactory& factory, ITutorialsController& tutorials,
        Callback<> readyHandler, Callback<LevelModel&> levelSelectedHandler);
    ~MapController() override;

    Delegate<> quitDelegate; // the player wants to leave for the menu

    // Builds the view once everything is loaded, and then calls the ready handler: before it returns when nothing had
    // to be loaded. Else it returns the loader that runs.
    ILoader* prepare();
    // The player goes, and is told nothing more of the map.
    void leave();
    // The view is no longer shown.
    void release();

    // Shows what has changed meanwhile: scores from another device, a treasure hunt.
    void update();

    // Glides there, and offers it, or to open the gate before it.
    void playNewestLevel(const Callback<>& onDone = {});
    // Offers a level that counts.
    void playForQuest(const Quest& quest);

    const std::shared_ptr<MapView>& view() const { return _view; } // none between two visits

    // Whether the player may play his newest level, or has to open its area first.
    bool isMaxLevelOpen() const { return _mapModel.currentArea().unlocked(); }

    // The level that he has chosen last.
    void setSelectedLevel(const LevelModel& level) { _selectedLevel = &level; }

private:
    void assetsReadyHandler();
    void showFriends();
    void showProgress();
    void showOpenArea();
    void activateMaxLevel();

    void followLock(AreaLockModel& lock);
    void stopFollowingLock();
    void currentAreaLock_changedHandler();
    void gateOpenedHandler(AreaLockModel& lock, bool byItself);
    void openAreaUnlockedPopup();

    ApplicationModel& _model;
    ComponentsFactory& _factory;
    ITutorialsController& _tutorials;
    MapModel _mapModel;
    Callback<> _readyHandler;
    Callback<LevelModel&> _levelSelectedHandler;
    std::unique_ptr<MapBunnyComponent> _bunny; // made with the first view
    std::shared_ptr<MapView> _view;
    const LevelModel* _selectedLevel = nullptr;
    const AreaModel* _shownArea = nullptr; // the newest one when the view last showed the progress, until he leaves
    bool _isAreaLocked = false; // whether its lock is still to open
    std::optional<double> _unlockForFreeAt; // of that lock
    std::weak_ptr<AreaLockPopup> _areaLockPopup;
    std::weak_ptr<AreaUnlockedPopup> _areaUnlockedPopup;
};
