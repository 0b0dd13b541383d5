/*
 * Builds the gallery pages of the level map: whole maps at different points of a player's way,
 * popups about a locked area in front of such a map, and one page with the parts of the map side
 * by side. Each page has a Progress of its own, a player with so many levels passed, so a change
 * to its models doesn't reach other pages. The popups layer and the map's textures are shared, and
 * the layer is therefore reset when its page goes. The maps are focused when they are first
 * arranged, not when they are built, since they have no size before.
 */
#include "Page.h"
#include "turnUntil.h"

#include "actions/InstantAction.h"
#include "assets/Assets.h"
#include "config/FirstLaunch.h"
#include "controller/tutorials/TutorialsController.h"
#include "display/Image.h"
#include "model/ApplicationModel.h"
#include "model/levels/LevelId.h"
#include "model/map/MapModel.h"
#include "service/ApplicationService.h"
#include "view/ComponentsFactory.h"
#include "view/components/friendAvatar.h"
#include "view/map/AreaLockView.h"
#include "view/map/AreaView.h"
#include "view/map/MapBunnyComponent.h"
#include "view/map/MapGate.h"
#include "view/map/MapLevelButton.h"
#include "view/map/MapLevelFriendsView.h"
#include "view/map/MapView.h"
#include "view/map/hud/MapHud.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/areas/AreaLockPopup.h"
#include "view/popups/areas/AreaUnlockedPopup.h"

#include <algorithm>

namespace {

// A player who has passed so many levels.
struct Progress {
    explicit Progress(int levels) {
        model.readPackagedData();
        turnUntil([this] { return model.ready(); });
        // Stops at the last level there is, because an index beyond it has no id to look up.
        for (int i = 0; i < std::min(levels, LevelId::totalLevelsCount()); ++i) {
            // Mixes the stars by index: those that leave 2 when divided by 4 get two, multiples of
            // 4 get one, and the rest and the very first get three. Indexes 0 to 4 get 3, 3, 2, 3
            // and 1.
            const std::uint32_t stars = i % 4 == 2 ? 2 : i % 4 == 0 && i > 0 ? 1 : 3;
            model.scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(i)).setHighScore(1000, stars);
        }
    }

    ApplicationService services{{}, {}};
    ApplicationModel model{services};
    ComponentsFactory factory{model};
};

// A hurried clock doesn't wait for their files. The area before is seen, too.
void awaitLargePictures(int area) {
    // Asks for the area first and then turns until its picture is more than 1000 pixels wide, the
    // sign that the large one is there. For area 0 the maximum gives 0 again, so the second wait
    // ends at once.
    MapTextures& textures = Assets::map().textures;
    textures.lookAtArea(area);
    for (const int seen : {area, std::max(area - 1, 0)}) {
        turnUntil([&] { return textures.areas[seen]->pixels().width > 1000; });
    }
}

class MapPage : public Page {
public:
    explicit MapPage(int levels)
        : _progress(levels),
          _map(_progress.model.levels, _progress.model.config.inventoryItemsLocks, _progress.model.treasureHunt),
          _tutorials(_progress.model.checkpoints, _progress.model.levels, _progress.model.config.inventoryItemsLocks,
              *_tutorialsLayer) {
        _view =
            create<MapView>(_map, create<MapHud>(_progress.model, _progress.factory, _tutorials, MapHud::Handlers()));
        addChild(_view);
        const LevelModel& level = _map.maxLevel();
        // If the player's area is open, the level he has reached is activated. If not, he stands
        // before a gate, which belongs to the view of the area before, hence the index less one;
        // that relies on the first area being open. In this case some energy is used up, too.
        if (_map.currentArea().unlocked()) {
            _view->activateLevel(level, false);
        } else {
            _view->getAreaView(_map.currentArea().index() - 1)->markGateAsActual(false);
            _progress.model.inventory.energy().consume();
        }
        _progress.model.quests.checkAvailability();
        _bunny.move(*_view, level.id());
        if (levels > 2) {
            // One blank profile is used three times, in the third list only, so the friends appear
            // together in one place and the two lists before it stay empty.
            const auto somebody = std::make_shared<FacebookUserProfile>();
            _view->getAreaView(level.id().areaIndex())->setFriends({{}, {}, {somebody, somebody, somebody}});
        }
    }

