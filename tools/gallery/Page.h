#pragma once

#include "display/Container.h"

#include <functional>
#include <string>

class TextureAtlas;

inline constexpr const char* LANGUAGES[] = {"de", "en", "es", "fr", "it", "pt", "tr"};

// A square of 1536 units that shows one kind of things.
class Page : public Container {
public:
    static constexpr double SIZE = 1536;

    // In the middle of the stage, unless it fills it.
    virtual void arrange(double stageWidth, double stageHeight);
    // Of the page's name.
    virtual double titleY() const { return y() + 10; }

protected:
    // A small text with its top left corner there.
    void addLabel(double x, double y, const std::string& text);
    template <class Object>
    std::shared_ptr<Object> add(double x, double y, std::shared_ptr<Object> object) {
        object->setPosition(x, y);
        addChild(object);
        return object;
    }

    // Eight coloured tiles of 118 x 144 units, "tile0" to "tile7".
    static const TextureAtlas& tiles();
};

struct PageEntry {
    std::string name;
    std::function<std::shared_ptr<Page>()> create;
};

std::shared_ptr<Page> createSpritesPage();
std::shared_ptr<Page> createTextsPage();
std::shared_ptr<Page> createTouchesPage();
std::shared_ptr<Page> createClipPage();
std::shared_ptr<Page> createColorsPage();
std::shared_ptr<Page> createFiguresPage();
std::shared_ptr<Page> createFontsPage();
std::shared_ptr<Page> createHolesPage();
std::shared_ptr<Page> createIconsPage();
std::shared_ptr<Page> createButtonsPage();
std::shared_ptr<Page> createPanelsPage();
std::shared_ptr<Page> createWidgetsPage();
// Running games, and the popups around a level.
std::vector<PageEntry> listGamePages();
// Of popups, one each.
std::vector<PageEntry> listPopupPages();
// Of all popups that sell.
std::vector<PageEntry> listStorePages();
// Of system dialogs, one each.
std::vector<PageEntry> listDialogPages();
// The map in each area, its parts in all their states, and its popups.
std::vector<PageEntry> listMapPages();
// The start-up screen, the story and the menu.
std::vector<PageEntry> listStartPages();
// The menu, and all that shows the social network's people.
std::vector<PageEntry> listSocialPages();
// Choosing friends, their messages, and connecting to them.
std::vector<PageEntry> listFriendsPages();
// Of the skeleton whose files begin so.
std::shared_ptr<Page> createAnimationsPage(const std::string& path);
