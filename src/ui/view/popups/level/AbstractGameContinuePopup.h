#pragma once

#include "config/InventoryConfig.h"
#include "view/popups/AbstractWideTitleAndButtonsPopup.h"

class AbstractAction;
class IInventoryItemModel;
class IInventoryModel;
class ITutorialsController;
class Texture;

// The game stands still, and one item lets it go on. The player gets it for nothing, has it, or buys it here.
class AbstractGameContinuePopup : public AbstractWideTitleAndButtonsPopup {
public:
    // What the popup needs of the rest of the game, which outlives it.
    struct Surroundings {
        IInventoryModel& inventory; // as the level gives it
        ITutorialsController& tutorials;
        ComponentsFactory& factory;
        Callback<double> coverBoard; // how much of the screen's lower part the popup hides as it comes and goes
    };

    // The popup, and the item, of which there is at least one unless it is free. Who continues uses it up.
    void setContinueHandler(Callback<Sender, const std::shared_ptr<IInventoryItemModel>&> handler) {
        _continueHandler = std::move(handler);
    }

    void open(Callback<> onShown) override;

protected:
    struct Offer {
        std::shared_ptr<IInventoryItemModel> item;
        const InventoryItemPurchaseOffer* purchase; // none: only who has the item is asked
        bool isFree = false;
    };
    AbstractGameContinuePopup(const Surroundings& surroundings, Offer offer, std::string tutorialTrigger);

    bool hasToBuy() const;

    // What is wrong, and what the player gets: in words and as a picture.
    void addHelp(const std::string& title, const std::string& help, const std::shared_ptr<Texture>& texture);
    void addContinueButton(
        const std::string& label, std::shared_ptr<DisplayObject> icon, const std::string& tutorialName);

    void onShowComplete() override;
    void place() override;

private:
    void continueButton_triggeredHandler();
    void currency_boughtHandler(const AbstractAction& action);
    void item_boughtHandler(const AbstractAction& action);
    void playOn();

    Surroundings _surroundings;
    Offer _offer;
    const bool _sells; // what the player has bought here is not his to keep
    std::string _tutorialTrigger;
    Callback<Sender, const std::shared_ptr<IInventoryItemModel>&> _continueHandler;
};
