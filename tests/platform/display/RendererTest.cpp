/*
 * Draws small scenes into a real window and compares single pixels of the picture that comes back.
 * The fixture opens the window at a size where a pixel measures 8 units, so the helpers can take
 * pixels and hand units to the display objects. A test adds its objects to the stage and then
 * calls expectPixels, which draws afresh every time; objects therefore may be changed between two
 * calls. Expected places usually lie on both sides of an edge, to show exactly where it runs.
 */
#include "display/Bitmap.h"
#include "display/Image.h"
#include "display/ImageWithHoles.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/TextField.h"
#include "display/Texture.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/Single.h"

#include <gtest/gtest.h>
#include <numbers>

namespace {

struct Pixel {
    int x;
    int y;
    std::uint32_t color;
};

// A window of 192 x 256 pixels, each of which measures 8 units.
class RendererTest : public testing::Test {
protected:
    static constexpr double PIXEL = 8;

    // Runs before each test. The tests count on an empty black stage after it, even though one of
    // them changes the stage's colour.
    RendererTest() { _screen.open("test", 192, 256); }

    // Positions and sizes are in pixels.
    template <class Object>
    std::shared_ptr<Object> add(double x, double y, std::shared_ptr<Object> object) {
        object->setPosition(x * PIXEL, y * PIXEL);
        _screen.stage().addChild(object);
        return object;
    }
    static std::shared_ptr<Quad> quad(double width, double height, std::uint32_t color) {
        return create<Quad>(width * PIXEL, height * PIXEL, color);
    }

    void expectPixels(const std::vector<Pixel>& pixels) {
        const Bitmap picture = _screen.picture();
        for (const auto& [x, y, color] : pixels) {
            const std::uint32_t seen = picture.colorAt(x, y);
            // Red, green and blue are compared one by one. On the whole number a difference of 1
            // in red would count as 65536, and the tolerance of 4 would mean nothing.
            for (const int part : {16, 8, 0}) {
                EXPECT_NEAR(seen >> part & 0xFF, color >> part & 0xFF, 4)
                    << std::hex << seen << " instead of " << color << std::dec << " at " << x << ", " << y;
            }
        }
    }

