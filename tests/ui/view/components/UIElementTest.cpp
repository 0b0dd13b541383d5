/*
 * Checks the rules that views share for size, position, layout and disposal. Sizes and positions
 * are kept in whole units, and a layout builds on them when it places children and resizes their
 * container. Most elements come from elementOf, and the tests that need time to pass, for tweens
 * and glides, create a loop of their own first.
 */
#include "display/Quad.h"
#include "support/ManualLoop.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/UIElementWithEffect.h"
#include "view/components/UIElementWithPreventDispose.h"
#include "view/components/layouts/FitChildrenLayout.h"
#include "view/components/layouts/HorizontalLayout.h"
#include "view/components/layouts/VerticalLayout.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

std::shared_ptr<UIElement> elementOf(double width, double height, double scale = 1) {
    const auto element = create<UIElement>();
    element->setSize(width, height);
    element->setScale(scale);
    return element;
}

TEST(UIElement, HasAWholeSizeOfItsOwn) {
    // The scale is negative to show that the scaled sizes stay positive: 300 * 0.5 = 150. The
    // large child shows that contents don't change the size of their parent.
    const auto element = elementOf(300, 40, -0.5);
    element->addChild(create<Quad>(1000, 1000));
    EXPECT_EQ(element->width(), 300);
    EXPECT_EQ(element->widthWithScale(), 150);
    EXPECT_EQ(element->heightWithScale(), 20);
    // Fractions are cut, and anything below 1 becomes 1, as does a value that is no number. Sizes
    // too large for an int stop at its greatest value.
    const std::pair<double, double> sizes[] = {
        {2.9, 2}, {0.5, 1}, {0, 1}, {-20, 1}, {std::nan(""), 1}, {1e12, 2147483647}};
    for (const auto& [size, stored] : sizes) {
        element->setWidth(size);
        element->setHeight(size);
        EXPECT_EQ(element->width(), stored) << size;
        EXPECT_EQ(element->height(), stored) << size;
    }
}

TEST(UIElement, StandsOnWholeUnits) {
    ManualLoop loop;
    const auto element = elementOf(10, 10);
    // Positions are cut towards zero, so -3.7 becomes -3 and not -4.
    element->setPosition(10.9, -3.7);
    EXPECT_EQ(element->x(), 10);
    EXPECT_EQ(element->y(), -3);
    // The way leads from the stored 10 to 20.5. After 130 ms it has come to 10 + 0.13 * 10.5 =
    // 11.365, which is cut to 11.
    tween(*element, {{X, 20.5}}, 1, {.curve = "linear"});
    loop.advance(130ms);
    EXPECT_EQ(element->x(), 11);
    // From here on the running tween may set fractions, so it can reach 20.5 exactly.
    element->disablePositionRounding();
    loop.wait(1s);
    EXPECT_EQ(element->x(), 20.5);
}

TEST(UIElement, FitsIntoABoxWithinLimits) {
    // The width of 400 decides, as it is the tighter side. 1000 / 400 would enlarge the element
    // and is held at 1, while 40 / 400 = 0.1 is held at 0.25.
    const std::pair<double, double> boxes[] = {{1000, 1}, {200, 0.5}, {100, 0.25}, {40, 0.25}};
    for (const auto& [size, scale] : boxes) {
        const auto element = elementOf(400, 200);
        element->fitTo(size, size);
        EXPECT_EQ(element->scaleX(), scale) << size;
        EXPECT_EQ(element->scaleY(), scale) << size;
    }
}

// The values describe a row. For a column the test reads them with x and y, and width and height,
// exchanged.
struct Row {
    LineLayout::Options options;
    double scale;
    std::string xs;
    double width;
    double height;
};