    void arrange(double stageWidth, double stageHeight) override {
        _view->setSize(stageWidth, stageHeight);
        // Sets the flag and gets its old value in one go, so this runs in the first call only.
        // Focusing has to wait for the size set above, and a later resize doesn't pull the map
        // back to the level.
        if (!std::exchange(_focused, true)) {
            _view->focusOnLevel(_map.maxLevel());
            _view->hud().show(false);
            awaitLargePictures(_map.currentArea().index());
        }
    }

protected:
    // Stands above the map and the tutorials, because both are built from its models.
    Progress _progress;

private:
    MapModel _map;
    // Has to stay above _tutorials, whose constructor is given a reference to it.
    std::shared_ptr<UIElement> _tutorialsLayer = create<UIElement>();
    TutorialsController _tutorials;
    MapBunnyComponent _bunny;
    std::shared_ptr<MapView> _view;
    bool _focused = false;
};

// A popup before the gate that the player has reached.
class AreaPopupPage : public MapPage {
public:
    using CreatePopup = std::shared_ptr<AbstractPopup> (*)(AreaLockModel& lock, Progress& progress);

    AreaPopupPage(std::size_t helpingFriends, std::optional<double> unlockTimeout, CreatePopup createPopup)
        : MapPage(27) {
        // Enters the same name as often as friends have helped, under 2, the number also used to
        // get the area below. This comes before the lock is made and activated, so the lock finds
        // the helpers there.
        _progress.model.areasLocks.setFriendsWhoHelped({{2, std::vector<std::string>(helpingFriends, "a friend")}});
        const UnlockRequirements requirements{"gallery", 3, {60, 40, 20}, unlockTimeout};
        // The page makes a lock of its own with the requirements above, so that each page can
        // choose its timeout. It is kept as a member because the popup works on it by reference.
        _lock = std::make_unique<AreaLockModel>(
            *_progress.model.levels.getArea(2), requirements, _progress.model.areasLocks);
        _lock->activate();
        addChild(PopupsLayer::getInstance());
        PopupsLayer::getInstance()->add(createPopup(*_lock, _progress));
    }

    // The map is arranged first and the popups layer gets the same size, so the popup is laid out
    // for the whole stage.
    void arrange(double stageWidth, double stageHeight) override {
        MapPage::arrange(stageWidth, stageHeight);
        PopupsLayer::getInstance()->setSize(stageWidth, stageHeight);
    }

protected:
    void onDispose() override {
        // Takes the shared layer off and resets it while the lock and the progress that the popup
        // was made from still exist.
        PopupsLayer::getInstance()->removeFromParent(false);
        PopupsLayer::getInstance()->reset();
        MapPage::onDispose();
    }

private:
    std::unique_ptr<AreaLockModel> _lock;
};

std::shared_ptr<AbstractPopup> createLockPopup(AreaLockModel& lock, Progress& progress) {
    // The popup needs a handler for asking friends, and here it does nothing.
    const Callback<> askHandler(progress.model.lifetime(), [] {});
    return create<AreaLockPopup>(lock, progress.model.currency, progress.factory, askHandler);
}

std::shared_ptr<AbstractPopup> createUnlockedPopup(AreaLockModel& lock, Progress&) {
    return create<AreaUnlockedPopup>(lock);
}

std::shared_ptr<AbstractPopup> createSharePopup(AreaLockModel& lock, Progress&) {
    return create<AreaUnlockedPopup>(lock, create<InstantAction>(true));
}

std::shared_ptr<AbstractPopup> createActivatePopup(AreaLockModel& lock, Progress&) {
    return create<AreaActivatePopup>(lock.area());
}

