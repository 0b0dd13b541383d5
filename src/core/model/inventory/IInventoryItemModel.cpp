/*
 * Tracks the use of an item along with the current user level, and describes an item by its class,
 * type and amount.
 */
#include "model/inventory/IInventoryItemModel.h"

#include "tracking/ActionsTracker.h"
#include "util/sprintf.h"

void IInventoryItemModel::trackFreeItemUse() {
    ActionsTracker::trackAction(InventoryItemsUseTrackingAction(_itemType, ActionsTracker::currentUserLevel()));
}

std::string IInventoryItemModel::toString() const {
    return util::sprintf("[%s(type:%s,amount:%d)]", getClassName(*this), _itemType, amount());
}
