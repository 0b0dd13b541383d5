#include "service/fb/actions/DisconnectFacebookServiceAction.h"

#include "bridges/ISocialNetwork.h"

void DisconnectFacebookServiceAction::start() {
    AbstractAction::start();
    single<ISocialNetwork>().loggedOutSignal.addFunction({_waiting, [this] {
                                                              _waiting.end();
                                                              setComplete();
                                                          }});
    single<ISocialNetwork>().logOut();
}
