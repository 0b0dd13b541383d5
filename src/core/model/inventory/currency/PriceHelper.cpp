#include "model/inventory/currency/PriceHelper.h"

#include "util/replaceFirst.h"

std::string PriceHelper::clean(std::string price) {
    while (replaceFirst(price, "\u00A0", "")) {
    }
    replaceFirst(price, ",", ".");
    return price;
}
