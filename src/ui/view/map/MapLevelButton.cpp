/*
 * Builds the look of a level's button from its state and reports taps through selectedDelegate.
 * update() and activate() settle whether the level is active, then build() replaces the stars and
 * the button inside _look. createContent() chooses the pictures from the active state, the cage
 * and the chest. The setters for cage and chest change nothing on screen until the look is built
 * again.
 */
#include "view/map/MapLevelButton.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "display/Texture.h"
#include "model/levels/LevelId.h"
#include "model/levels/LevelModel.h"
#include "model/scores/PlayerHighScoreModel.h"
#include "view/components/buttons/JellyButton.h"
#include "view/components/factories/FontFactory.h"
#include "view/tutorials/TutorialInteractiveObjects.h"

namespace {

constexpr Point CONTENT_POSITION{-7, -37}; // taps just outside the picture count

const MapHudTextureAtlas& textures() { return Assets::map().textures.map_hud; }

std::shared_ptr<Texture> backgroundOf(LevelConstraintType type) {
    switch (type) {
    case LevelConstraintType::MOVES:
        return textures().map_hud_level_button_bg_moves;
    case LevelConstraintType::TIME:
        return textures().map_hud_level_button_bg_time;
    case LevelConstraintType::NONE:
        // Levels without a limit leave the switch for the plain background below.
        break;
    }
    return textures().map_hud_level_button_bg_no_constraint;
}

std::shared_ptr<Texture> goalIconOf(LevelGoalType type) {
    switch (type) {
    case LevelGoalType::MATCH_GOAL_TILES:
        return textures().map_hud_level_button_goal_match_goal_tiles;
    case LevelGoalType::UNCOVER_IMAGES:
        return textures().map_hud_level_button_goal_find_goal_images;
    case LevelGoalType::SOLVE_ALL_LAYOUTS:
        return textures().map_hud_level_button_goal_solve_all_layouts;
    // Goal types not named above share this icon.
    default:
        return textures().map_hud_level_button_goal_match_tiles;
    }
}

void addImage(Container& parent, std::shared_ptr<Texture> texture, Point position) {
    const auto image = create<Image>(std::move(texture));
    image->setPosition(position.x, position.y);
    parent.addChild(image);
}

std::shared_ptr<Container> createStars(std::uint32_t count) {
    const auto stars = create<Container>();
    stars->setTouchable(false);
    stars->setPosition(-20, -100);
    addImage(*stars, textures().map_hud_level_button_stars_bg, {});
    const std::pair<std::shared_ptr<Texture>, Point> places[] = {{textures().map_hud_level_button_star_1, {3, 25}},
        {textures().map_hud_level_button_star_2, {47, 5}}, {textures().map_hud_level_button_star_3, {97, 25}}};
    // There are only three places, so a higher count must not run past them.
    for (std::uint32_t i = 0; i < std::min(count, 3u); ++i) {
        addImage(*stars, places[i].first, places[i].second);
    }
    return stars;
}

} // namespace

MapLevelButton::MapLevelButton(LevelModel& level, std::optional<CageStatus> cage, bool hasChest)
    : _level(level), _cage(cage), _hasChest(hasChest) {
    addChild(_look);
    update();
}

// Builds only on a real change, so repeated calls cost nothing. For a level without stars it has
// to come after update(), which would undo it.
void MapLevelButton::activate() {
    if (!_active) {
        _active = true;
        build();
    }
}

void MapLevelButton::update() {
    // Stars alone decide here: a level without them becomes inactive, even if activate() was
    // called before.
    _active = _level.playerHighScore().stars() > 0;
    build();
}

// _look stays the same child throughout, so what lies below and above it in this element keeps its
// order. The stars go in first and lie behind the button.
void MapLevelButton::build() {
    _look->removeChildren();
    if (const auto stars = _level.playerHighScore().stars(); stars > 0) {
        _look->addChild(createStars(stars));
    }
    _button = create<JellyButton>(createContent(), Button::Options{.filters = {.disableStateFilter = {}}});
    _button->setPosition(CONTENT_POSITION.x, CONTENT_POSITION.y);
    _button->setPreventMultiTap(true);
    _button->setEnabled(_active);
    _button->triggeredSignal().addFunction<&MapLevelButton::button_triggeredHandler>(this);
    _look->addChild(_button);
    // Each build makes a new button, so it is registered again in place of the old one. Names
    // count from one: global index 0 becomes "level_1".
    single<TutorialInteractiveObjects>().addObject(
        "level_" + std::to_string(_level.id().levelGlobalIndex() + 1), *_button);
}

std::shared_ptr<UIElement> MapLevelButton::createContent() const {
    const auto content = create<UIElement>();
    const auto add = [&content](std::shared_ptr<Texture> texture, Point position) {
        // Positions are given relative to the level's origin. Taking off CONTENT_POSITION makes up
        // for the shift of the button, so {0, 0} becomes (7, 37) within the content and lands on
        // the origin again.
        addImage(*content, std::move(texture), position - CONTENT_POSITION);
    };
    // A cage wins over a chest, and an active level shows no chest.
    const bool showsChest = !_active && !_cage && _hasChest;
    // A level with a chest gets the background for moves although it is still inactive, whatever
    // its real limit is.
    const std::shared_ptr<Texture> background = _active      ? backgroundOf(_level.constraint().constraintType)
                                                : showsChest ? textures().map_hud_level_button_bg_moves
                                                             : textures().map_hud_level_button_bg_locked;
    add(background, {});
    if (_cage) {
        // An open cage on an inactive level is still drawn closed. On an active level a cage of
        // either kind takes the place of the goal icon.
        const bool open = _active && _cage == CageStatus::OPEN;
        add(open ? textures().map_hud_level_button_goal_cage_open : textures().map_hud_level_button_goal_cage,
            {0, -58});
    } else if (_active) {
        add(goalIconOf(_level.goal().goalType), {14, -30});
    } else if (showsChest) {
        add(textures().map_hud_level_button_goal_treasure, {0, -58});
    }
    const auto number = single<FontFactory>().getSpecialFontTextSprite(
        FontFactory::MAP_LEVEL_BUTTONS_FONT, std::to_string(_level.id().levelGlobalIndex() + 1), 100, 100);
    // There may be no sprite for the number; the button then goes without one.
    if (number) {
        number->setPosition(4 - CONTENT_POSITION.x, 24 - CONTENT_POSITION.y);
        content->addChild(number);
    }
    // The margins are 7 at the left, right and bottom and 37 at the top. A background of 100 by 90
    // gives an area of 114 by 134.
    content->setWidth(background->width() - 2 * CONTENT_POSITION.x);
    content->setHeight(background->height() - CONTENT_POSITION.y - CONTENT_POSITION.x);
    return content;
}

void MapLevelButton::button_triggeredHandler() { selectedDelegate.call(_level); }
