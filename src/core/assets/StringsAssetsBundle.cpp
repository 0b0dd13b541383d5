/*
 * Loads the message files and writes their texts into a tree of nodes whose root is the bundle
 * itself. setLanguageKey() picks the files for the next load, and onLoaded() then applies one
 * dictionary over another, so the last text for a key wins. Each dotted key is followed from the
 * root, node by node, to the text it names.
 */
#include "assets/StringsAssetsBundle.h"

#include "assets/UpdatedAssets.h"
#include "runtime/Single.h"
#include "runtime/Text.h"
#include "util/ErrorFactory.h"
#include "util/JSONFileHelper.h"
#include "util/TimeUtil.h"
#include "util/log/Log.h"
#include "util/replaceFirst.h"

namespace {

const std::string DEFAULT_LANGUAGE_KEY = "en";

std::string fileOf(const std::string& languageKey) { return "messages-" + languageKey; }

} // namespace

StringsAssetsBundle::StringsAssetsBundle() : AbstractAssetsBundle({}, 71059) { setLanguageKey(DEFAULT_LANGUAGE_KEY); }

void StringsAssetsBundle::setLanguageKey(const std::string& languageKey) {
    _languageKey = languageKey;
    // Without this the files of the former language would stay on the list. English is requested
    // as well, as the fallback when the chosen language has no file.
    clearReferences(AssetsKind::FILES);
    addReference(AssetsKind::FILES, "messages/" + fileOf(DEFAULT_LANGUAGE_KEY) + ".json");
    addReference(AssetsKind::FILES, "messages/" + fileOf(languageKey) + ".json");
}

std::string StringsAssetsBundle::upperCase(const std::string& text) const { return ::upperCase(text, _languageKey); }

void StringsAssetsBundle::onLoaded(AssetsKind, const AssetsLoader& loader) {
    if (single<UpdatedAssets>().assetsVersion()) { // its texts may be broken: the packaged ones lie below them
        // English comes first, so that the player's language overwrites it wherever both have a
        // key.
        for (const std::string& language : {DEFAULT_LANGUAGE_KEY, _languageKey}) {
            applyTranslation(JSONFileHelper::parseFile("assets/messages/" + fileOf(language) + ".json"));
        }
    }
    // English stands in for a whole missing file, not for single keys: a key that this dictionary
    // lacks keeps the text it had before.
    JsonTree dictionary = loader.json(fileOf(_languageKey));
    if (!dictionary) {
        dictionary = loader.json(fileOf(DEFAULT_LANGUAGE_KEY));
    }
    if (dictionary) {
        applyTranslation(dictionary);
    } else {
        ErrorFactory::reportError(this, "Can't apply translation, dictionary is missing!");
    }
    // Has to come after the texts are applied, since it passes on their current wording.
    TimeUtil::setLocalizedTimeLabels(
        common.timeDay, common.timeHour, common.timeMin, common.timeSec, common.timeDays, common.timeHours);
}

void StringsAssetsBundle::applyTranslation(const JsonView& dictionary) {
    for (const auto& [key, text] : dictionary.members()) {
        if (text.isText()) {
            applyText(key, text.text());
        }
    }
}

void StringsAssetsBundle::applyText(const std::string& key, std::string text) {
    StringsNode* parent = this;
    std::size_t begin = 0;
    // For "common.areas.3.name" the parent moves from the root to common, areas and area 3, and
    // "name" is left for the text. An unknown part makes the parent null and ends the walk.
    for (std::size_t dot = key.find('.'); parent && dot != std::string::npos; dot = key.find('.', begin)) {
        parent = parent->node(key.substr(begin, dot - begin));
        begin = dot + 1;
    }
    const std::string name = key.substr(begin);
    LocalizedText* const place = parent ? parent->text(name) : nullptr;
    if (!place) {
        if (parent && parent->node(name)) {
            Log::w(this, "Can't apply translation to " + key + " element is not String!");
        } else {
            Log::d(this, "Can't apply translation to " + key + " element not found!");
        }
        return;
    }
    replaceFirst(text, "\\n", "\n");
    replaceFirst(text, "<br>", "\n");
    replaceFirst(text, "  ", " ");
    place->set(std::move(text));
}
