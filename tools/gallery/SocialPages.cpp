/*
 * Shows the parts of the game that depend on the social network, for players who are connected,
 * not connected, or connected without their friends. Each page owns a player, or two, whose
 * constructor waits until the login is through; the views are then made from that player's model
 * or factory. All players share one test network, so the order in which they are made counts.
 */
#include "Page.h"
#include "PlayerOfTheNetwork.h"

#include "display/Quad.h"
#include "service/fb/actions/GetUsersProfilesFacebookServiceAction.h"
#include "view/MainMenuView.h"
#include "view/components/AvatarComponent.h"
#include "view/components/leaderboard/LeaderBoardComponent.h"
#include "view/components/social/AbstractActionRequiredView.h"

namespace {

class MenuPage : public Page {
public:
    // _player is declared before _menu, because the menu is made from its model and must end
    // before it.
    explicit MenuPage(PlayerOfTheNetwork::Login login)
        : _player(login), _menu(create<MainMenuView>("16.46", _player.model)) {
        addChild(_menu);
    }

    void arrange(double stageWidth, double stageHeight) override { _menu->setSize(stageWidth, stageHeight); }

private:
    PlayerOfTheNetwork _player;
    std::shared_ptr<MainMenuView> _menu;
};

// What stands in place of friends: not connected, and without the permission.
class PermissionsPage : public Page {
public:
    PermissionsPage() {
        addChild(create<Quad>(SIZE, SIZE, 0x14305A));
        // The player without a login comes first: making a player logs the shared network out,
        // which would undo the other one's login.
        for (int i = 0; i < 2; ++i) {
            // Behind pointers, because the parts of a player refer to one another and must stay
            // where they are when the vector grows.
            _players.push_back(std::make_unique<PlayerOfTheNetwork>(
                i == 0 ? std::nullopt : std::optional(SocialNetwork::WITHOUT_FRIENDS)));
            const auto view = _players.back()->factory.getSocialPermissionRequiredComponent();
            view->setDescriptionColor(0xFFFFFF);
            view->setRect({0, 100 + i * 700.0, SIZE, 600});
            addChild(view);
        }
    }

private:
    std::vector<std::unique_ptr<PlayerOfTheNetwork>> _players;
};

// Everybody, in both sizes, and a stranger.
class AvatarsPage : public Page {
public:
    AvatarsPage() {
        addChild(create<Quad>(SIZE, SIZE, 0x14305A));
        double x = 40;
        double y = 120;
        const auto show = [&](const std::string& id, bool big) {
            const auto avatar = add(x, y, create<AvatarComponent>(id, big));
            x += avatar->width() + 20;
            // Assumes that the next avatar is as wide as this one. At a width of 100, twelve fit
            // in a row: the thirteenth would start at 1480 and end at 1580, beyond 1536.
            if (x + avatar->width() > SIZE) {
                x = 40;
                y += avatar->height() + 20;
            }
        };
        const FacebookModel& facebook = _player.model.facebook;
        for (const auto* people : {&facebook.friends(), &facebook.invitableFriends()}) {
            for (const auto& profile : *people) {
                show(profile->userId, false);
            }
        }
        show("", false);
        x = 40;
        y += 170;
        // The network must have at least seven friends to offer.
        for (std::size_t i = 0; i < 7; ++i) {
            show(facebook.friends()[i]->userId, true);
        }
        show("", true);
        turnFor(1s); // for the faces
    }

private:
    PlayerOfTheNetwork _player{SocialNetwork::AGREE};
};

// Alone, as large as beside a level popup, at the lower right of the stage.
class LeaderBoardPage : public Page {
public:
    explicit LeaderBoardPage(PlayerOfTheNetwork::Login login, bool answered = true) : _player(login) {
        ApplicationModel& model = _player.model;
        if (answered) {
            // Without a connection or the permission no game friends will come, so those two cases
            // must end the wait as well.
            turnUntil([&] {
                return !model.facebook.connected() || model.friends.gameFriends().size() > 0 ||
                       !model.facebook.friendsPermissionGranted();
            });
        } else {
            // Set after the login, which still got its answers quickly; what the board asks for
            // from now on stays open.
            single<OuterWorld>().servers.answerTime = 1h;
        }
        const LevelModel& level = model.levels.firstLevel();
        level.playerHighScore().setHighScore(1420, 3);
        addChild(_background);
        _board = _player.factory.getLeaderBoardComponent(level);
        addChild(_board);
        const auto& scores = model.friendsScores.getFriendsHighScores(level.id());
        turnUntil([&] { return !answered || scores.updated(); });
    }

    void arrange(double stageWidth, double stageHeight) override {
        _background->setWidth(stageWidth);
        _background->setHeight(stageHeight);
        // On a stage of 1536 x 2048 the board starts at -12 and 1468 and reaches 20 units below
        // the edge; on 2048 x 1536 it starts at 1248 and leaves 20 units at the right.
        if (stageWidth < stageHeight) {
            _board->setRect({(stageWidth - 1560) / 2, stageHeight - 580, 1560, 600});
        } else {
            _board->setRect({stageWidth - 800, 0, 780, stageHeight});
        }
        _board->showHandler();
        turnFor(1s); // for the faces
    }

private:
    PlayerOfTheNetwork _player;
    std::shared_ptr<Quad> _background = create<Quad>(SIZE, SIZE, 0x14305A);
    std::shared_ptr<LeaderBoardComponent> _board;
};

} // namespace

std::vector<PageEntry> listSocialPages() {
    return {
        {"menu", [] { return create<MenuPage>(std::nullopt); }},
        {"menu-connected", [] { return create<MenuPage>(SocialNetwork::AGREE); }},
        {"social-permissions", [] { return create<PermissionsPage>(); }},
        {"avatars", [] { return create<AvatarsPage>(); }},
        {"leaderboard", [] { return create<LeaderBoardPage>(SocialNetwork::AGREE); }},
        {"leaderboard-connect", [] { return create<LeaderBoardPage>(std::nullopt); }},
        {"leaderboard-allow", [] { return create<LeaderBoardPage>(SocialNetwork::WITHOUT_FRIENDS); }},
        {"leaderboard-waiting", [] { return create<LeaderBoardPage>(SocialNetwork::AGREE, false); }},
    };
}