    Screen& _screen = single<Screen>();
};

// Red, green, blue and half transparent white beside each other.
Bitmap fourPixels() {
    Bitmap bitmap(4, 1);
    // The colours are already multiplied by their opacity: white at half opacity is 128 in all
    // four bytes, not 255, 255, 255, 128.
    bitmap.pixels = {255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 128, 128, 128, 128};
    return bitmap;
}

TEST_F(RendererTest, DrawsEachPixelInItsPlace) {
    add(50, 100, quad(10, 20, 0xFF8000));
    const auto faded = add(100, 100, quad(10, 10, 0xFFFFFF));
    faded->setAlpha(0.5);
    const auto corners = add(120, 100, quad(50, 50, 0x000000));
    corners->setCorner(Corner::TOP_RIGHT, 0xFF0000);
    corners->setCorner(Corner::BOTTOM_LEFT, 0x00FF00, 0.5);
    const auto turned = add(50, 50, quad(20, 10, 0x0000FF));
    turned->setRotation(std::numbers::pi / 2);
    // A quad of 10 pixels at 50 ends with pixel 59. Colours are taken at the middle of a pixel,
    // half a pixel from the edges, so the corners miss their full value: 0xFA is 98 percent of
    // 255, and 0x7D is half of that. The turned quad swings to the left of its position and covers
    // 40 to 49.
    expectPixels(
        {{50, 100, 0xFF8000}, {59, 119, 0xFF8000}, {49, 100, 0}, {60, 119, 0}, {59, 120, 0}, {105, 105, 0x808080},
            {120, 100, 0}, {169, 100, 0xFA0000}, {120, 149, 0x007D00}, {45, 65, 0x0000FF}, {55, 55, 0}});
}

TEST_F(RendererTest, ShowsRegionsWithoutTheirNeighbours) {
    const auto whole = std::make_shared<Texture>(fourPixels(), 0.5);
    // The region counts in units, and at a scale of 0.5 a pixel measures two of them. So 2 to 4 is
    // the second pixel, the green one, and no red or blue may seep in at its ends when it is
    // stretched.
    const auto strip = std::make_shared<Texture>(*whole, Rectangle{2, 0, 2, 2});
    EXPECT_EQ(whole->width(), 8);
    const auto bar = add(10, 10, create<Image>(strip));
    bar->setWidth(100 * PIXEL);
    bar->setHeight(10 * PIXEL);
    // The negative scale makes it grow leftwards from 110 to 10, with 25 pixels for each of its
    // four colours: red from 85, green from 60, blue from 35 and the faded white from 10.
    // Smoothing would blur the border between 34 and 35. The tint halves the blue part alone.
    const auto mirrored = add(110, 30, create<Image>(whole));
    mirrored->setSmooth(false);
    mirrored->setWidth(100 * PIXEL);
    mirrored->setScaleX(-mirrored->scaleX());
    mirrored->setHeight(10 * PIXEL);
    mirrored->setColor(0xFFFF80);
    expectPixels({{10, 10, 0x00FF00}, {60, 19, 0x00FF00}, {109, 15, 0x00FF00}, {10, 35, 0x808040}, {34, 35, 0x808040},
        {35, 35, 0x000080}, {60, 35, 0x00FF00}, {109, 35, 0xFF0000}});

    // Freed pictures keep their size, and missing ones have none.
    whole->release();
    EXPECT_EQ(strip->width(), 2);
    EXPECT_EQ(add(10, 10, create<Image>(nullptr))->width(), 0);
    expectPixels({{60, 15, 0}, {60, 35, 0}});
}

TEST_F(RendererTest, CutsAtTheClipsOfAllContainers) {
    const auto outer = add(20, 20, create<Container>());
    const auto inner = create<Container>();
    inner->setX(30 * PIXEL);
    inner->setScale(2);
    inner->addChild(quad(100, 100, 0xFF0000));
    outer->addChild(inner);
    outer->addChild(quad(10, 10, 0x00FF00));
    outer->setClip(Rectangle{5 * PIXEL, 0, 45 * PIXEL, 40 * PIXEL});
    inner->setClip(Rectangle{5 * PIXEL, 5 * PIXEL, 50 * PIXEL, 50 * PIXEL});
    add(100, 100, quad(10, 10, 0x0000FF));
    // The outer clip leaves 25 to 69 across and 20 to 59 down. The inner one starts at 50 + 2 * 5
    // = 60 and 20 + 2 * 5 = 30, because it scales with its container. Red shows only where both
    // overlap, and the blue quad, drawn after them, is cut by neither.
    expectPixels({{24, 20, 0}, {25, 20, 0x00FF00}, {59, 35, 0}, {60, 29, 0}, {60, 30, 0xFF0000}, {69, 59, 0xFF0000},
        {70, 59, 0}, {69, 60, 0}, {105, 105, 0x0000FF}});
}

TEST_F(RendererTest, ChangesTheColoursOfContainers) {
    // Results are held between 0 and 255: a brightness of -0.1 takes about 25 from each part, but
    // the blue stays 0. The tint puts the grey value of the colour, 0x97, into the blue part.
    const std::pair<ColorMatrix, std::uint32_t> cases[] = {
        {ColorMatrix(), 0xFF8000},
        {ColorMatrix().adjustBrightness(-0.1), 0xE56700},
        {ColorMatrix().adjustSaturation(-1), 0x979797},
        {ColorMatrix().adjustSaturation(-1).adjustBrightness(0.25), 0xD7D7D7},
        {ColorMatrix().adjustIntensity(0.5), 0x804000},
        {ColorMatrix().tint(0x0000FF), 0x000097},
    };
    int x = 0;
    for (const auto& [matrix, color] : cases) {
        const auto row = add(x, 0, create<Container>());
        row->setColorMatrix(matrix);
        row->addChild(quad(10, 10, 0xFF8000));
        const auto faded = quad(10, 10, 0xFF8000);
        faded->setY(10 * PIXEL);
        faded->setAlpha(0.5);
        row->addChild(faded);
        // The shift halves all three parts at once, and the mask removes the bit that falls from
        // one into the next. The half transparent quad must show exactly half the changed colour,
        // brightness included, and the empty place below must not light up.
        expectPixels({{x, 0, color}, {x, 15, color >> 1 & 0x7F7F7F}, {x, 25, 0}});
        x += 10;
    }
    // The inner one first.
    const auto outer = add(0, 50, create<Container>());
    const auto inner = create<Container>();
    outer->setColorMatrix(ColorMatrix().adjustIntensity(0.5));
    inner->setColorMatrix(ColorMatrix().adjustBrightness(0.5));
    inner->addChild(quad(10, 10, 0x000000));
    outer->addChild(inner);
    // Black is raised to 0x80 first and then halved to 0x40. The other way round it would stay at
    // 0x80.
    expectPixels({{5, 55, 0x404040}});
}

TEST_F(RendererTest, CutsHolesIntoPictures) {
    Bitmap white(1, 1);
    white.pixels.assign(4, 255);
    add(0, 0, quad(100, 100, 0xFF0000));
    const auto veil = add(0, 0, create<ImageWithHoles>(std::make_shared<Texture>(white)));
    // The picture measures 1 x 1, so holes are given as fractions of it: 0.1 is pixel 10 on the
    // screen.
    veil->setScale(100 * PIXEL);
    veil->addHole({0.1, 0.1, 0.2, 0.2});
    veil->addHole({0.2, 0.2, 0.2, 0.2});
    // Of four pixels the last one is half opaque.
    const auto shapes = std::make_shared<Texture>(fourPixels());
    // A hole with a shape takes away only as much as the shape is opaque. Half of the white
    // remains over the red, which gives 0xFF8080.
    veil->addHole({0.6, 0.5, 0.1, 0.1}, std::make_shared<Texture>(*shapes, Rectangle{3, 0, 1, 1}));
    expectPixels({{9, 15, 0xFFFFFF}, {10, 10, 0xFF0000}, {29, 10, 0xFF0000}, {30, 10, 0xFFFFFF}, {39, 39, 0xFF0000},
        {40, 39, 0xFFFFFF}, {15, 35, 0xFFFFFF}, {59, 55, 0xFFFFFF}, {65, 55, 0xFF8080}, {70, 55, 0xFFFFFF}});
    veil->clearHoles();
    expectPixels({{15, 15, 0xFFFFFF}, {65, 55, 0xFFFFFF}});
}

TEST_F(RendererTest, DrawsOnlyWhatHasChanged) {
    const auto picture = std::make_shared<Texture>(fourPixels());
    const auto image = add(0, 0, create<Image>(picture));
    // The first entry changes nothing, because the image just added is itself the change. After
    // each entry one draw must do work and the next must not. Taking a picture counts too, since
    // the window then needs its content again.
    const std::function<void()> changes[] = {
        [] {}, [&] { image->setX(5); }, [&] { image->setAlpha(0.5); }, [&] { _screen.stage().setColor(0x123456); },
        [&] { picture->write(0, 0, Bitmap(1, 1)); }, [&] { _screen.picture(); }, // which draws elsewhere
    };
    for (const auto& change : changes) {
        change();
        EXPECT_TRUE(_screen.draw()) << &change - changes;
        EXPECT_FALSE(_screen.draw()) << &change - changes;
    }
}

TEST_F(RendererTest, ReadsPicturesWithSoftEdges) {
    Files& files = single<Files>();
    const std::string folder = files.makeTemporaryFolder();
    add(0, 0, quad(192, 256, 0xFFFFFF));
    Bitmap black(10, 10);
    // Every fourth byte is an opacity. Black stays 0 whether multiplied by it or not, so the
    // pixels can be compared exactly after the way through the PNG, which stores colours
    // unmultiplied.
    for (std::size_t i = 3; i < black.pixels.size(); i += 4) {
        black.pixels[i] = 128;
    }
    black.savePng(folder + "black.png");
    const auto bitmap = Bitmap::decode(files.read(folder + "black.png").bytes);
    ASSERT_TRUE(bitmap);
    EXPECT_EQ(bitmap->pixels, black.pixels);
    add(10, 10, create<Image>(std::make_shared<Texture>(*bitmap)))->setScale(PIXEL);
    expectPixels({{9, 15, 0xFFFFFF}, {10, 15, 0x7F7F7F}, {19, 15, 0x7F7F7F}, {20, 15, 0xFFFFFF}});
    files.deleteFolder(folder);
}

TEST_F(RendererTest, FollowsTheWindowsSize) {
    int resized = 0;
    const Disposable listener;
    _screen.resizedSignal.addFunction({listener.lifetime(), [&] {
                                           ++resized;
                                           EXPECT_EQ(_screen.width(), 400);
                                           EXPECT_EQ(_screen.stage().width(), 3072);
                                           EXPECT_EQ(_screen.stage().height(), 1536);
                                       }});
    const auto corner = add(0, 0, quad(10, 10, 0xFF0000));
    corner->setPosition(3072 - 10 * PIXEL, 1536 - 10 * PIXEL);
    // The shorter side keeps its 1536 units, as in the first window: 1536 / 200 is 7.68 units a
    // pixel, and 400 of them make 3072. The signal waits for the event loop and comes once, though
    // the loop turns twice.
    _screen.resize(400, 200);
    EXPECT_EQ(resized, 0);
    single<EventLoop>().turn();
    single<EventLoop>().turn();
    EXPECT_EQ(resized, 1);
    expectPixels({{399, 199, 0xFF0000}, {0, 199, 0}});
}

TEST_F(RendererTest, WritesTextsOfAnySize) {
    const auto large = add(0, 0, create<TextField>(1536, 1000, "l")); // a bar
    large->setSystemFont(800, true);
    large->setColor(0xFF0000);
    // The overlay counts in pixels and not in units, so the middle of this field is pixel (10,
    // 15), where its centred bar must stand.
    const auto small = create<TextField>(20, 30, "l"); // in pixels
    small->setSystemFont(20, true);
    small->setColor(0x00FF00);
    _screen.overlay().addChild(small);

    const Rectangle bar = large->textBounds();
    const auto toPixel = [](double position) { return static_cast<int>(position / PIXEL); };
    const int middle = toPixel(bar.y + bar.height / 2);
    // Two pixels of distance on either side leave room for the soft edges of the letter.
    expectPixels({{toPixel(bar.x) + 2, middle, 0xFF0000}, {toPixel(bar.right()) - 2, middle, 0xFF0000},
        {toPixel(bar.x) - 2, middle, 0}, {toPixel(bar.right()) + 2, middle, 0}, {10, 15, 0x00FF00}});
}

} // namespace
