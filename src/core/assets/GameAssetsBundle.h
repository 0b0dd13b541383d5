/*
 * Declares what the board needs in every level: atlas pictures, sounds and animations, gathered in
 * one bundle next to the puzzle of the current level. The records are handed the bundle when they
 * are constructed, and onLoaded() later checks that the pictures of the tiles have arrived. Some
 * animations get a type of their own, whose methods pick an armature by name, while others name a
 * single armature right in their description. The puzzle is a separate bundle and has to be loaded
 * and unloaded by itself.
 */
#pragma once

#include "assets/AbstractAnimation.h"
#include "assets/AbstractAssetsBundle.h"
#include "assets/LevelBundle.h"

struct GameHudTextureAtlas : AssetsRecord {
    // Passes no folder to the record, so the constructor adds the png and xml of the atlas with
    // full paths.
    explicit GameHudTextureAtlas(AbstractAssetsBundle& bundle);

    TEXTURE(game_hud_vignette_effect);
    TEXTURE(game_hud_vignette_red);
    TEXTURE(game_hud_panel_bg_portrait);
    TEXTURE(game_hud_panel_bg_landscape);
    TEXTURE(game_hud_progress_bg);
    TEXTURE(game_hud_progress_frame);
    TEXTURE(game_hud_progress_fill);
    TEXTURE(game_hud_progress_star);
    TEXTURE(game_hud_combo_circle);
    TEXTURE(game_hud_combo_bar_bg);
    TEXTURE(game_hud_combo_bar_fill);
    TEXTURE(game_hud_constraint_bg);
    TEXTURE(game_hud_boosters_panel);
    TEXTURE(game_hud_panel_portrait);
    TEXTURE(game_hud_panel_landscape);
    TEXTURE(game_hud_small_panel_bg);
    TEXTURE(game_hud_phase_bg);
    TEXTURE(game_hud_phaseActive_bg);
    TEXTURE(game_hud_phase_done);
    TEXTURE(game_hud_score_bar_frame);
    TEXTURE(game_hud_score_bar_bg);
    TEXTURE(game_hud_score_bar_fill);
    TEXTURE(game_hud_score_bar_prize);
    TEXTURE(game_hud_score_bar_panel_bg);
    TEXTURE(game_hud_score_bar_panel_arrow_top);
    TEXTURE(game_hud_score_bar_panel_arrow_left);
    TEXTURE(game_hud_header);
    TEXTURE(game_hud_phase_active);
    TEXTURE(game_hud_phase_bg_line);
    TEXTURE(game_hud_phase_bg_done);
    TEXTURE(game_hud_goalBG);
    TEXTURE(game_hud_header_mask);
    TEXTURE(game_hud_footer);
    TEXTURE(game_hud_goalBG_Mask);
    TEXTURE(game_hud_goalBG_highlight);
};

// Keeps the atlas itself besides the named pictures, because texture() looks up names that are
// known only at run time.
struct TileSetTextureAtlas : AssetsRecord {
    explicit TileSetTextureAtlas(AbstractAssetsBundle& bundle);

    // Empty until the textures are loaded. onLoaded() of the bundle raises an error if it still is
    // then.
    ATLAS(game_tiles);
    TEXTURE(goal_a1);
    TEXTURE(goal_select);
    TEXTURE(tile_select);
    TEXTURE(tile_lock);
    TEXTURE(tiles_goalImageSquare);
    TEXTURE(tiles_goalImageWide);
    TEXTURE(tiles_goalImageTall);

    // By the name of the tile's pattern, such as "a1"; the names above do as well.
    std::shared_ptr<Texture> texture(std::string_view name) const;
};

// Only groups two records and is none itself: each of them is handed the bundle and adds its own
// files.
struct GameTextures {
    explicit GameTextures(AbstractAssetsBundle& bundle) : hud(bundle), tiles(bundle) {}

    GameHudTextureAtlas hud;
    TileSetTextureAtlas tiles;
};

struct GameSounds : AssetsRecord {
    explicit GameSounds(AbstractAssetsBundle& bundle)
        : AssetsRecord(bundle, AssetsKind::FILES, "game/sounds/", {".mp3"}) {}

    // The number is part of the file's name, so this is game/sounds/blockedTileTapped_01.mp3.
    SOUND(blockedTileTapped_01);
    SOUND(blockedTileTapped_02);
    SOUND(blockedTileTapped_03);
    SOUND(blockedTileTapped_04);
    SOUND(regularPairSolved_Step1_01);
    SOUND(regularPairSolved_Step2_01);
    SOUND(regularPairSolved_Step3_01);
    SOUND(regularPairSolved_Step4_01);
    SOUND(regularPairSolved_Step5_01);
    // The capital letter is in the file's name as well. On a file system that tells case apart,
    // another spelling would not be found.
    SOUND(SpecialTile_BombDefuse_01);
    SOUND(SpecialTile_BombExplode_05);
    SOUND(SpecialTile_BombFuse_Loop_01);
    SOUND(SpecialTile_Fire_01);
    SOUND(SpecialTile_Ice_01);
    SOUND(iceTileTapped_01);
    SOUND(box_animation_01);
    SOUND(tilesPlacingOnBoard_01);
    SOUND(openTileTapped_01);
    SOUND(openTileTapped_02);
    SOUND(openTileTapped_03);
    SOUND(openTileTapped_04);
    // Member and file number the star differently: _02 is Step2_01 in the file, and the closing
    // _01 is the same for all three.
    SOUND(gameHudScoreStar_01, "starEarned_Gameplay_Step1_01");
    SOUND(gameHudScoreStar_02, "starEarned_Gameplay_Step2_01");
    SOUND(gameHudScoreStar_03, "starEarned_Gameplay_Step3_01");
    SOUND(startGameConstraintFlyingToHud, "constraintFlyingToHud_01");
    SOUND(gameFinishConstraintFlyingToBoard, "timeLeftDigitFlyToBoard_01");
    SOUND(gameFinishBonusFlyingToHud, "timeLeftScoreFlyToHud_01");
    SOUND(gameFinishBonusScoreIncrease, "timeLeftScorePops_Gameplay_01");
    SOUND(tilesFlyOutFromBoard_TouchedByMagicWand_01);
    SOUND(reshuffle_01);
    SOUND(pairHighlighted_01);
    SOUND(oneTileGrouping_TouchedByMagicWand_01);
    SOUND(multiTilesGrouping_TouchedByMagicWand_01);
    SOUND(magnetUsed_01);
    SOUND(magicWand_Loop_01);
    SOUND(bonusTilePlaced_01);
    SOUND(bonusTileSolved_01);
};

