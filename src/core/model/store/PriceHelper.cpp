/*
 * Rewrites the text of a price without needing to know its currency.
 */
#include "model/store/PriceHelper.h"

#include "runtime/Numbers.h"
#include "util/replaceFirst.h"

#include <regex>

std::string PriceHelper::clean(std::string price) {
    while (replaceFirst(price, "\u00A0", "")) {
    }
    replaceFirst(price, ",", ".");
    return price;
}

std::string PriceHelper::withAmount(const std::string& price, double amount) {
    // Points, commas and no-break spaces may part the digits.
    static const std::regex NUMBER("[0-9]+(?:(?:[.,]|\u00A0|\u202F)[0-9]+)*");
    // In "1.299,00 €" the pattern takes "1.299,00" as one number, so the sign and the space before
    // it stay.
    return std::regex_replace(price, NUMBER, numberText(amount), std::regex_constants::format_first_only);
}