TEST(UIElement, LinesItsChildrenUp) {
    // The children are 100, 45 and 80 long. With a gap of -18 the second starts at 82, the third
    // at 82 + 45 - 18 = 109, and the end is 109 + 80 = 189. At half scale the lengths are 50, 22
    // and 40. The height stays the container's own 10 unless both sizes are to be adjusted.
    const Row rows[] = {
        {{}, 1, "0 100 145 ", 225, 10},
        {{.gap = 10}, 1, "0 110 165 ", 245, 10},
        {{.gap = -18}, 1, "0 82 109 ", 189, 10},
        {{.gap = 10, .adjustContainerBothSizes = true}, 0.5, "0 60 92 ", 132, 30}, // half of 45 is cut
        {{.skipInvisibleItems = true}, 1, "0 7 100 ", 180, 10},
    };
    for (const auto& [options, scale, xs, width, height] : rows) {
        const auto row = elementOf(10, 10);
        row->setLayout(std::make_unique<HorizontalLayout>(options));
        const auto column = elementOf(10, 10);
        column->setLayout(std::make_unique<VerticalLayout>(options));
        for (const double size : {100, 45, 80}) {
            row->addChild(elementOf(size, 60, scale));
            column->addChild(elementOf(60, size, scale));
        }
        for (const auto& line : {row, column}) {
            // Puts the middle child out of line after the layout is set. The layout has to correct
            // its place along the line, unless the child is hidden and skipped, in which case it
            // stays at 7.
            line->children()[1]->setPosition(7, 7);
            line->children()[1]->setVisible(!options.skipInvisibleItems);
            line->drawOutline(); // counts in no layout
        }
        std::string rowXs;
        std::string columnYs;
        // The outline now stands first among the children, so the three that were added moved from
        // 0 to 2 up to 1 to 3.
        for (int i = 1; i <= 3; ++i) {
            rowXs += std::to_string(static_cast<int>(row->children()[i]->x())) + " ";
            columnYs += std::to_string(static_cast<int>(column->children()[i]->y())) + " ";
        }
        EXPECT_EQ(rowXs, xs);
        EXPECT_EQ(columnYs, xs);
        EXPECT_EQ(Point(row->width(), row->height()), Point(width, height));
        EXPECT_EQ(Point(column->height(), column->width()), Point(width, height));
        // Across the line the layout leaves the 7 alone, unless it adjusts both sizes and so puts
        // its children at 0.
        EXPECT_EQ(row->children()[2]->y(), options.adjustContainerBothSizes ? 0 : 7);
    }
}

TEST(UIElement, StretchesItsChildrenThroughAllLevels) {
    const auto root = elementOf(10, 10);
    const auto screen = elementOf(10, 10);
    root->setLayout(std::make_unique<FitChildrenLayout>());
    screen->setLayout(std::make_unique<FitChildrenLayout>());
    root->addChild(screen);
    screen->addChild(create<Quad>(1, 1));
    // Just the root gets a size. It must pass through the inner element's layout to the quad
    // without a draw.
    root->setSize(2048, 1536);
    EXPECT_EQ(screen->width(), 2048);
    EXPECT_EQ(screen->children()[0]->height(), 1536);
}

TEST(UIElement, LetsItsChildrenGlideToNewPlaces) {
    ManualLoop loop;
    const auto row = create<UIElementWithEffect>();
    row->setLayout(std::make_unique<HorizontalLayout>());
    const auto child = elementOf(100, 100);
    row->addChild(child);
    // The first layout has to be done before the effect is set, so the child has a settled place
    // at 0 to glide from.
    row->draw();
    row->setEffect({});
    row->addChildAt(elementOf(201, 100), 0);
    row->draw();
    // The row grows from 100 to 301. Half of that growth is 100.5, cut to 100, so the child seems
    // to stand still in a centred row before it glides to 201.
    EXPECT_EQ(child->x(), 100) << "moved by half of the row's growth, which its owner centres";
    loop.wait(1s);
    EXPECT_EQ(child->x(), 201);
}

TEST(UIElement, OutlivesItsParentWhenToldSo) {
    const auto parent = elementOf(10, 10);
    const auto plain = elementOf(10, 10);
    const auto lasting = create<UIElementWithPreventDispose>();
    parent->addChild(plain);
    parent->addChild(lasting);
    // The parent disposes the plain child with itself but merely lets go of the lasting one.
    // Whoever keeps that one has to clear the flag and dispose it.
    parent->dispose();
    EXPECT_TRUE(plain->disposed());
    EXPECT_FALSE(lasting->disposed());
    EXPECT_FALSE(lasting->parent());
    lasting->setPreventDispose(false);
    lasting->dispose();
    EXPECT_TRUE(lasting->disposed());
}

} // namespace
