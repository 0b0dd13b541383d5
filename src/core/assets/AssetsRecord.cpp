/*
 * Connects the fields of a record to the files of its bundle. While being constructed, each field
 * adds itself to its record, which adds the matching references to the bundle. After loading, the
 * bundle has the record fill its fields from the loader by file name.
 */
#include "assets/AssetsRecord.h"

#include "assets/AbstractAssetsBundle.h"
#include "assets/UpdatedAssets.h"
#include "runtime/Single.h"
#include "util/ErrorFactory.h"

AssetField::AssetField(AssetsRecord& record, std::string_view name, std::string_view file) : _file(file) {
    // The field is still under construction here, so add() may use no more of it than file(),
    // which is already set.
    record.add(name, *this);
}

AssetsRecord::AssetsRecord(AbstractAssetsBundle& bundle, AssetsKind kind, std::string_view folder,
    std::initializer_list<std::string_view> endings)
    : _bundle(bundle), _kind(kind), _folder(folder), _endings(endings.begin(), endings.end()) {
    // The bundle keeps this address, which is why records cannot be copied.
    bundle.addRecord(*this);
}

void AssetsRecord::fill(const AssetsLoader& loader) {
    for (const auto& [name, field] : _fields) {
        field->fill(loader);
        if (!field->isEmpty()) {
            continue;
        }
        // With an update in use, a missing asset stops the filling with an error. Otherwise it is
        // only reported, and the remaining fields are still filled.
        if (single<UpdatedAssets>().assetsVersion()) { // the packaged files lack nothing
            ErrorFactory::throwError("AssetsRecord", "The update has nothing for", name);
        }
        ErrorFactory::reportError("AssetsRecord", "Nothing is packaged for", name, _folder + field->file());
    }
}

void AssetsRecord::clear() {
    for (const auto& [name, field] : _fields) {
        field->clear();
    }
}

void AssetsRecord::add(std::string_view name, AssetField& field) {
    _fields.emplace_back(name, &field);
    for (const std::string& ending : _endings) {
        // Folder "common/sounds/", file "alarmCountdown_01" and ending ".mp3" give
        // "common/sounds/alarmCountdown_01.mp3". A record without endings adds nothing.
        _bundle.addReference(_kind, _folder + field.file() + ending);
    }
}

// Each type of value is looked up by its own method of the loader. When that finds nothing, the
// field stays empty and fill() of the record takes note.
template <>
void Asset<std::shared_ptr<Texture>>::fill(const AssetsLoader& loader) {
    _value = loader.texture(file());
}

template <>
void Asset<std::shared_ptr<TextureAtlas>>::fill(const AssetsLoader& loader) {
    _value = loader.atlas(file());
}

template <>
void Asset<std::shared_ptr<const Sound>>::fill(const AssetsLoader& loader) {
    _value = loader.sound(file());
}

template <>
void Asset<JsonTree>::fill(const AssetsLoader& loader) {
    _value = loader.json(file());
}
