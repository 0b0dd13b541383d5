/*
 * Chooses what a level's leaderboard shows from the state of network, login, permission and
 * scores, and builds the children for it. The first draw() picks the content, since cards or rows
 * depend on the shape; after that the delegates lead to update(), which rebuilds only on a real
 * change. findContent() decides the kind and findRows() the data, and both results must be stored
 * before build() makes the children and place() gives them their bounds.
 */
#include "view/components/leaderboard/LeaderBoardComponent.h"

#include "assets/Assets.h"
#include "model/ApplicationModel.h"
#include "model/levels/LevelModel.h"
#include "service/ApplicationService.h"
#include "util/ActiveExecuteHelper.h"
#include "view/components/CirclePreloader.h"
#include "view/components/list/ListView.h"
#include "view/components/social/FacebookConnectionRequiredView.h"
#include "view/components/social/FriendsPermissionRequiredView.h"

#include <algorithm>

namespace {

constexpr double LIST_Y = 40; // of cards

} // namespace

LeaderBoardComponent::LeaderBoardComponent(ApplicationModel& model, const LevelModel& level)
    : _model(model), _level(level), _scores(model.friendsScores.getFriendsHighScores(level.id())),
      _unknownPlayer(std::make_shared<FacebookUserProfile>(
          FacebookUserProfile{.userId = "", .firstName = Assets::strings().common.leaderboardYou})) {
    _scores.updatedDelegate.addFunction<&LeaderBoardComponent::scores_updatedHandler>(this);
    _scores.outdatedDelegate.addFunction<&LeaderBoardComponent::scores_outdatedHandler>(this);
    // The service tells of a login long before the network has told who the player is.
    model.services.facebook.connectedStateChangedDelegate.addFunction<&LeaderBoardComponent::facebook_changedHandler>(
        this);
    model.facebook.connectedStateChangedDelegate.addFunction<&LeaderBoardComponent::facebook_changedHandler>(this);
    model.facebook.friendsPermissionChangedDelegate.addFunction<&LeaderBoardComponent::facebook_changedHandler>(this);
    model.services.network.changedDelegate.addFunction<&LeaderBoardComponent::network_changedHandler>(this);
    // Comes last, when the handlers are in place, so that an answer that comes at once is not
    // missed.
    if (_scores.outdated()) {
        _scores.update();
    }
}

// Until this is called centerPlayer() does nothing, so nothing moves the list to the player
// before.
void LeaderBoardComponent::showHandler() {
    _isShown = true;
    centerPlayer(true);
}

void LeaderBoardComponent::draw() {
    const bool isWide = width() > height();
    // A turn needs new children, as the list's direction and the kind of renderer are fixed when
    // they are made. A square counts as tall. The new list starts at its beginning, hence the jump
    // to the player without a glide.
    if (_content == Content::NONE || isWide != _isWide) {
        _isWide = isWide;
        _content = findContent();
        _rows = findRows(_content);
        build();
        centerPlayer(false);
    } else {
        place();
    }
    UIElement::draw();
}

void LeaderBoardComponent::scores_updatedHandler() {
    network_changedHandler();
    centerPlayer(true);
}

// What there is stays until the new ones have come.
void LeaderBoardComponent::scores_outdatedHandler() { _scores.update(); }

void LeaderBoardComponent::facebook_changedHandler() { scores_updatedHandler(); }

void LeaderBoardComponent::network_changedHandler() {
    single<ActiveExecuteHelper>().call<&LeaderBoardComponent::update>(this);
}

void LeaderBoardComponent::update() {
    const Content content = findContent();
    auto rows = findRows(content);
    // Rows are compared by value, so news that changes nothing keeps the list and its position.
    // The content is compared too, since CONNECT and ALLOW both have no rows.
    if (_content != Content::NONE && (content != _content || rows != _rows)) { // else it has no size yet
        _content = content;
        _rows = std::move(rows);
        build();
    }
}

