/*
 * Shows movement in two forms: four tiles that run to and fro, each along its own curve, and a
 * puppet that is animated by a skeleton and can be tapped. The tiles keep going because each tween
 * starts the next when it is done. The puppet breathes until a tap makes it cheer with a sound,
 * and the end of the cheer leads back to breathing.
 */
#include "Page.h"

#include "display/Image.h"
#include "display/TextureAtlas.h"
#include "display/TouchEvent.h"
#include "runtime/Single.h"
#include "runtime/SoundMixer.h"
#include "skeleton/SkeletonClock.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"

#include <cmath>
#include <numbers>

namespace {

// The body has no picture; it is a joint that carries arms, belly and head, so the jump moves them
// through one track. The legs don't hang on it and need tracks of their own. Breathing repeats, so
// its last keys equal its first and no jerk is seen. Cheering plays once and starts and ends with
// the arms as they are in breathing, which hides the change. The picture names must exist in the
// atlas that the puppet is given.
constexpr auto PUPPET = R"(
<skeleton name="puppet">
  <picture name="tile0" pivotX="59" pivotY="20"/>
  <picture name="tile1" pivotX="59" pivotY="130"/>
  <picture name="tile2" pivotX="59" pivotY="130"/>
  <picture name="tile5" pivotX="59" pivotY="130"/>
  <armature name="puppet">
    <part name="leftLeg" picture="tile0" x="-50" y="-110"/>
    <part name="rightLeg" picture="tile0" x="50" y="-110"/>
    <part name="body" y="-100"/>
    <part name="leftArm" parent="body" picture="tile5" x="-75" y="-170"/>
    <part name="rightArm" parent="body" picture="tile5" x="75" y="-170"/>
    <part name="belly" parent="body" picture="tile1"/>
    <part name="head" parent="body" picture="tile2" y="-215"/>
    <animation name="breathe" duration="2" plays="0">
      <track part="belly">
        <key time="0" scaleX="1.8" scaleY="1.7"/>
        <key time="1" scaleX="1.75" scaleY="1.78" ease="easeInOutSine"/>
        <key time="2" scaleX="1.8" scaleY="1.7" ease="easeInOutSine"/>
      </track>
      <track part="head">
        <key time="0" y="0" rotation="-4"/>
        <key time="1" y="-10" rotation="4" ease="easeInOutSine"/>
        <key time="2" y="0" rotation="-4" ease="easeInOutSine"/>
      </track>
      <track part="leftArm"><key time="0" rotation="-160" scaleX="0.6"/></track>
      <track part="rightArm"><key time="0" rotation="160" scaleX="0.6"/></track>
    </animation>
    <animation name="cheer" duration="1.2" plays="1">
      <track part="body">
        <key time="0" y="0"/>
        <key time="0.2" y="30" ease="easeOutQuad"/>
        <key time="0.5" y="-180" ease="easeOutQuad"/>
        <key time="0.8" y="0" ease="easeInQuad"/>
        <key time="0.95" y="20" ease="easeOutQuad"/>
        <key time="1.2" y="0" ease="easeInOutQuad"/>
      </track>
      <track part="leftLeg"><key time="0.3" y="0"/><key time="0.5" y="-150" rotation="20" ease="easeOutQuad"/><key time="0.8" y="0" rotation="0" ease="easeInQuad"/></track>
      <track part="rightLeg"><key time="0.3" y="0"/><key time="0.5" y="-150" rotation="-20" ease="easeOutQuad"/><key time="0.8" y="0" rotation="0" ease="easeInQuad"/></track>
      <track part="belly"><key time="0" scaleX="1.8" scaleY="1.7"/></track>
      <track part="leftArm">
        <key time="0" rotation="-160" scaleX="0.6"/>
        <key time="0.4" rotation="-30" ease="easeOutBack"/>
        <key time="0.8" rotation="-30"/>
        <key time="1.2" rotation="-160" ease="easeInOutQuad"/>
      </track>
      <track part="rightArm">
        <key time="0" rotation="160" scaleX="0.6"/>
        <key time="0.4" rotation="30" ease="easeOutBack"/>
        <key time="0.8" rotation="30"/>
        <key time="1.2" rotation="160" ease="easeInOutQuad"/>
      </track>
    </animation>
  </armature>
</skeleton>)";

