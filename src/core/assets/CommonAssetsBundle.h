/*
 * Declares the textures, animations, data files and sounds that the screens share, gathered in one
 * bundle. Each record is handed the bundle when it is constructed and describes where its files
 * lie; its members then name the single assets, by a file or by a picture inside an atlas.
 * CommonTextures brings the two atlases from which CommonGuiTextureAtlas takes its pictures, so
 * the latter has no folder of its own. A member's name often doubles as the asset's name, which
 * makes renaming a member more than a matter of code.
 */
#pragma once

#include "assets/AbstractAnimation.h"
#include "assets/AbstractAssetsBundle.h"

// The pictures of buttons, panels, icons and popups. Which of the two atlases holds one is free.
struct CommonGuiTextureAtlas : AssetsRecord {
    // No folder or extension is passed, since these are pictures inside atlases and not files.
    // CommonTextures adds the files of the atlases to the same bundle, and without them nothing
    // here could be found.
    explicit CommonGuiTextureAtlas(AbstractAssetsBundle& bundle) : AssetsRecord(bundle, AssetsKind::TEXTURES) {}

    // With one argument the member's name is also the name of the picture in the atlas, so the two
    // have to be renamed together.
    TEXTURE(tutorial_frame);
    TEXTURE(goal_neutral_line_bg);
    TEXTURE(goal_positive_line_bg);
    TEXTURE(goal_negative_line_bg);
    TEXTURE(active_small_circle);
    TEXTURE(add_small_circle);
    TEXTURE(amount_small_circle);
    TEXTURE(cancel_small_circle);
    TEXTURE(amount_infinite_circle);
    TEXTURE(checkmark_small);
    TEXTURE(checkmark_big);
    TEXTURE(crossmark_small);
    TEXTURE(crossmark_big);
    TEXTURE(green_big_button);
    TEXTURE(green_small_button);
    TEXTURE(green_mini_button);
    TEXTURE(blue_big_button);
    TEXTURE(blue_small_button);
    TEXTURE(blue_micro_button);
    TEXTURE(red_small_button);
    TEXTURE(replay_button);
    TEXTURE(play_next_button);
    TEXTURE(green_title_line);
    TEXTURE(new_highscore_badge);
    TEXTURE(pause_button);
    TEXTURE(settings_button);
    TEXTURE(settings_button_music);
    TEXTURE(settings_button_sound);
    TEXTURE(settings_button_help);
    TEXTURE(settings_button_quit);
    TEXTURE(settings_button_fb);
    TEXTURE(settings_button_strike_line);
    TEXTURE(settings_bg);
    TEXTURE(tag_small);
    TEXTURE(currency_discount_bg);
    TEXTURE(currency_payment_methods);
    TEXTURE(tooltip_bg);
    TEXTURE(tooltip_corner);
    TEXTURE(message_center_tab_active);
    TEXTURE(message_center_tab_inactive);
    TEXTURE(list_item_bg);
    TEXTURE(avatar_frame);
    TEXTURE(avatar_life_send_icon);
    TEXTURE(avatar_life_sent_icon);
    TEXTURE(avatar_silhouette);
    TEXTURE(avatar_question_mark);
    TEXTURE(avatar_character_1);
    TEXTURE(avatar_character_2);
    TEXTURE(avatar_character_3);
    TEXTURE(question_square);
    TEXTURE(leaderboard_landscape_my_item_bg);
    TEXTURE(leaderboard_portrait_item_bg);
    TEXTURE(leaderboard_portrait_my_item_bg);
    TEXTURE(leaderboard_level_bg);
    TEXTURE(checkbox_bg_light);
    TEXTURE(checkbox_bg_dark);
    TEXTURE(checkbox_mark);
    TEXTURE(star_fx_small);
    TEXTURE(coin_face);
    TEXTURE(alert_connection);
    TEXTURE(alert_facebook);
    TEXTURE(facebook_connect_badge);
    TEXTURE(circle_preloader);
    TEXTURE(circle_panel);
    TEXTURE(square_panel);
    TEXTURE(line_connector);
    TEXTURE(panel_group_bg);
    TEXTURE(add_button_green);
    TEXTURE(top_left_corner_panel);
    TEXTURE(constraint_moves_small_icon);
    TEXTURE(constraint_moves_big_icon);
    TEXTURE(constraint_time_small_icon);
    TEXTURE(constraint_time_big_icon);
    TEXTURE(constraint_none_small_icon);
    TEXTURE(goal_match_tiles_small_icon);
    TEXTURE(goal_match_tiles_big_icon);
    TEXTURE(goal_match_goal_tiles_small_icon);
    TEXTURE(goal_match_goal_tiles_big_icon);
    TEXTURE(goal_find_goal_images_small_icon);
    TEXTURE(goal_find_goal_images_big_icon);
    TEXTURE(goal_solve_all_layouts_small_icon);
    TEXTURE(goal_solve_all_layouts_big_icon);
    TEXTURE(goal_score_points_small_icon);
    TEXTURE(goal_score_points_big_icon);
    TEXTURE(booster_reshuffle_small_icon);
    TEXTURE(booster_reshuffle_big_icon);
    TEXTURE(booster_reshuffle_mini_icon);
    TEXTURE(booster_sameTilesSolver_small_icon);
    TEXTURE(booster_sameTilesSolver_big_icon);
    TEXTURE(booster_sameTilesSolver_mini_icon);
    // The second argument is the picture's name where it differs from the member's. Here the atlas
    // says powerup and the code says booster, so search the artwork for the second name.
    TEXTURE(booster_freeze_small_icon, "powerup_freeze_small_icon");
    TEXTURE(booster_freeze_big_icon, "powerup_freeze_big_icon");
    TEXTURE(booster_freeze_mini_icon, "powerup_freeze_mini_icon");
    TEXTURE(powerup_magnet_small_icon);
    TEXTURE(powerup_magnet_big_icon);
    TEXTURE(powerup_magnet_mini_icon);
    // tilesSimplifier is called purifier in the atlas, in all three sizes.
    TEXTURE(powerup_tilesSimplifier_small_icon, "powerup_purifier_small_icon");
    TEXTURE(powerup_tilesSimplifier_big_icon, "powerup_purifier_big_icon");
    TEXTURE(powerup_tilesSimplifier_mini_icon, "powerup_purifier_mini_icon");
    // The prefix is swapped the other way round here: the member is a powerup and its picture a
    // booster. Highlight is called hint, as in QUEST_REWARD_ANIMATIONS, which turns
    // highlightPowerUp into hint.
    TEXTURE(powerup_highlight_small_icon, "booster_hint_small_icon");
    TEXTURE(powerup_highlight_big_icon, "booster_hint_big_icon");
    TEXTURE(powerup_highlight_mini_icon, "booster_hint_mini_icon");
    TEXTURE(extender_moves_small_icon);
    TEXTURE(extender_moves_mini_icon);
    TEXTURE(extender_time_small_icon);
    TEXTURE(extender_time_mini_icon);
    TEXTURE(powerup_hammer_big_icon);
    TEXTURE(powerup_hammer_small_icon);
    TEXTURE(powerup_hammer_mini_icon);
    TEXTURE(send_life_mini_icon);
    TEXTURE(receive_life_mini_icon);
    TEXTURE(send_areaUnlock_mini_icon);
    TEXTURE(lock_icon);
    TEXTURE(facebook_small);
    TEXTURE(heart_lose_small_icon);
    TEXTURE(heart_big_icon);
    TEXTURE(currency_icon_1);
    TEXTURE(currency_icon_2);
    TEXTURE(currency_icon_3);
    TEXTURE(currency_icon_4);
    TEXTURE(currency_icon_5);
    TEXTURE(heart_hud_icon);
    TEXTURE(currency_hud_icon);
    TEXTURE(currency_small_icon);
    TEXTURE(currency_mini_icon);
    TEXTURE(currency_big_icon);
    TEXTURE(popup_lock_layer);
    TEXTURE(popup_wide_big_bg);
    TEXTURE(popup_wide_small_bg);
    TEXTURE(popup_bg_top_line);
    TEXTURE(popup_bg_normal_line);
    TEXTURE(popup_close_button);
    TEXTURE(popup_panel);
    TEXTURE(popup_small_panel);
    TEXTURE(popup_scalable_panel);
    TEXTURE(popup_title_panel);
    TEXTURE(popup_stars_bg);
    TEXTURE(popup_star_1);
    TEXTURE(popup_star_2);
    TEXTURE(popup_star_3);
    TEXTURE(popup_star_effect);
    TEXTURE(popups_corner);
    TEXTURE(popups_header_edge);
    TEXTURE(popups_header_fill);
    // These two pictures lack the popups prefix in the atlas.
    TEXTURE(popups_offer_icon, "offer_icon");
    TEXTURE(popups_offer_slash, "offer_slash");
    TEXTURE(tutorial_textbubble);
    TEXTURE(tutorial_booster_highlight);
    TEXTURE(treasure_button_map);
    TEXTURE(treasure_banner);
    TEXTURE(treasure_header_edge);
    TEXTURE(treasure_header_fill);
    TEXTURE(quests_banner);
    TEXTURE(quests_header_edge);
    TEXTURE(quests_header_fill);
    TEXTURE(quests_loadingbar_bg);
    TEXTURE(quests_loadingbar_fill);
    TEXTURE(quests_panel);
    TEXTURE(quest_button_map);
    TEXTURE(quest_button_popup);
    TEXTURE(quest_button_mark);
    TEXTURE(store_tab_corner);
    TEXTURE(store_tab_side);
    TEXTURE(store_tab_corner_deals);
    TEXTURE(store_tab_side_deals);
    TEXTURE(store_offer_bg);
    TEXTURE(store_coins_bg);
};