// The order counts: each check relies on those above it. While Facebook is updating, for instance,
// the answer is WAITING and never ALLOW.
LeaderBoardComponent::Content LeaderBoardComponent::findContent() const {
    const FacebookModel& facebook = _model.facebook;
    if (!_model.services.network.isNetworkReachable() || !facebook.available()) {
        return Content::PLAYER;
    }
    if (!facebook.connected()) {
        return Content::CONNECT;
    }
    if (facebook.isUpdating()) {
        return Content::WAITING;
    }
    if (!facebook.friendsPermissionGranted()) {
        return facebook.permissionsKnown() ? Content::ALLOW : Content::PLAYER;
    }
    // A list on show stays while newer scores load; from any other content there is a wait until
    // they are there.
    return _content == Content::LIST || _scores.updated() ? Content::LIST : Content::WAITING;
}

std::vector<LeaderBoardItemData> LeaderBoardComponent::findRows(Content content) const {
    std::vector<LeaderBoardItemData> rows;
    if (content == Content::CONNECT || content == Content::ALLOW) {
        return rows;
    }
    if (content == Content::LIST) {
        for (const auto& [profile, points] : _scores.scores()) {
            rows.push_back({.profile = profile, .highScore = points});
        }
    }
    // The player's row is added with or without friends, so PLAYER, WAITING and LIST have at least
    // one row, which build() and centerPlayer() count on.
    const auto& profile = _model.facebook.playerProfile();
    rows.push_back({
        .profile = profile ? profile : _unknownPlayer,
        .highScore = _level.playerHighScore().points(),
        .my = true,
    });
    // The player was added last and a stable sort keeps equals in order, so he comes after friends
    // with the same score: friends with 500 and 300 and a player with 300 give him index 2, shown
    // as rank 3.
    std::ranges::stable_sort(rows, std::greater(), &LeaderBoardItemData::highScore);
    for (std::size_t i = 0; i < rows.size(); ++i) {
        rows[i].index = static_cast<int>(i);
    }
    return rows;
}

void LeaderBoardComponent::build() {
    removeChildren();
    _list.reset();
    _player.reset();
    _spinner.reset();
    _actionView.reset();
    // Holds its own copy of _isWide, as the list keeps this function and calls it later for more
    // renderers.
    const auto createRenderer = [&requests = _model.requests, isCard = _isWide] {
        return create<LeaderBoardItemRenderer>(requests, isCard);
    };
    if (_content == Content::LIST) {
        const auto renderer = createRenderer();
        _list = create<ListView>(ListView::Options{
            .vertical = !_isWide,
            .itemSize = _isWide ? renderer->width() : renderer->height(),
            .paddingFirst = 50,
            .paddingLast = 225,
            .spacing = _isWide ? 13.0 : 100.0,
        });
        addChild(_list);
        // Must come before setItems(), which draws at once and works out the number of renderers
        // from the list's size.
        place();
        _list->setItems(_rows, createRenderer);
        return;
    }
    if (_content == Content::CONNECT) {
        _actionView =
            create<FacebookConnectionRequiredView>(_model.facebook, _model.services.network, _model.fbConnectReward);
        _actionView->setDescriptionColor(0xFFFFFF);
        addChild(_actionView);
    } else if (_content == Content::ALLOW) {
        _actionView = create<FriendsPermissionRequiredView>(_model.facebook, _model.levels);
        addChild(_actionView);
    } else {
        _player = createRenderer();
        _player->setData(_rows.front());
        addChild(_player);
    }
    if (_content == Content::WAITING) {
        _spinner = create<CirclePreloader>(0xBDEBFF);
        _spinner->play();
        addChild(_spinner);
    }
    place();
}

void LeaderBoardComponent::place() {
    if (_list) {
        _list->setRect({0, _isWide ? LIST_Y : 0, width(), height()});
    }
    if (_actionView) {
        _actionView->setRect({0, 0, width(), height()});
    }
    if (_player && _isWide) {
        _player->setPosition((width() - _player->width()) / 2, LIST_Y);
        _player->draw();
    } else if (_player) {
        _player->setRect({0, (height() - _player->height()) / 2, width(), _player->height()});
    }
    if (_spinner && _isWide) {
        _spinner->setPosition(width() / 2 + 400, 300);
    } else if (_spinner) {
        _spinner->setPosition(width() / 2, height() / 2 + 250);
    }
}

void LeaderBoardComponent::centerPlayer(bool animated) {
    if (!_isShown || !_list) {
        return;
    }
    // Finds him for sure: there is a list only for LIST, and its rows hold the player.
    const auto player = std::ranges::find(_rows, true, &LeaderBoardItemData::my);
    _list->setCenteredItem(static_cast<int>(player - _rows.begin()), animated);
}
