#pragma once

#include "view/popups/AbstractStylePopup.h"

// Tells in a picture what has become of a connection. It is added forced, and OK closes it.
class AlertPopup : public AbstractStylePopup {
public:
    enum Type {
        NO_INTERNET,
        FACEBOOK_CONNECTED,
        FACEBOOK_DISCONNECTED,
        CONNECTION_ERROR,
        STORE_CONNECTION_ERROR,
    };

    explicit AlertPopup(Type type);
};
