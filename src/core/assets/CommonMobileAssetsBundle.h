#pragma once

#include "assets/AbstractAssetsBundle.h"

struct CommonFilesMobileAssets : AssetsRecord {
    explicit CommonFilesMobileAssets(AbstractAssetsBundle& bundle)
        : AssetsRecord(bundle, AssetsKind::FILES, "common/files/", {".json"}) {}

    DATA(inventoryConfig);
    DATA(appStoreProducts);
    DATA(googlePlayProducts);
    DATA(appStoreDeals);
    DATA(googlePlayDeals);
    DATA(treasureHunt);
    DATA(wheelOfFortuneData);
    DATA(mobileConfig);
    DATA(mobileTutorials);
    DATA(questsConfig);
};

// The economy, the quests and events, and what the mobile game lays over the common files.
class CommonMobileAssetsBundle : public AbstractAssetsBundle {
public:
    CommonMobileAssetsBundle() : AbstractAssetsBundle({}, 5012) {}

    CommonFilesMobileAssets files{*this};
};
