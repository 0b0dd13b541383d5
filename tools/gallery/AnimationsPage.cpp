/*
 * Shows every animation of one skeleton file at once, each in its own square cell of a grid. The
 * constructor loads skeleton and atlas, counts the animations to size the grid, then creates a
 * separate armature for each one. play() measures that armature over the whole animation, fits it
 * into its cell and hands it to the shared clock.
 */
#include "Page.h"

#include "display/Bitmap.h"
#include "display/Texture.h"
#include "display/TextureAtlas.h"
#include "runtime/Error.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "skeleton/SkeletonClock.h"

#include <cmath>

namespace {

std::string contentOf(const std::string& path) {
    const FileContent content = single<Files>().read(path);
    return content ? content.bytes : throw Error(path + ": " + content.error);
}

// What the figure covers in the course of the animation.
Rectangle boundsOf(Armature& armature, const std::string& animation) {
    // Takes 21 poses, from 0 to 1 in steps of 0.05 with both ends included, and joins their
    // bounds. A movement that peaks between two poses may reach a little further. The armature is
    // left in its last pose, so measure before playing.
    constexpr int STEPS = 20;
    Rectangle bounds;
    for (int i = 0; i <= STEPS; ++i) {
        armature.gotoAndStopAt(animation, 1.0 * i / STEPS);
        bounds = bounds.united(armature.boundsAfter({}));
    }
    return bounds;
}

// All that the figures of one skeleton can do, again and again.
class AnimationsPage : public Page {
public:
    // The path is a common beginning, not a file: "_skeleton.xml", "_texture.png" and
    // "_texture.xml" are added to it.
    explicit AnimationsPage(const std::string& path)
        : _skeleton(std::make_shared<Skeleton>(contentOf(path + "_skeleton.xml"))),
          _atlas(std::make_shared<Texture>(Bitmap::decode(contentOf(path + "_texture.png")).value()),
              contentOf(path + "_texture.xml")) {
        std::size_t count = 0;
        for (const auto& [name, figure] : _skeleton->armatures()) {
            count += figure.animations.size();
        }
        // The smallest square grid that holds them all: 10 animations give 4 columns, of which 3
        // rows are used. With none this is 0, but then the division by it below is never reached.
        const int columns = static_cast<int>(std::ceil(std::sqrt(count)));
        int index = 0;
        for (const auto& [name, figure] : _skeleton->armatures()) {
            for (const auto& [animation, content] : figure.animations) {
                constexpr double TOP = 110;
                const double size = (SIZE - TOP) / columns;
                // The space lost to the heading makes the grid narrower than the page, so the rest
                // is split between left and right. With 4 columns, index 5 lands in column 1 of
                // row 1; the row relies on integer division.
                const double x = (SIZE - size * columns) / 2 + index % columns * size;
                const double y = TOP + index / columns * size;
                addLabel(x + 10, y, animation == "animation" ? name : name + ", " + animation);
                play(create<Armature>(_skeleton, figure, _atlas), animation, {x + 10, y + 50, size - 20, size - 60});
                ++index;
            }
        }
    }

private:
    void play(std::shared_ptr<Armature> armature, const std::string& animation, const Rectangle& cell) {
        constexpr double LARGEST_SCALE = 6; // in which single pixels don't show yet
        const auto window = create<Container>();
        Rectangle bounds = boundsOf(*armature, animation);
        if (_skeleton->name().starts_with("slide")) { // the story's, which is seen through a frame
            bounds = {0, 0, armature->width(), armature->height()};
            window->setClip(bounds);
        }
        // The tighter side decides: a cell of 300 by 240 and bounds of 100 by 60 give 3 and 4, so
        // the scale is 3. Both sides share it, which keeps the proportions.
        window->setScale(std::min({cell.width / bounds.width, cell.height / bounds.height, LARGEST_SCALE}));
        // With the pivot in the middle of the bounds, placing the window at the cell's centre
        // centres the figure wherever its own origin is.
        window->setPivotX(bounds.x + bounds.width / 2);
        window->setPivotY(bounds.y + bounds.height / 2);
        window->addChild(armature);
        armature->play(animation, 0);
        single<SkeletonClock>().add(*armature);
        add(cell.x + cell.width / 2, cell.y + cell.height / 2, window);
    }

    std::shared_ptr<const Skeleton> _skeleton;
    TextureAtlas _atlas;
};

} // namespace

std::shared_ptr<Page> createAnimationsPage(const std::string& path) { return create<AnimationsPage>(path); }
