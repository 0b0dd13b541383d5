#pragma once

#include "assets/AbstractAssetsBundle.h"
#include "assets/strings/CommonStrings.h"
#include "assets/strings/GameStrings.h"

// All texts of the game, in the player's language when there is a file for it, else in English.
class StringsAssetsBundle : public AbstractAssetsBundle, public StringsNode {
public:
    StringsAssetsBundle();

    NODE(CommonStrings, common);
    NODE(GameStrings, game);

    // Two letters, such as "de". It holds from the next load on.
    void setLanguageKey(const std::string& languageKey);

    // In capitals, as the player's language writes them.
    std::string upperCase(const std::string& text) const;

protected:
    void onLoaded(AssetsKind kind, const AssetsLoader& loader) override;

private:
    void applyTranslation(const JsonView& dictionary);
    void applyText(const std::string& key, std::string text);

    std::string _languageKey;
};
