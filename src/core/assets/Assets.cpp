#include "assets/Assets.h"

#include "util/log/Log.h"

void Assets::unload() {
    Log::i("Assets", "Unloading.");
    for (ILoader* bundle : std::initializer_list<ILoader*>{
             &mobileCommon(), &preloaded(), &common(), &map(), &game(), &area(), &fonts(), &strings()}) {
        bundle->unload();
    }
}
