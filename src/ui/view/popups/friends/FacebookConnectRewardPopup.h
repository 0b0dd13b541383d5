#pragma once

#include "view/popups/AbstractStylePopup.h"

// The player has got coins for connecting.
class FacebookConnectRewardPopup : public AbstractStylePopup {
public:
    FacebookConnectRewardPopup(std::uint32_t coins, CurrencyModel& currency, ComponentsFactory& factory);

protected:
    void onShowComplete() override;
};
