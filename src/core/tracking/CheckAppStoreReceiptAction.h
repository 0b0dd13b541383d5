#pragma once

#include "service/AbstractRemoteAction.h"
#include "tracking/TrackingAction.h"

// Asks the store itself whether the receipt of a purchase is real. The outcome names the event that follows.
class CheckAppStoreReceiptAction : public AbstractRemoteAction {
public:
    explicit CheckAppStoreReceiptAction(const TrackingAction& trackingAction) : _trackingAction(trackingAction) {}

    const TrackingAction& trackingAction() const { return _trackingAction; }
    std::string getEventName() const;

protected:
    HttpRequest getRequest() const override;
    void readData(const std::string& data) override;

private:
    const TrackingAction _trackingAction;
    int _status = 0;
};
