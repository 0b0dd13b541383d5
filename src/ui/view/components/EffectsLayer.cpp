#include "view/components/EffectsLayer.h"

#include "runtime/Single.h"

namespace {

struct Layer {
    std::shared_ptr<EffectsLayer> instance = create<EffectsLayer>();
};

} // namespace

const std::shared_ptr<EffectsLayer>& EffectsLayer::getInstance() { return single<Layer>().instance; }