// Holds the atlas files next to the record of the pictures inside them, so both belong to the same
// bundle.
struct CommonTextures : AssetsRecord {
    explicit CommonTextures(AbstractAssetsBundle& bundle);

    // A file of its own and not part of an atlas:
    // common/textures/{TextureSet}/preloaderBackground.png, with {TextureSet} still to be filled
    // in.
    TEXTURE(preloaderBackground);
    // The record's only extension is .png, so the constructor has to add the xml of this atlas by
    // hand.
    ATLAS(guiAtlas, "common_gui");
    CommonGuiTextureAtlas gui;
};

struct CommonSounds : AssetsRecord {
    // Folder, name and extension make the path: buttonWithText becomes
    // common/sounds/button_01.mp3. AssetsKind::FILES covers the sounds as well as the json data.
    explicit CommonSounds(AbstractAssetsBundle& bundle)
        : AssetsRecord(bundle, AssetsKind::FILES, "common/sounds/", {".mp3"}) {}

    SOUND(buttonWithText, "button_01");
    SOUND(button, "buttonSmall_01");
    SOUND(buyButton, "buy_01");
    SOUND(goalCompleted, "goalsCompleted_Stinger_01");
    SOUND(widePopupOpen, "goalsPopupAppear_01");
    SOUND(widePopupClose, "goalsPopupClose_01");
    SOUND(mapLevelButton, "mapLevelTapped_01");
    SOUND(newHighscoreStamp, "newHighscore_stamp_01");
    SOUND(bigPopupOpen, "popupBig_Appear_02"); // opens small popups, and the next one big ones: so they sound best
    SOUND(smallPopupOpen, "popupSmall_Appear_01");
    SOUND(settingsPanelClose, "settingsPopupClose_01");
    SOUND(settingsPanelOpen, "settingsPopupOpen_01");
    // The number of the star is the last one in the member's name, but the Step in the file's: _02
    // plays Step2_01. The closing _01 of the files is the same for all three.
    SOUND(gameWinPopupStarDisappear_01, "starEarnedOnPopup_Disappear_Step1_01");
    SOUND(gameWinPopupStarDisappear_02, "starEarnedOnPopup_Disappear_Step2_01");
    SOUND(gameWinPopupStarDisappear_03, "starEarnedOnPopup_Disappear_Step3_01");
    SOUND(gameWinPopupStar_01, "starEarnedOnPopup_Step1_01");
    SOUND(gameWinPopupStar_02, "starEarnedOnPopup_Step2_01");
    SOUND(gameWinPopupStar_03, "starEarnedOnPopup_Step3_01");
    SOUND(giftAccepted, "giftAccepted_01");
    // Without a second argument the suffix has to be in the member's name too, which gives
    // common/sounds/giftSent_01.mp3.
    SOUND(giftSent_01);
    SOUND(layoutFailPopupOpen, "layoutFail_popupOpen_01");
    SOUND(layoutFailPopupClose, "layoutFail_popupClose_01");
    SOUND(item_activate, "powerup_activate_01");
    SOUND(item_deactivate, "powerup_deactivate_01");
    SOUND(constraintAdded, "time_moves_added_01");
    SOUND(allGoalsCompleted, "allGoalsCompleted_01");
    SOUND(newAreaReached, "newAreaReached_01");
    SOUND(newAreaUnlocked, "newAreaUnlocked_01");
    SOUND(nextLevelMove_map, "nextLevelMove_map_01");
    SOUND(alarmCountdown, "alarmCountdown_01");
    SOUND(dailyChest, "dailyChest_01");
    SOUND(coinBought, "coinBought_01");
    SOUND(hammerBoosterUse, "hammerBoosterUse_01");
    SOUND(freezeBoosterUse, "freezeBoosterUse_01");
    SOUND(simplifierBoosterUse, "simplifierBoosterUse_01");
    SOUND(highlightBoosterUse, "highlightBoosterUse_01");
    SOUND(musicArea1, "musicArea_1_01");
};

