#include "Page.h"

#include "assets/Assets.h"
#include "config/ApplicationStartupConfig.h"
#include "config/FirstLaunch.h"
#include "model/ApplicationModel.h"
#include "model/levels/LevelId.h"
#include "model/map/MapModel.h"
#include "runtime/EventLoop.h"
#include "service/ApplicationService.h"
#include "view/ComponentsFactory.h"
#include "view/components/friendAvatar.h"
#include "view/map/AreaView.h"
#include "view/map/MapBunnyComponent.h"
#include "view/map/MapView.h"
#include "view/map/hud/MapHud.h"

namespace {

// A player who has passed so many levels.
struct Progress {
    explicit Progress(int levels) {
        model.readPackagedData();
        while (!model.ready()) {
            single<EventLoop>().turn();
        }
        for (int i = 0; i < levels; ++i) {
            const std::uint32_t stars = i % 4 == 2 ? 2 : i % 4 == 0 && i > 0 ? 1 : 3;
            model.scores.getPlayerHighScore(*LevelId::getLevelIdByLevelGlobalIndex(i)).setHighScore(1000, stars);
        }
    }

    ApplicationService services{ApplicationStartupConfig(), FirstLaunch()};
    ApplicationModel model{services};
    ComponentsFactory factory{model};
};

class MapPage : public Page {
public:
    explicit MapPage(int levels)
        : _progress(levels), _map(_progress.model.levels, _progress.model.config.inventoryItemsLocks) {
        _view = create<MapView>(_map, create<MapHud>(_progress.model, _progress.factory, Callback<>()));
        addChild(_view);
        const LevelModel& level = _map.maxLevel();
        if (_map.currentArea().unlocked()) {
            _view->activateLevel(level, false);
        } else {
            _view->getAreaView(_map.currentArea().index() - 1)->markGateAsActual(false);
        }
        _bunny.move(*_view, level.id());
        if (levels > 2) {
            _view->setFriends(_progress.model.levels.getLevel(LevelId::getLevelId(level.id().areaIndex(), 2)),
                {friendAvatar(""), friendAvatar(""), friendAvatar("")});
        }
    }

    void arrange(double stageWidth, double stageHeight) override {
        _view->setSize(stageWidth, stageHeight);
        if (!std::exchange(_focused, true)) {
            _view->focusOnLevel(_map.maxLevel());
            _view->hud().show(false);
        }
    }

private:
    Progress _progress;
    MapModel _map;
    MapBunnyComponent _bunny;
    std::shared_ptr<MapView> _view;
    bool _focused = false;
};

} // namespace

std::shared_ptr<Page> createMapPage(int levels) { return create<MapPage>(levels); }