// Three notes that fade away, one after another.
std::shared_ptr<const Sound> chime() {
    auto sound = std::make_shared<Sound>();
    for (int frame = 0; frame < 40'000; ++frame) {
        double value = 0;
        for (int note = 0; note < 3; ++note) {
            constexpr double FREQUENCIES[] = {523.25, 659.25, 783.99};
            // The time since this note began: the second starts 0.1 seconds after the first, the
            // third 0.2 seconds after it.
            const double seconds = frame / (1000 * Sound::FRAMES_PER_MS) - 0.1 * note;
            // Before its start a note must be skipped, as the fading factor would be above 1 for
            // negative times.
            if (seconds > 0) {
                // A sine wave that fades quickly: after half a second the factor is exp(-3), about
                // a twentieth.
                value += std::sin(2 * std::numbers::pi * FREQUENCIES[note] * seconds) * std::exp(-6 * seconds);
            }
        }
        // Even three full notes together reach at most 18000, which fits 16 bits. The sample is
        // inserted once for each side, so all sides sound alike.
        sound->samples.insert(sound->samples.end(), Sound::SIDES, static_cast<std::int16_t>(6000 * value));
    }
    return sound;
}

class FiguresPage : public Page {
public:
    FiguresPage() {
        constexpr const char* CURVES[] = {"linear", "easeInOutSine", "easeOutBack", "easeOutElastic"};
        for (int i = 0; i < 4; ++i) {
            addLabel(60, 150 + 100 * i, CURVES[i]);
            const auto tile = create<Image>(tiles().texture("tile" + std::to_string(i)));
            tile->setScale(0.6);
            // The tile has to be placed first, since runThere() reads its position to choose the
            // direction.
            runThere(*add(RUN_START, 130 + 100 * i, tile), Curve::named(CURVES[i]));
        }

        addLabel(60, 600, "tap the puppet: it jumps, with a sound");
        // Only cheering comes to an end, so this is the way back to breathing.
        _puppet->completedSignal.addFunction<&FiguresPage::breathe>(this);
        _puppet->touchSignal().addFunction<&FiguresPage::puppet_touchHandler>(this);
        _puppet->setHandCursor(true);
        add(SIZE / 2, 1250, _puppet);
        single<SkeletonClock>().add(*_puppet);
        breathe();
    }

private:
    static constexpr double RUN_START = 420;
    static constexpr double RUN_END = 1300;

    // To the other end and back, and again.
    void runThere(Image& tile, Curve curve) {
        // An exact comparison works because the tile is placed at this very constant and a
        // finished tween is expected to leave it at its end value. Anywhere else counts as the far
        // end, and the tile is sent back.
        const double end = tile.x() == RUN_START ? RUN_END : RUN_START;
        // The curve is copied but the tile is held by reference, so it must live as long as the
        // page, to whose lifetime the callback is tied. The call comes after the tween is done, so
        // the runs don't pile up on the stack.
        const Callback<> next(lifetime(), [=, this, &tile] { runThere(tile, curve); });
        tween(tile, {{X, end}}, 1.5, {.delay = 0.5, .curve = curve, .onDone = next});
    }

    void breathe() { _puppet->play("breathe"); }

    void puppet_touchHandler(TouchEvent& event) {
        // Reacts when the touch begins, without waiting for the release.
        if (event.touch(*_puppet, TouchPhase::BEGAN)) {
            _puppet->play("cheer");
            single<SoundMixer>().play(_chime);
        }
    }

    // Members are initialised in this order, and the puppet below needs the skeleton. The name it
    // looks up there must match an armature in the XML, as the result is dereferenced unchecked.
    std::shared_ptr<const Skeleton> _skeleton = std::make_shared<Skeleton>(PUPPET);
    std::shared_ptr<Armature> _puppet = create<Armature>(_skeleton, *_skeleton->armature("puppet"), tiles());
    // Computed once with the page and shared by all taps.
    std::shared_ptr<const Sound> _chime = chime();
};

} // namespace

std::shared_ptr<Page> createFiguresPage() { return create<FiguresPage>(); }
