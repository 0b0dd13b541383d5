#include "view/popups/treasureHunt/EndTreasureHuntPopup.h"

#include "assets/Assets.h"
#include "view/components/CharacterComponent.h"
#include "view/components/factories/TextFactory.h"

EndTreasureHuntPopup::EndTreasureHuntPopup(bool won)
    : AbstractTreasureHuntPopup(won ? texts().popupCongratsTitle : texts().popupTooBadTitle,
          won ? texts().endPopupWinTopMessage : texts().endPopupLoseTopMessage,
          won ? texts().endPopupWinOkButtonLabel : texts().endPopupLoseOkButtonLabel) {
    addPet(InventoryItemType::AUTO_SOLVE_BOOSTER, {middle(), 830}, false);
    addPet(InventoryItemType::RESHUFFLE_BOOSTER, {middle() - 350, 980}, true);
    addPet(InventoryItemType::SAME_TYPE_SOLVER_BOOSTER, {middle() + 350, 980}, true);
    addMessage(won ? texts().endPopupWinBottomMessage : texts().endPopupLoseBottomMessage,
        {114, 1050, _contentContainer->width() - 228, 150}, 0.85, TextFactory::BROWN_COLOR);
}

void EndTreasureHuntPopup::addPet(InventoryItemType booster, Point place, bool mirrored) {
    const auto pet = create<CharacterComponent>(CharacterComponent::resolvePetAnimationName(booster), mirrored);
    pet->setScale(0.9);
    pet->setPosition(place.x, place.y);
    pet->playAndLoop();
    _contentContainer->addChild(pet);
}
