/*
 * Builds two pages with parts of the game's interface in different states, one for icons and one
 * for larger widgets. Both place their parts in the constructor, with fixed sample values in place
 * of a player's data. The widgets page also borrows the shared effects layer and has to give it
 * back when it is disposed. Its list gets plain numbers and a function that makes rows, which show
 * one number each.
 */
#include "Page.h"

#include "assets/Assets.h"
#include "display/TextField.h"
#include "view/animations/SparkleAnimation.h"
#include "view/components/CharacterComponent.h"
#include "view/components/CirclePreloader.h"
#include "view/components/EffectsLayer.h"
#include "view/components/IconAndValueGroup.h"
#include "view/components/ProgressBarWithBackgroundComponent.h"
#include "view/components/SettingsPanel.h"
#include "view/components/UIColorRectElement.h"
#include "view/components/buttons/ButtonWithBadge.h"
#include "view/components/buttons/CheckBoxComponent.h"
#include "view/components/buttons/TabButton.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/icons/ConstraintIcon.h"
#include "view/components/icons/CurrencyIcon.h"
#include "view/components/icons/GoalIcon.h"
#include "view/components/icons/InventoryItemIcon.h"
#include "view/components/list/ListView.h"

#include <numeric>

namespace {

using enum InventoryItemType;

class IconsPage : public Page {
public:
    IconsPage() {
        addLabel(60, 110, "boosters and power-ups, small and big");
        constexpr InventoryItemType TYPES[] = {AUTO_SOLVE_BOOSTER, CONSTRAINT_FREEZE_BOOSTER, RESHUFFLE_BOOSTER,
            SAME_TYPE_SOLVER_BOOSTER, MAGNET_POWER_UP, TILES_SIMPLIFIER_POWER_UP, HIGHLIGHT_POWER_UP, TIME_EXTENDER,
            MOVES_EXTENDER};
        for (int i = 0; i < 9; ++i) {
            // Each third icon gets 0, to show that state too; the amounts are 1, 2, 0, 4, 5, 0, 7,
            // 8, 0.
            add(60 + 158 * i, 170, create<InventoryItemIcon>(TYPES[i], i % 3 == 2 ? 0 : i + 1));
            // Five to a row: i = 7 lands in column 2 of row 1, at x = 640 and y = 650. The amounts
            // run from 0 to 24, so there are some with one digit and some with two.
            add(60 + 290 * (i % 5), 360 + 290 * (i / 5), create<InventoryItemIcon>(TYPES[i], 3 * i, true))
                ->setScale(0.6);
        }
        addLabel(60, 960, "coins, with an amount or a word; limits; goals");
        add(60, 1010, create<CurrencyIcon>());
        add(200, 1010, create<CurrencyIcon>(90, CurrencyIcon::SMALL_TYPE));
        add(400, 1010, create<CurrencyIcon>(0, CurrencyIcon::SMALL_TYPE, Assets::strings().common.free));
        add(600, 1010, create<CurrencyIcon>(250, CurrencyIcon::BIG_TYPE))->setScale(0.8);
        for (int i = 0; i < 3; ++i) {
            // Goes through the enumerators by number, so a further kind appears only when the
            // loop's bound grows with it. The goals below work the same way.
            add(950 + 170 * i, 1010, create<ConstraintIcon>(static_cast<LevelConstraintType>(i)));
        }
        for (int i = 0; i < 4; ++i) {
            add(60 + 190 * i, 1280, create<GoalIcon>(static_cast<LevelGoalType>(i)));
            add(820 + 180 * i, 1260, create<GoalIcon>(static_cast<LevelGoalType>(i), 0, true))->setScale(0.45);
        }
    }
};

class WidgetsPage : public Page {
public:
    WidgetsPage() {
        const auto& gui = Assets::common().textures.gui;
        addLabel(60, 110, "the player's coins, what is full, and a number on the icon");
        const auto coins = add(110, 170,
            create<IconAndValueGroup>(gui.currency_hud_icon,
                IconAndValueGroup::Options{.addHandler = {lifetime(), [] { SparkleAnimation::play(); }}}));
        coins->setValue(480);
        const IconAndValueGroup::Options options{.font = UITextFonts::SMALL_FONT,
            .fontScale = 1.75,
            .autoScale = false,
            .showIconNumber = true,
            .addHandler = {lifetime(), [] {}}};
        const auto lives = add(560, 170, create<IconAndValueGroup>(gui.heart_hud_icon, options));
        lives->setText("12:05");
        lives->setIconNumber(3);
        lives->denyAddButton();

        addLabel(60, 350, "badge, check boxes, tabs, a wait");
        add(60, 400, create<ButtonWithBadge>(gui.settings_button, Point{20, -70}))->setBadgeCount(7);
        // Three digits, next to the single one before, show how the badge copes with a longer
        // number.
        add(260, 400, create<ButtonWithBadge>(gui.settings_button, Point{20, -70}))->setBadgeCount(100);
        add(480, 410, create<CheckBoxComponent>())->setChecked(true);
        add(600, 410, create<CheckBoxComponent>(true));
        const auto tab = add(760, 400, create<TabButton>(gui.store_tab_corner, gui.store_tab_side, 400));
        tab->setText("Store");
        const auto preloader = add(1330, 470, create<CirclePreloader>());
        preloader->play();

        addLabel(60, 610, "progress");
        for (int i = 0; i < 3; ++i) {
            const auto bar = add(60 + 480 * i, 660,
                create<ProgressBarWithBackgroundComponent>(gui.quests_loadingbar_bg, gui.quests_loadingbar_fill,
                    ProgressBarWithBackgroundComponent::Options{.endSize = 40, .centerSize = 20, .animated = true}));
            // Only the width is chosen here; the height is read back from the bar and stays as it
            // was.
            bar->setSize(440, bar->height());
            // Gives 0.1, 0.55 and 1: almost empty, about half and full.
            bar->setValue(0.1 + 0.45 * i);
        }

        addLabel(60, 780, "settings; a list: drag it, or flick it");
        add(60, 850, create<SettingsPanel>());
        const auto list = add(760, 850,
            create<ListView>(
                ListView::Options{.itemSize = 120, .gridSize = 2, .gridGap = 20, .paddingFirst = 20, .spacing = 15}));
        // Far more items than fit into a height of 600 when each takes 120, so there is plenty to
        // drag and flick through.
        std::vector<int> numbers(10'000);
        std::iota(numbers.begin(), numbers.end(), 1);
        list->setItems(numbers, [] { return create<Row>(); });
        list->setSize(700, 600);
        const auto rabbit = add(330, 1480, create<CharacterComponent>(CharacterComponent::WIN));
        rabbit->setScale(0.6);
        rabbit->playAndLoop();
        EffectsLayer::getInstance()->setSize(SIZE, SIZE);
        // Added last, so that effects are drawn above all that the page holds.
        addChild(EffectsLayer::getInstance());
    }

protected:
    // The layer is shared and outlives the page. It has to leave before the base class disposes of
    // the page, so that it is no longer a child by then, and the reset keeps its effects from
    // reaching the next page.
    void onDispose() override {
        EffectsLayer::getInstance()->removeFromParent(false);
        EffectsLayer::getInstance()->reset();
        Page::onDispose();
    }

private:
    // A row of the list: a number on a coloured rectangle. setData changes nothing but the text
    // and draw nothing but the sizes, so a row can take another number without being built again.
    class Row : public UIElement {
    public:
        Row() {
            addChild(_background);
            addChild(_text);
        }
        void setData(int number) { _text->setText(std::to_string(number)); }
        void draw() override {
            UIElement::draw();
            // The width follows the row, but the height is fixed at 120, which has to agree with
            // the itemSize given to the list.
            _background->setSize(width(), HEIGHT);
            _text->setSize(width(), HEIGHT);
        }

    private:
        static constexpr double HEIGHT = 120;
        // Both children are made by their initializers, before the constructor's body adds them.
        // The rectangle is added first and so lies behind the text.
        std::shared_ptr<UIColorRectElement> _background = create<UIColorRectElement>(0xF5DDB5);
        std::shared_ptr<UITextField> _text = TextFactory::createField(UITextFonts::BIG_FONT);
    };
};

} // namespace

std::shared_ptr<Page> createIconsPage() { return create<IconsPage>(); }
std::shared_ptr<Page> createWidgetsPage() { return create<WidgetsPage>(); }
