/*
 * Reads both switches from the key-value store at construction and is ready at once. Either setter
 * changes its field and then writes and flushes both.
 */
#include "model/settings/SettingsModel.h"

#include "runtime/KeyValueStore.h"
#include "util/ErrorFactory.h"
#include "util/LocalStorage.h"

#include <nlohmann/json.hpp>

namespace {

const std::string PLAY_MUSIC = "playMusic";
const std::string PLAY_SOUNDS = "playSound"; // singular, in the store

KeyValueStore& store() { return KeyValueStore::open(LocalStorage::STORE_NAME); }

bool stored(const std::string& key) {
    // A key that was never stored counts as on, so a first start has music and sounds; a stored
    // false gives false.
    const JsonTree value = store().get(key);
    return !value || JsonView(value).truthy();
}

} // namespace

SettingsModel::SettingsModel() : _playMusic(stored(PLAY_MUSIC)), _playSounds(stored(PLAY_SOUNDS)) { setReady(); }

void SettingsModel::setPlayMusic(bool playMusic) {
    _playMusic = playMusic;
    saveToLocalStorage();
}

void SettingsModel::setPlaySounds(bool playSounds) {
    _playSounds = playSounds;
    saveToLocalStorage();
}

void SettingsModel::saveToLocalStorage() {
    store().set(PLAY_MUSIC, std::make_shared<Json>(_playMusic));
    store().set(PLAY_SOUNDS, std::make_shared<Json>(_playSounds));
    // The new choice holds in memory even when it can't be written; the failure is only reported.
    if (const FileResult result = store().flush(); !result) {
        ErrorFactory::reportError(this, "Can't save settings!", result.error);
    }
}
