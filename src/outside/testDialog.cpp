/*
 * Builds what a test dialog adds to a system dialog: a yellow strip on top, boxes with the details
 * in the middle and small buttons at the bottom. testDialog makes a Column for each part, and the
 * add functions fill it, moving its y below what they have put there. The content and the last y,
 * as its height, then go into the dialog. A press on a small button answers SystemDialogs with the
 * button's label.
 */
#include "outside/testDialog.h"

#include "display/Bitmap.h"
#include "display/Image.h"
#include "display/Quad.h"
#include "display/SystemColors.h"
#include "display/SystemDialogParts.h"
#include "display/SystemDialogs.h"
#include "display/TextField.h"
#include "display/Texture.h"
#include "runtime/Single.h"
#include "runtime/Text.h"

#include <algorithm>
#include <cmath>

using namespace SystemColors;
using namespace SystemDialogParts;

namespace {

constexpr double STRIP_HEIGHT = 96;

// A part of the dialog, which grows downwards.
struct Column {
    template <class Object>
    std::shared_ptr<Object> put(double x, std::shared_ptr<Object> object) {
        // Leaves y alone, so that several objects can share a row; whoever fills the column adds
        // the row's height afterwards.
        object->setPosition(x, y);
        content->addChild(object);
        return object;
    }

