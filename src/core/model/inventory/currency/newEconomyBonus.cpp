#include "model/inventory/currency/newEconomyBonus.h"

#include "model/ApplicationModel.h"
#include "service/ApplicationService.h"
#include "util/Version.h"

namespace {

const std::string NEW_ECONOMY_APP_VERSION = "16.46";
const std::string NEW_ECONOMY_BONUS_GRANTED = "newEconomyBonusGranted";
constexpr std::uint32_t PAYING_USER_BONUS = 1000;
constexpr std::uint32_t NOT_PAYING_USER_BONUS = 500;

} // namespace

void grantNewEconomyBonus(ApplicationModel& model, const std::string& firstLaunchVersion) {
    if (Version(firstLaunchVersion) >= Version(NEW_ECONOMY_APP_VERSION) || model.services.db.inMemory() ||
        model.checkpoints.hasCheckpoint(NEW_ECONOMY_BONUS_GRANTED)) {
        return;
    }
    const std::uint32_t coins = model.currency.isPayer() ? PAYING_USER_BONUS : NOT_PAYING_USER_BONUS;
    const auto granting =
        model.currency.update(coins, false, {model.services.db.checkpoints.addCheckpoint(NEW_ECONOMY_BONUS_GRANTED)});
    granting->triggerOnComplete(model.lifetime(), [&model](const AbstractAction& action) {
        if (action.success()) {
            model.checkpoints.addCheckpoint(NEW_ECONOMY_BONUS_GRANTED);
        }
    });
}
