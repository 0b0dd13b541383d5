#pragma once

#include "runtime/Disposable.h"

#include <string>

class CheckAppStoreReceiptAction;
struct ApplicationStartupConfig;
struct TrackingAction;

// Tells the attribution service of purchases, and of nothing else: other events cost too much there.
class KochavaTrackingController : public Disposable {
public:
    KochavaTrackingController(const ApplicationStartupConfig& config, std::string playerUuid);

    void trackAction(const TrackingAction& action);

private:
    void receipt_checkedHandler(const CheckAppStoreReceiptAction& check);

    std::string _playerUuid;
};
