/*
 * Shows the outcome of a hunt with three pets and two messages. The public constructor works out
 * whether all treasures were earned and passes that on to the private one, which chooses the texts
 * and builds the content.
 */
#include "view/popups/treasureHunt/EndTreasureHuntPopup.h"

#include "assets/Assets.h"
#include "view/components/CharacterComponent.h"
#include "view/components/factories/TextFactory.h"

#include <algorithm>

// Delegating gives the result a name, since the base needs it for three arguments; a single
// treasure not earned makes it a loss.
EndTreasureHuntPopup::EndTreasureHuntPopup(const TreasureHuntModel::Rewards& treasures, bool isLast)
    : EndTreasureHuntPopup(treasures, isLast, std::ranges::all_of(treasures, &TreasureHuntReward::earned)) {}

EndTreasureHuntPopup::EndTreasureHuntPopup(const TreasureHuntModel::Rewards& treasures, bool isLast, bool won)
    : AbstractTreasureHuntPopup(won ? texts().popupCongratsTitle : texts().popupTooBadTitle,
          won ? texts().endPopupWinTopMessage : texts().endPopupLoseTopMessage,
          won ? texts().endPopupWinOkButtonLabel : texts().endPopupLoseOkButtonLabel) {
    // The middle pet is added first, so the outer two, 150 lower, may cover it.
    addPet(treasures[1].booster, {middle(), 830}, false);
    addPet(treasures[0].booster, {middle() - 350, 980}, true);
    addPet(treasures[2].booster, {middle() + 350, 980}, true);
    // The last hunt outweighs the result here: even after a win its message stands below, while
    // the title still congratulates.
    addMessage(isLast ? texts().endPopupLastHuntMessage
               : won  ? texts().endPopupWinBottomMessage
                      : texts().endPopupLoseBottomMessage,
        {114, 1050, _contentContainer->width() - 228, 150}, 0.85, TextFactory::BROWN_COLOR);
}

void EndTreasureHuntPopup::addPet(InventoryItemType booster, Point place, bool mirrored) {
    const auto pet = create<CharacterComponent>(CharacterComponent::resolvePetAnimationName(booster), mirrored);
    pet->setScale(0.9);
    pet->setPosition(place.x, place.y);
    pet->playAndLoop();
    _contentContainer->addChild(pet);
}
