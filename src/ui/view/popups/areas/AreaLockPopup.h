#pragma once

#include "runtime/RepeatingTimer.h"
#include "view/popups/AbstractStylePopup.h"

class AreaLockModel;
class CurrencyIcon;
class FriendBlock;

// What opens a locked area: coins, friends, or time. It closes when the lock is ready to be opened.
class AreaLockPopup : public AbstractStylePopup {
public:
    // Without a handler friends can't be asked for help.
    AreaLockPopup(
        AreaLockModel& lock, CurrencyModel& currency, ComponentsFactory& factory, const Callback<>& askHandler = {});

    void close(Callback<> onClosed) override;

protected:
    void internalOkButtonHandler() override;
    void internalCloseButtonHandler() override { sendCloseSignal(); }

private:
    std::shared_ptr<CurrencyIcon> createPriceIcon() const; // friends may lower it while the popup is open
    void addFriendBlocks(const Callback<>& askHandler);
    void addPreview();
    void addCountdown();

    void lock_changedHandler();
    void updateCountdown();
    void purchase();

    AreaLockModel& _lock;
    ComponentsFactory& _factory;
    std::shared_ptr<StyleButton> _unlockButton;
    std::vector<std::shared_ptr<FriendBlock>> _friendBlocks;
    std::shared_ptr<UITextField> _timeLeftField; // none where time doesn't count
    std::unique_ptr<RepeatingTimer> _timeLeftTimer;
};