struct CommonFiles : AssetsRecord {
    // The folder is shared with CommonFilesMobileAssets of another bundle, so the folder alone
    // does not tell which record names a file.
    explicit CommonFiles(AbstractAssetsBundle& bundle)
        : AssetsRecord(bundle, AssetsKind::FILES, "common/files/", {".json"}) {}

    // Read from common/files/levels_definitions.json; the two below are named like their files.
    DATA(levelsDefinitions, "levels_definitions");
    DATA(config);
    DATA(tutorials);

    // They stay until the next load replaces them.
    void clear() override {}
};

struct CommonAnimations : AssetsRecord {
    // No extension is passed, unlike for textures and sounds: each animation describes its own
    // files, starting with a folder below common/animations/.
    explicit CommonAnimations(AbstractAssetsBundle& bundle)
        : AssetsRecord(bundle, AssetsKind::ANIMATIONS, "common/animations/") {}

    // These two name no armature, so whoever shows them has to say which one is meant.
    AbstractAnimation character{*this, {.folder = "character"}};
    AbstractAnimation tutorials{*this, {.folder = "tutorials"}};
    AbstractAnimation sparkles1{*this, {.folder = "sparkles1", .armature = "sparkles1"}};
    AbstractAnimation sparkles2{*this, {.folder = "sparkles2", .armature = "sparkles2"}};
    // The armature is called like the one of comboBarAnimation in GameAnimations, though the
    // folders differ, so its name alone does not tell the two apart.
    AbstractAnimation comboBarVFX{*this, {.folder = "comboBarVFX", .armature = "comboBarAnimation"}};
    AbstractAnimation chest{*this, {.folder = "chest", .armature = "chest"}};
    // Shares the folder with chest and differs in the armature only, so a change to the files of
    // that folder touches both.
    AbstractAnimation chest_treasure{*this, {.folder = "chest", .armature = "chest_treasure"}};
    AbstractAnimation questRewards{*this, {.folder = "questRewards", .armature = "questRewards"}};
    AbstractAnimation questsNewQuestBanner{*this, {.folder = "newQuestBanner", .armature = "newQuestBanner"}};
    AbstractAnimation buttonFX{*this, {.folder = "buttonFX", .armature = "buttonFX_02"}};
    // Folder, armature and skeleton are spelt in three ways, so each is given in full. They are
    // names to look up, and making them alike here alone would break the lookup.
    AbstractAnimation questButtonVFX{
        *this, {.folder = "questButtonVFX", .armature = "questsButtonVFX", .skeleton = "quest_button_vfx"}};
    AbstractAnimation powerupUnlock{*this, {.folder = "powerup_Unlock", .armature = "powerup_Unlock"}};

    // How `questRewards` shows a reward: "cash", or an item by its type's id. Other rewards have no picture, which
    // is fatal: ask first.
    static bool hasQuestRewardAnimation(std::string_view rewardType);
    // The result is a view of a literal in a constant table, so it stays valid and may be kept
    // without copying.
    static std::string_view getQuestRewardAnimation(std::string_view rewardType);
};

// What every screen needs, from the end of the start on.
class CommonAssetsBundle : public AbstractAssetsBundle {
public:
    CommonAssetsBundle() : AbstractAssetsBundle("common", 14219862) {}

    // The records are constructed after the base class, so it is ready to take the references they
    // add through *this. They are also destroyed before it.
    CommonTextures textures{*this};
    CommonAnimations animations{*this};
    CommonFiles files{*this};
    CommonSounds sounds{*this};
};