    const std::shared_ptr<Container> content = create<Container>();
    double y = 0;
};

// Yellow with stripes, round at its upper corners.
std::shared_ptr<Image> createStripes() {
    constexpr double STRIPES = 96; // from one to the next
    // Smooths edges over one pixel: 0.5 inside or more gives 1, the edge itself 0.5, and 0.5
    // outside or more 0.
    const auto coverage = [](double distanceInside) { return std::clamp(distanceInside + 0.5, 0.0, 1.0); };
    Bitmap strip(static_cast<int>(CARD_WIDTH), static_cast<int>(STRIP_HEIGHT));
    for (int y = 0; y < strip.height; ++y) {
        for (int x = 0; x < strip.width; ++x) {
            // How far the pixel's middle lies beyond the centre of the nearer corner's circle,
            // sideways; 0 between the corners, where only the height counts.
            const double side = std::max(0.0, RADIUS - std::min(x + 0.5, CARD_WIDTH - x - 0.5));
            const double opacity = coverage(RADIUS - std::hypot(side, std::max(0.0, RADIUS - y - 0.5)));
            // Along x + y, 0 gives 48 - 24 = 24, so 1; 24 gives 0, so 0.5; 48 gives -24, so 0.
            // Light and dark bands are thus 48 wide each, and slanting.
            const double stripe = coverage(std::abs(std::fmod(x + y, STRIPES) - STRIPES / 2) - STRIPES / 4);
            std::uint8_t* const pixel = &strip.pixels[(std::size_t(y) * strip.width + x) * 4];
            const double color[] = {255, 210 + 9 * stripe, 74 + 36 * stripe, 255};
            // Alpha is scaled together with the colours, so the pixels are premultiplied.
            std::ranges::transform(
                color, pixel, [opacity](double part) { return static_cast<std::uint8_t>(part * opacity); });
        }
    }
    return create<Image>(std::make_shared<Texture>(strip));
}

void addStrip(Column& column) {
    column.put(0, createStripes());
    const auto text = column.put(0, createLine(CARD_WIDTH, STRIP_HEIGHT, "T  E  S  T", {56, 0x3A2C00, true}));
    text->setHorizontalAlign(HorizontalAlign::CENTER);
    column.y += STRIP_HEIGHT;
}

void addGoods(Column& column, const std::string& goods, const std::string& price) {
    constexpr double HEIGHT = 176;
    constexpr double SIDE = 48;
    column.put(0, create<RoundedBox>(INNER, HEIGHT, FIELD));
    const auto right = column.put(SIDE, createLine(INNER - 2 * SIDE, HEIGHT, price, {66, INK, true}));
    right->setHorizontalAlign(HorizontalAlign::RIGHT);
    // The goods get what the price leaves, less three times SIDE: both margins and the gap between
    // the two texts. The price must therefore be laid out first.
    column.put(SIDE, createLine(INNER - 3 * SIDE - right->textBounds().width, HEIGHT, goods, {66, INK}));
    column.y += HEIGHT + 56;
}

void addMessage(Column& column, const std::string& message) {
    // 88 is twice the 44 at the sides, and the 60 below twice the 30 above and under the text, so
    // the box grows with the message.
    const auto text = createText(INNER - 88, message, {62, INK});
    const double height = text->height() + 60;
    column.put(0, create<RoundedBox>(INNER, height, FIELD));
    column.put(44, text)->setY(column.y + 30);
    column.y += height + 40;
}

void addPeople(Column& column, const std::vector<std::string>& people, const std::string& more) {
    constexpr double SIZE = 112;
    constexpr double NAME_X = 148;
    constexpr std::uint32_t COLORS[] = {0x6B7C93, 0x7A6F9B, 0x5E8A86};
    for (std::size_t i = 0; i < people.size(); ++i) {
        // Half the size as radius makes a circle. The fourth person would get the first colour
        // again.
        column.put(0, create<RoundedBox>(SIZE, SIZE, RoundedBox::Style{SIZE / 2, COLORS[i % std::size(COLORS)]}));
        // Cut after decoding, or a letter of several bytes would be torn apart. An empty name
        // gives an empty initial.
        const std::string initial = encodeUtf8(decodeUtf8(people[i]).substr(0, 1));
        column.put(0, createLine(SIZE, SIZE, initial, {58, WHITE, true}))
            ->setHorizontalAlign(HorizontalAlign::CENTER);
        column.put(NAME_X, createLine(INNER - NAME_X, SIZE, people[i], {62, INK}));
        column.y += SIZE + 24;
    }
    if (!more.empty()) {
        column.y += column.put(NAME_X, createText(INNER - NAME_X, more, {60, GREY}))->height() + 12;
    }
    column.y += 32;
}

void addBadEnds(Column& column, const std::vector<std::string>& labels) {
    constexpr double HEIGHT = 132;
    constexpr double GAP = 24;
    // These heights count from the column's top, so it has to be a fresh one.
    column.put(0, create<Quad>(INNER, 3, FIELD.borderColor))->setY(44);
    column.put(0, createText(INNER, "--trouble dialogs", {46, PALE}))->setY(70);
    column.y = 144;
    const auto count = static_cast<double>(labels.size());
    // Three labels have two gaps: (INNER - 48) / 3 for each button. The caller makes sure that
    // there is at least one label.
    const double width = (INNER - GAP * (count - 1)) / count;
    double x = 0;
    for (const std::string& label : labels) {
        auto& dialogs = single<SystemDialogs>();
        column.put(x, createButton(width, HEIGHT, {30, FIELD.color}, label, {54, GREY}, 16,
                          {dialogs.lifetime(), [&dialogs, label] { dialogs.answer({.button = label}); }}));
        x += width + GAP;
    }
    column.y += HEIGHT;
}

} // namespace

// Replaces the dialog's top and details, but its bottom only when there are bad ends. A price
// without goods, or morePeople without people, isn't shown.
SystemDialog testDialog(SystemDialog dialog, const TestDialogDetails& details) {
    Column top;
    addStrip(top);
    dialog.top = {top.content, top.y};

    Column middle;
    if (!details.goods.empty()) {
        addGoods(middle, details.goods, details.price);
    }
    if (!details.message.empty()) {
        addMessage(middle, details.message);
    }
    if (!details.people.empty()) {
        addPeople(middle, details.people, details.morePeople);
    }
    dialog.details = {middle.content, middle.y};

    if (!details.badEnds.empty()) {
        Column bottom;
        addBadEnds(bottom, details.badEnds);
        dialog.bottom = {bottom.content, bottom.y};
    }
    return dialog;
}
