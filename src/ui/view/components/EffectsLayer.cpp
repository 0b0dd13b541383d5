#include "view/components/EffectsLayer.h"

#include "runtime/Single.h"

const std::shared_ptr<EffectsLayer>& EffectsLayer::getInstance() {
    return single<SharedLayer<EffectsLayer>>().instance;
}
