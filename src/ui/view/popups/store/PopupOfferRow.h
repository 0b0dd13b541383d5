#pragma once

#include "display/TextField.h"
#include "view/components/UIElement.h"

class StyleButton;
struct CurrencyOfferModel;

// A row that sells something: its picture, how much it is, and a button. A tap anywhere on it buys.
class PopupOfferRow : public UIElement {
public:
    static constexpr int WIDTH = 1136;
    static constexpr int HEIGHT = 135;

    static constexpr std::uint32_t BLUE = 0x13BDF2;
    static constexpr std::uint32_t RED = 0xE83F35;

    struct Goods {
        std::shared_ptr<Texture> icon;
        std::uint32_t amount;
        std::string amountPrefix = {};
        std::string bonus = {};
    };
    // Where its parts stand.
    struct Columns {
        double icon;
        double amount;
        double tag; // its middle
        double bonus = 0;
        double bonusWidth = 0;
        HorizontalAlign bonusAlign = HorizontalAlign::CENTER;
        std::uint32_t bonusColor = 0;
        double rightMargin = 65; // of the button
    };

    PopupOfferRow(const Goods& goods, const Columns& columns, Callback<> buyHandler);

    // A pack of coins, or a deal of nothing else, with the picture for its place in the list. In the store it lies on
    // a dark plate.
    static std::shared_ptr<PopupOfferRow> createForCoins(
        const CurrencyOfferModel& offer, std::size_t index, bool inStore, Callback<> buyHandler);

    void setPrice(const std::string& price);
    void setPrice(std::uint32_t coins);

    // Praises the offer. Further tags cover it.
    void showTag(std::uint32_t color, const std::string& text);

private:
    void addButton(const std::shared_ptr<StyleButton>& button);
    void addPlate();

    Columns _columns;
    Callback<> _buyHandler;
    std::shared_ptr<Container> _back = create<Container>(); // what the other parts may cover
};
