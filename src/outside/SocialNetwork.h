#pragma once

#include "bridges/ISocialNetwork.h"
#include "outside/KeptFile.h"
#include "outside/Servers.h"

class GameServer;
struct Person;
struct SystemDialog;
struct TestDialogDetails;

// A social network of made-up people, whose dialogs say so. It answers graph.test, too. Login, permissions and requests
// are on disk before the game hears of them.
class SocialNetwork : public ISocialNetwork, public Disposable {
public:
    SocialNetwork(Servers& servers, GameServer& gameServer);

    // How the player leaves a dialog. The last two are for the login alone.
    enum DialogEnd { AGREE, CANCEL, FAIL, WITHOUT_FRIENDS, OTHER_ACCOUNT };

    // Tests say here what happens: then no dialog is shown. A share follows it too.
    std::optional<DialogEnd> dialogEnd;

    const Person* player() const; // who is logged in, or none

    // Lies with the receiver until his game deletes it. The data is what the sending game has written. Gives its id.
    std::string deliver(const Person& from, const Person& to, const std::string& message, const std::string& data);
    // So many lists of what lies there are old ones: they still hold what was deleted.
    int oldLists = 0;
    // Whether such a thing from him still lies there.
    bool hasRequest(const Person& receiver, const Person& sender, const std::string& data) const;
    // The player has sent something: to whom, and the data.
    Signal<const std::vector<const Person*>&, const std::string&> requestSentSignal;

    bool supported() const override { return true; }
    bool loggedIn() const override { return player() != nullptr; }
    std::string accessToken() const override;
    void logIn(const std::string& permissions) override;
    void logOut() override;
    void requestPermissions(const std::string& permissions) override;
    void showRequestDialog(const SocialRequest& request, Callback<const SocialAnswer&> answer) override;
    bool invitesSupported() const override { return true; }
    void showInviteDialog(
        const std::string& linkUrl, const std::string& pictureUrl, Callback<const SocialAnswer&> answer) override;
    void post(const std::string& path, const FormFields& parameters, const std::string& permission,
        Callback<const SocialAnswer&> answer) override;

private:
    template <class Function>
    void ask(const SystemDialog& dialog, TestDialogDetails details, Function answered);
    template <class Function>
    void answerSoon(Function function);

    void endLogin(DialogEnd end);
    void endPermissionRequest(DialogEnd end);
    SocialAnswer sendRequest(const SocialRequest& request, const std::vector<const Person*>& receivers);
    std::string addRequest(const Person& from, const Person& to, const std::string& message, const std::string& data);
    Json& accountOf(const Person& person);

    // The network's server: each answer with the account of who asks.
    using Answer = void (SocialNetwork::*)(const Person& player, Json& reply);
    void answer(const std::string& path, Answer answer);
    void tellProfile(const Person& player, Json& reply);
    void tellPermissions(const Person& player, Json& reply);
    void tellFriends(const Person& player, Json& reply) { tellPeople(player, true, reply); }
    void tellInvitableFriends(const Person& player, Json& reply) { tellPeople(player, false, reply); }
    void tellPeople(const Person& player, bool playing, Json& reply);
    void tellRequests(const Person& player, Json& reply);
    void deleteRequest(const HttpRequest& request, ServerAnswer& answer);
    void showPicture(const HttpRequest& request, ServerAnswer& answer);

    Servers& _servers;
    GameServer& _gameServer;
    KeptFile _file{"network"}; // who is logged in, and by the people's ids what they allow and have received
    bool _isAskingForLogin = false;
    bool _isAskingForPermission = false;
};