// Its description names no armature, so each method asks for one by name. The compiler does not
// check these strings, so a misspelt one shows up only when the method is called.
struct SpecialTilesAnimations : AbstractAnimation {
    using AbstractAnimation::AbstractAnimation;

    auto specialTile_Goal() const { return getArmatureByName("specialTile_Goal"); }
    auto specialTile_MagicWand() const { return getArmatureByName("specialTile_MagicWand"); }
};

// The boxes are three armatures of one animation, told apart by the number at the end of the name.
struct AnimalAnimations : AbstractAnimation {
    using AbstractAnimation::AbstractAnimation;

    auto box_animation01() const { return getArmatureByName("box_animation01"); }
    auto box_animation02() const { return getArmatureByName("box_animation02"); }
    auto box_animation03() const { return getArmatureByName("box_animation03"); }
};

struct TileMatchAnimations : AbstractAnimation {
    using AbstractAnimation::AbstractAnimation;

    auto tileMatch() const { return getArmatureByName("tileMatch"); }
    auto tileMatchFlawless() const { return getArmatureByName("tileMatchFlawless"); }
    auto tileHighlight() const { return getArmatureByName("tileHighlight"); }
};

struct FreezeAnimations : AbstractAnimation {
    using AbstractAnimation::AbstractAnimation;

    auto freeze_ButtonOverlay() const { return getArmatureByName("freeze_ButtonOverlay"); }
    // The frame is stretched to the screen; the flakes keep their shape and cover it at one scale.
    auto freeze_StageOverlay() const { return getArmatureByName("freeze_StageOverlay"); }
    auto freeze_StageMotes() const { return getArmatureByName("freeze_StageMotes"); }
    auto freeze() const { return getArmatureByName("freeze"); }
};

struct MagicWandAnimations : AbstractAnimation {
    using AbstractAnimation::AbstractAnimation;

    auto MagicWand_ButtonOverlay() const { return getArmatureByName("MagicWand_ButtonOverlay"); }
    auto MagicWand_StageOverlay() const { return getArmatureByName("MagicWand_StageOverlay"); }
    auto MagicWand_StageMotes() const { return getArmatureByName("MagicWand_StageMotes"); }
};

struct GameAnimations : AssetsRecord {
    explicit GameAnimations(AbstractAssetsBundle& bundle)
        : AssetsRecord(bundle, AssetsKind::ANIMATIONS, "game/animations/") {}

    SpecialTilesAnimations specialTileAnimations{*this, {.folder = "specialTiles"}};
    // Files, folder and skeleton all have different names here: animals in the folder animal, with
    // the skeleton box_animation. So they are given one by one, while specialTiles gets by with
    // its folder.
    AnimalAnimations animalAnimations{*this, {.folder = "animal", .skeleton = "box_animation", .files = "animals"}};
    TileMatchAnimations tileMatchAnimations{*this, {.folder = "tileMatch"}};
    // The folder begins with a small letter and the armature with a capital one. Keep the
    // difference, as both are names to look up.
    AbstractAnimation hudStarAnimation{*this, {.folder = "hudStarAnimation", .armature = "HudStarAnimation"}};
    AbstractAnimation boosterHighlight{*this, {.folder = "boosterHighlight", .armature = "boosterHighlight"}};
    AbstractAnimation comboBarAnimation{*this, {.folder = "comboBarAnimation", .armature = "comboBarAnimation"}};
    AbstractAnimation goalCompleteAnimation{
        *this, {.folder = "goalCompleteAnimation", .armature = "goalCompleteAnimation"}};
    // No armature is given and no type lists them, so the caller has to know the names.
    AbstractAnimation inventoryItems{*this, {.folder = "inventoryItems"}};
    FreezeAnimations freeze{*this, {.folder = "freezeFX"}};
    AbstractAnimation phaseBanner{*this, {.folder = "phaseBanner", .armature = "phaseBanner"}};
    AbstractAnimation boostBarBubbles{*this, {.folder = "boostBarBubbles", .armature = "boostBarBubbles"}};
    AbstractAnimation timer{*this, {.folder = "timer", .armature = "timer"}};
    MagicWandAnimations magicWand{*this, {.folder = "magicWandFX"}};
    AbstractAnimation reshuffle{*this, {.folder = "reshuffleFX", .armature = "reshuffleFX"}};
};

// The board and all around it, the same for every level; the level's own puzzle is a bundle of its own.
class GameAssetsBundle : public AbstractAssetsBundle {
public:
    GameAssetsBundle() : AbstractAssetsBundle("game", 5127814) {}

    GameTextures textures{*this};
    GameAnimations animations{*this};
    GameSounds sounds{*this};
    // Not handed *this, unlike the records, so loading the game's assets does not load the puzzle.
    // The level can change while everything else stays in memory.
    LevelBundle level;

protected:
    void onLoaded(AssetsKind kind, const AssetsLoader& loader) override;
};
