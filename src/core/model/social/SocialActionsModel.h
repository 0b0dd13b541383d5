#pragma once

#include "service/db/DBService.h"

class CurrencyModel;

// What friends can help with: begun, bought or finished, each under a type and a key. In this game these are the gates
// of the areas. A change holds at once; when it can't be stored, the records are again what the database knows.
class SocialActionsModel : public AbstractDelayedModel {
public:
    SocialActionsModel(DBService& db, CurrencyModel& currency);

    Delegate<const SocialActionVO&> actionChangedDelegate;

    // The one record of that type and key, at first an empty one.
    const SocialActionVO& getSocialAction(const std::string& type, const std::string& key);

    // They take a record of this model.
    std::shared_ptr<AbstractAction> startSocialAction(const SocialActionVO& action);
    std::shared_ptr<AbstractAction> collectSocialAction(const SocialActionVO& action);
    // The count is all the help that is bought from then on. It is stored together with the payment.
    std::shared_ptr<AbstractAction> purchaseSocialAction(
        const SocialActionVO& action, std::uint32_t count, std::uint32_t price);

private:
    void readActions();
    void actions_readHandler(const ReadDBAction<SocialActionVO>& action);
    std::shared_ptr<AbstractAction> change(const SocialActionVO& changed, std::shared_ptr<AbstractAction> storing);

    DBService& _db;
    CurrencyModel& _currency;
    std::map<std::pair<std::string, std::string>, SocialActionVO> _actions;
    int _changesBeingStored = 0;
};