// Level buttons, gates, friends and clouds, each in all its states.
class MapPartsPage : public Page {
public:
    MapPartsPage() {
        addLabel(60, 110, "levels: all goals and limits; cages, a chest and none; a cage that is open");
        double x = 60;
        for (const int level : {0, 3, 17, 24, 32, 33, 60}) {
            add(x, 300, create<MapLevelButton>(levelAt(level)));
            x += 200;
        }
        x = 60;
        // Each call moves x on by 200, so the buttons form a row. Level index 100 lies beyond the
        // 70 that the player has passed, so these are locked; the open cage after them is on index
        // 6, which he has passed.
        const auto addLocked = [&](std::optional<CageStatus> cage, bool hasChest) {
            add(x, 560, create<MapLevelButton>(levelAt(100), cage, hasChest));
            x += 200;
        };
        addLocked(CageStatus::CLOSED, false);
        addLocked({}, true);
        addLocked({}, false);
        add(x, 560, create<MapLevelButton>(levelAt(6), CageStatus::OPEN));

        addLabel(60, 720, "gates: not reached, waiting for help, open");
        // Makes three different gates for the label above: area 10 is left alone, area 9 has one
        // helper and is activated, and area 3 lies behind a player with 70 levels. All of this is
        // done before the gates are created from the locks.
        _progress.model.areasLocks.setFriendsWhoHelped({{9, {"a friend"}}});
        AreaLockModel* locks[] = {_progress.model.levels.getArea(10)->lock(),
            _progress.model.levels.getArea(9)->lock(), _progress.model.levels.getArea(3)->lock()};
        locks[1]->activate();
        x = 60;
        for (AreaLockModel* lock : locks) {
            add(x, 780, create<MapGate>(*lock));
            x += 340;
        }
        addLabel(1080, 720, "friends: together, fanned out");
        for (const bool expanded : {false, true}) {
            const std::vector<std::shared_ptr<DisplayObject>> friends{
                friendAvatar(""), friendAvatar(""), friendAvatar("")};
            add(1250, expanded ? 960 : 820, create<MapLevelFriendsView>(friends))->setExpanded(expanded);
        }

        addLabel(60, 1130, "clouds over an area that is next, and one far away");
        awaitLargePictures(4);
        for (const bool dense : {false, true}) {
            const auto picture = add(dense ? 520 : 60, 1180, create<Image>(Assets::map().textures.areas[4]));
            picture->setScale(0.26);
            const auto clouds = add(picture->x(), picture->y(), create<AreaLockView>());
            // Gets the full size of an area and then the same scale as the picture, so that the
            // clouds lie just over it.
            clouds->setSize(AreaView::WIDTH, AreaView::HEIGHT);
            clouds->setScale(0.26);
            clouds->closeWithClouds(dense);
        }
    }

private:
    LevelModel& levelAt(int index) {
        return _progress.model.levels.getLevel(*LevelId::getLevelIdByLevelGlobalIndex(index));
    }

    Progress _progress{70};
};

} // namespace

std::vector<PageEntry> listMapPages() {
    const auto areaPopup = [](const std::string& name, std::size_t friends, std::optional<double> unlockTimeout,
                               AreaPopupPage::CreatePopup createPopup) {
        // Copies everything into the function, as it is called when the arguments are long gone.
        return PageEntry{name, [=] { return create<AreaPopupPage>(friends, unlockTimeout, createPopup); }};
    };
    // In milliseconds: 30 * 60 * 1000.
    constexpr double HALF_AN_HOUR = 1'800'000;
    std::vector<PageEntry> pages{
        {"map-parts", [] { return create<MapPartsPage>(); }},
        {"map-gate", [] { return create<MapPage>(27); }},
        areaPopup("area-locked", 0, HALF_AN_HOUR, createLockPopup),
        areaPopup("area-helped", 2, HALF_AN_HOUR, createLockPopup),
        areaPopup("area-for-coins", 0, {}, createLockPopup),
        areaPopup("area-unlocked", 0, {}, createUnlockedPopup),
        areaPopup("area-shared", 0, {}, createSharePopup),
        areaPopup("area-reached", 0, {}, createActivatePopup),
    };
    // In the middle of each area.
    for (unsigned area = 0; area < MapAssetsBundle::AREAS_COUNT; ++area) {
        // Names count from 1 and areas from 0: area 2 becomes map-area-3, with 5 + 15 * 2 = 35
        // levels passed. The area is captured by value, because the loop has moved on by the time
        // the page is created.
        pages.push_back({"map-area-" + std::to_string(area + 1),
            [area] { return create<MapPage>(5 + 15 * static_cast<int>(area)); }});
    }
    return pages;
}
