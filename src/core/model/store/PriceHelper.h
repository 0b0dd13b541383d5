#pragma once

#include <string>

// The prices that stores tell, as the game's fonts can show them.
class PriceHelper {
public:
    // Without no-break spaces, and with a point in place of the first comma.
    static std::string clean(std::string price);

    // With another amount in place of the one that the price tells: "1.299,00 €" becomes "6.24 €".
    static std::string withAmount(const std::string& price, double amount);
};
