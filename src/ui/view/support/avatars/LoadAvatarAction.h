#pragma once

#include "actions/AbstractAction.h"
#include "display/Bitmap.h"

class URLRequestAction;

// Loads somebody's picture, and cuts a square out of its middle in two sizes. It waits while the game has more
// important things to load.
class LoadAvatarAction : public AbstractAction {
public:
    struct Pictures {
        Bitmap small;
        Bitmap big;
    };

    // The sizes are in pixels.
    LoadAvatarAction(std::string url, int smallSize, int bigSize);

    const Pictures& pictures() const { return *_pictures; } // after a success

protected:
    void start() override;
    void onDispose() override;

private:
    void request_completeHandler(const URLRequestAction& request);
    void pictures_decodedHandler(const std::optional<Pictures>& pictures);

    std::string _url;
    int _smallSize;
    int _bigSize;
    std::shared_ptr<URLRequestAction> _request;
    std::optional<Pictures> _pictures;
};
