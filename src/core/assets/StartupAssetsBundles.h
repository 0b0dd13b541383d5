/*
 * Declares the bundles for the first screens, the loading bar and the story, each with the records
 * of its files. A bundle hands itself to its records as they are constructed, and they pass their
 * kind of asset, folder and file endings on to the shared base. This works because the bundle's
 * base class is complete before its members are built.
 */
#pragma once

#include "assets/AbstractAnimation.h"
#include "assets/AbstractAssetsBundle.h"

struct PreloadedTextures : AssetsRecord {
    explicit PreloadedTextures(AbstractAssetsBundle& bundle)
        : AssetsRecord(bundle, AssetsKind::TEXTURES, "preloaded/textures/{TextureSet}/", {".jpg"}) {}

    TEXTURE(splashBackground);
};

// What the player sees first, and again behind the main menu.
class PreloadedAssetsBundle : public AbstractAssetsBundle {
public:
    PreloadedAssetsBundle() : AbstractAssetsBundle("preloaded", 157879) {}

    PreloadedTextures textures{*this};
};

struct StartupTextures : AssetsRecord {
    // The base gets no folder or endings here, so the picture and the XML file that belongs to it
    // are referenced one by one.
    explicit StartupTextures(AbstractAssetsBundle& bundle) : AssetsRecord(bundle, AssetsKind::TEXTURES) {
        bundle.addReference(AssetsKind::TEXTURES, "intro/textures/{TextureSet}/preloader.png");
        bundle.addReference(AssetsKind::TEXTURES, "intro/textures/{TextureSet}/preloader.xml");
    }

    // The second argument gives a name that differs from the member's own.
    TEXTURE(loadingBarFill, "preloader_bar_fill");
    TEXTURE(loadingBarBg, "preloader_bar_bg");
};

struct StartupSounds : AssetsRecord {
    explicit StartupSounds(AbstractAssetsBundle& bundle)
        : AssetsRecord(bundle, AssetsKind::FILES, "intro/sounds/", {".mp3"}) {}

    SOUND(logo);
};

// The loading bar. The start-up screen has its own bundle.
class StartupAssetsBundle : public AbstractAssetsBundle {
public:
    StartupAssetsBundle() : AbstractAssetsBundle({}, 129998) {}

    StartupTextures textures{*this};
    StartupSounds sounds{*this};
};

struct StoryAnimations : AssetsRecord {
    explicit StoryAnimations(AbstractAssetsBundle& bundle)
        : AssetsRecord(bundle, AssetsKind::ANIMATIONS, "story/animations/{TextureSet}/") {}

    // Folder and armature share one name for each slide, but they are separate settings and both
    // have to be given.
    AbstractAnimation slide01{*this, {.folder = "slide01", .armature = "slide01"}};
    AbstractAnimation slide02{*this, {.folder = "slide02", .armature = "slide02"}};
    AbstractAnimation slide03{*this, {.folder = "slide03", .armature = "slide03"}};
    AbstractAnimation slide04{*this, {.folder = "slide04", .armature = "slide04"}};
    AbstractAnimation slide05{*this, {.folder = "slide05", .armature = "slide05"}};
};

struct StorySounds : AssetsRecord {
    explicit StorySounds(AbstractAssetsBundle& bundle)
        : AssetsRecord(bundle, AssetsKind::FILES, "story/sounds/", {".mp3"}) {}

    SOUND(musicIntro);
};

// The short story before the first game. The start-up screen of the first launch has its own bundle.
class StoryAssetsBundle : public AbstractAssetsBundle {
public:
    StoryAssetsBundle() : AbstractAssetsBundle("story", 4290963) {}

    StoryAnimations animations{*this};
    StorySounds sounds{*this};

    // The slides by number, for code that goes through them in turn. The pointers lead into this
    // bundle's own animations, so a copy of the bundle would still point to the slides of the
    // first. The size has to match the list: a larger one would leave null pointers at its end.
    const std::array<AbstractAnimation*, 5> slideAnimations = {
        &animations.slide01, &animations.slide02, &animations.slide03, &animations.slide04, &animations.slide05};
};
