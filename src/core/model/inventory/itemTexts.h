#pragma once

#include "model/inventory/InventoryItemType.h"

struct InventoryItemsConfig;

// What the player reads of an item, in the language that is loaded.
std::string typeName(InventoryItemType type);
std::string typeNameWithArticle(InventoryItemType type); // as it stands in sentences
std::string typeDescription(InventoryItemType type, const InventoryItemsConfig& config);
