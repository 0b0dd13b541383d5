/*
 * Shows up to three stars at fixed places, either at once or flying in one by one with a sound
 * each. show starts by calling stop, so it can be called again while stars are still on their way.
 * Each star has its image, effect, flight and sound timer under the same index. A flight that ends
 * leads to star_landedHandler, which flashes the effect and tells the owner.
 */
#include "view/popups/level/PopupsStarsView.h"

#include "assets/Assets.h"
#include "display/FrameClock.h"
#include "display/Image.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/sound/SoundController.h"

namespace {

std::shared_ptr<Image> createImage(const std::shared_ptr<Texture>& texture, Point middle) {
    auto image = create<Image>(texture);
    // With the pivot in the middle, the position is that of the centre, and scaling keeps the
    // picture in place.
    image->setPivotX(image->width() / 2);
    image->setPivotY(image->height() / 2);
    image->setPosition(middle.x, middle.y);
    return image;
}

} // namespace

PopupsStarsView::PopupsStarsView(Callback<> impactHandler)
    : _impactHandler(std::move(impactHandler)), _flights{DisplayObjectAnimation(AnimationsLibrary::showStar1),
                                                    DisplayObjectAnimation(AnimationsLibrary::showStar2),
                                                    DisplayObjectAnimation(AnimationsLibrary::showStar3)} {
    constexpr Point PLACES[MAX_STARS] = {{165, 228}, {512, 189}, {864, 228}};
    const auto& gui = Assets::common().textures.gui;
    const std::shared_ptr<Texture> textures[MAX_STARS] = {gui.popup_star_1, gui.popup_star_2, gui.popup_star_3};
    setTouchable(false);
    const auto background = create<Image>(gui.popup_stars_bg);
    setWidth(background->width());
    setHeight(background->height());
    addChild(background);
    // The effects get a loop of their own so that they all lie below all stars. In one shared loop
    // the second effect would cover the first star.
    for (int i = 0; i < MAX_STARS; ++i) {
        _effects[i] = createImage(gui.popup_star_effect, PLACES[i]);
        _effects[i]->setVisible(false);
        addChild(_effects[i]);
    }
    for (int i = 0; i < MAX_STARS; ++i) {
        _stars[i] = createImage(textures[i], PLACES[i]);
        _stars[i]->setVisible(false);
        addChild(_stars[i]);
    }
}

void PopupsStarsView::show(int count, bool flyIn) {
    constexpr double START_DELAY = 0.4;
    constexpr double NEXT_DELAY = 0.275;
    stop();
    for (int i = 0; i < MAX_STARS; ++i) {
        // A count of 2 shows the first two and hides the third. A count of 0 hides all, and one
        // above 3 shows just the three.
        _stars[i]->setVisible(i < count);
        if (i < count && flyIn) {
            // The stars start after 0.4, 0.675 and 0.95 seconds, and their sounds follow 0.55
            // seconds later, at 0.95, 1.225 and 1.5.
            this->flyIn(i, START_DELAY + i * NEXT_DELAY);
        }
    }
}

void PopupsStarsView::stop() {
    for (int i = 0; i < MAX_STARS; ++i) {
        _flights[i].reset();
        // The sound runs on its own timer, so resetting the flight alone would leave it to play
        // for a star that no longer flies.
        single<FrameClock>().timers().cancel(_sounds[i]);
    }
}

void PopupsStarsView::flyIn(int index, double delay) {
    constexpr double SOUND_DELAY = 0.55;
    const auto& sounds = Assets::common().sounds;
    const std::shared_ptr<const Sound> appearing[MAX_STARS] = {
        sounds.gameWinPopupStar_01, sounds.gameWinPopupStar_02, sounds.gameWinPopupStar_03};
    _flights[index].play(_stars[index], delay, Callback<>(lifetime(), [this, index] { star_landedHandler(index); }));
    _sounds[index] = single<FrameClock>().timers().once(std::chrono::duration<double>(delay + SOUND_DELAY),
        lifetime(), [sound = appearing[index]] { SoundController::playSound(sound); });
}

void PopupsStarsView::star_landedHandler(int index) {
    Image& effect = *_effects[index];
    effect.setVisible(true);
    // The last flash ended at alpha 0 and half the size, so both are set back before the next one.
    effect.setAlpha(1);
    effect.setScale(1);
    tween(effect, {{ALPHA, 0}, {SCALE, 0.5}}, 0.75,
        {.onDone = Callback<>(effect.lifetime(), [&effect] { effect.setVisible(false); })});
    // Runs once for each star that flew in. Stars shown without a flight do not come here.
    _impactHandler();
}
