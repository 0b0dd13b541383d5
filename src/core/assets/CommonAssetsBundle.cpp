/*
 * Adds the texture files that no member brings by itself, and turns a quest's reward type into the
 * name of its animation. Both lookups read one constant table, so what hasQuestRewardAnimation()
 * accepts, getQuestRewardAnimation() finds.
 */
#include "assets/CommonAssetsBundle.h"

#include "util/ErrorFactory.h"

#include <map>

namespace {

const std::map<std::string_view, std::string_view> QUEST_REWARD_ANIMATIONS = {
    {"reshuffleBooster", "reshuffle"},
    {"autoSolveBooster", "hammer"},
    {"highlightPowerUp", "hint"},
    {"sameTypeSolverBooster", "magicwand"},
    {"constraintFreezeBooster", "freeze"},
    {"cash", "coin"},
};

} // namespace

CommonTextures::CommonTextures(AbstractAssetsBundle& bundle)
    : AssetsRecord(bundle, AssetsKind::TEXTURES, "common/textures/{TextureSet}/", {".png"}), gui(bundle) {
    // guiAtlas already brings common_gui.png through this record's folder and extension, so only
    // its xml is added. popups has no member and needs both files here.
    bundle.addReference(AssetsKind::TEXTURES, "common/textures/{TextureSet}/common_gui.xml");
    bundle.addReference(AssetsKind::TEXTURES, "common/textures/{TextureSet}/popups.png");
    bundle.addReference(AssetsKind::TEXTURES, "common/textures/{TextureSet}/popups.xml");
}

bool CommonAnimations::hasQuestRewardAnimation(std::string_view rewardType) {
    return QUEST_REWARD_ANIMATIONS.contains(rewardType);
}

std::string_view CommonAnimations::getQuestRewardAnimation(std::string_view rewardType) {
    const auto animation = QUEST_REWARD_ANIMATIONS.find(rewardType);
    if (animation == QUEST_REWARD_ANIMATIONS.end()) {
        // This call must not return: the iterator is end() here and is dereferenced below.
        ErrorFactory::throwWrongArgumentError(
            "CommonAnimations", rewardType, "quest reward type [" + std::string(rewardType) + "] not recognized.");
    }
    return animation->second;
}
