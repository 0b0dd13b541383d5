/*
 * Queued files are read and decoded on worker threads, and the results come back to the event
 * loop, where a shared queue finishes them in small portions. Each file passes from loadFile
 * through decodeFile to finishFile, which stores the asset under its name and counts the file as
 * done. Atlas, skeleton and font texts wait until the last file is through, because they need
 * pictures that may arrive later than they do. The callbacks hang on the Lifetime in _loading, so
 * ending that object cancels what is under way.
 */
#include "display/AssetManager.h"

#include "display/Bitmap.h"
#include "display/BitmapFont.h"
#include "display/BitmapFonts.h"
#include "display/Texture.h"
#include "display/TextureAtlas.h"
#include "runtime/Error.h"
#include "runtime/EventLoop.h"
#include "runtime/Files.h"
#include "runtime/Single.h"
#include "runtime/Sound.h"
#include "runtime/UncaughtErrors.h"
#include "runtime/Worker.h"
#include "skeleton/Skeleton.h"

#include <algorithm>
#include <cstdio>
#include <deque>
#include <filesystem>
#include <optional>
#include <pugixml.hpp>

namespace {

// What all managers share: threads that decode, and the rest of the work, of which each turn gets a little, so that
// animations keep moving.
class Decoding : public Disposable {
public:
    Worker& worker() { return _worker; }

    // Jobs run in the order they came. loadPicture relies on this: its texture is stored only
    // after all strips have been written.
    void finishLater(Callback<> finish) {
        _unfinished.push_back(std::move(finish));
        proceed();
    }

private:
    static constexpr double TIME_PER_TURN = 10; // ms, of the 16 that a frame lasts: little else happens meanwhile
    static constexpr int THREADS = 4;

    // The flag keeps one turn posted at a time, however many jobs are added meanwhile.
    void proceed() {
        if (!std::exchange(_proceeding, true)) {
            _loop.post(Callback<>::to<&Decoding::finishSome>(this));
        }
    }

    // The flag is cleared first, so that a job that adds another one can post the next turn
    // itself. Time is checked only between jobs: one that starts after 9 ms still runs to its end,
    // so a single job should stay small.
    void finishSome() {
        _proceeding = false;
        const double start = _loop.time().monotonicTime();
        while (!_unfinished.empty() && _loop.time().monotonicTime() - start < TIME_PER_TURN) {
            // Taken out of the queue before it runs, since the job may append to the same queue.
            const auto finish = std::move(_unfinished.front());
            _unfinished.pop_front();
            guarded(finish);
        }
        if (!_unfinished.empty()) {
            proceed();
        }
    }

    EventLoop& _loop = single<EventLoop>();
    std::deque<Callback<>> _unfinished;
    bool _proceeding = false;
    Worker _worker{_loop, THREADS};
};

// Only exceptions derived from std::exception are held back here, and debug builds print them.
template <class Keep>
void keepUnlessBroken([[maybe_unused]] const std::string& file, const Keep& keep) {
    try {
        keep();
    } catch ([[maybe_unused]] const std::exception& error) {
#ifndef NDEBUG
        std::fprintf(stderr, "Left out %s: %s\n", file.c_str(), error.what());
#endif
    }
}

// What holds no XML of ours is broken: a web page may have come in its place.
std::optional<std::string> readXml(const std::string& bytes) {
    // Parsed on the worker only as a check. The text itself is handed on and parsed again when the
    // atlas, skeleton or font is built.
    pugi::xml_document document;
    const bool isWhole = document.load_buffer(bytes.data(), bytes.size());
    const bool isOurs = document.child("atlas") || document.child("font") || document.child("skeleton");
    return isWhole && isOurs ? std::optional(bytes) : std::nullopt;
}

// A missing name gives a default value: a null pointer for shared pointers, an empty string for
// texts.
template <class Assets>
typename Assets::mapped_type find(const Assets& assets, std::string_view name) {
    const auto found = assets.find(name);
    return found == assets.end() ? typename Assets::mapped_type() : found->second;
}

} // namespace

// The counters must be set before the first file starts, as the progress is worked out from them.
// A new Lifetime also ends the one of an earlier load.
void AssetManager::load(Callback<double> progress) {
    _progress = std::move(progress);
    _loading = std::make_unique<Lifetime>();
    _fileCount = _filesLeft = _queue.size();
    if (_queue.empty()) {
        // Without files file_doneHandler never runs, so the 1 has to be sent from here. It is
        // posted, so that the caller gets it after load has returned, as with real files.
        single<EventLoop>().post(Callback<>(*_loading, [this] { _progress(1); }));
    }
    for (const QueuedFile& file : std::exchange(_queue, {})) {
        loadFile(file);
    }
}

// A picture of its own wins over one in an atlas. Atlases are searched in the order of their
// names, and the first that has the name wins.
std::shared_ptr<Texture> AssetManager::texture(std::string_view name) const {
    if (const auto texture = find(_textures, name)) {
        return texture;
    }
    for (const auto& [atlasName, atlas] : _atlases) {
        if (const auto texture = atlas->texture(name)) {
            return texture;
        }
    }
    return nullptr;
}

std::shared_ptr<TextureAtlas> AssetManager::atlas(std::string_view name) const { return find(_atlases, name); }

std::shared_ptr<const Skeleton> AssetManager::skeleton(std::string_view name) const { return find(_skeletons, name); }

std::shared_ptr<const Sound> AssetManager::sound(std::string_view name) const { return find(_sounds, name); }

JsonTree AssetManager::json(std::string_view name) const { return find(_jsons, name); }

// Loading ends first, so that nothing late is put into the emptied maps. Textures are released by
// hand because other holders may keep the objects alive.
void AssetManager::clear() {
    _loading.reset();
    _queue.clear();
    for (const auto& [name, texture] : _textures) {
        texture->release();
    }
    for (const auto& [name, font] : _fonts) {
        // Another font may have taken the name since, for instance from a second manager; that one
        // has to stay.
        if (single<BitmapFonts>().find(name) == font) {
            single<BitmapFonts>().remove(name);
        }
    }
    _textures.clear();
    _xmlFiles.clear();
    _fontFiles.clear();
    _atlases.clear();
    _fonts.clear();
    _skeletons.clear();
    _sounds.clear();
    _jsons.clear();
}

// "img/coins.png" becomes "coins". An override has to give a picture and its xml or fnt file the
// same name, or useXmlFiles can't pair them.
std::string AssetManager::nameOf(const std::string& path) const { return std::filesystem::path(path).stem(); }

void AssetManager::loadFile(const QueuedFile& file) {
    const std::string name = nameOf(file.path);
    const std::string extension = std::filesystem::path(file.path).extension();
    if (extension == ".png" || extension == ".jpg") {
        loadPicture(file, name);
    } else if (extension == ".mp3") {
        const auto decode = [](const std::string& bytes) { return decodeSound(bytes); };
        loadFile(file, decode, [=, this](const std::shared_ptr<const Sound>& sound) { _sounds[name] = sound; });
    } else if (extension == ".json") {
        const auto parse = [](const std::string& bytes) { return parseJson(bytes); };
        loadFile(file, parse, [=, this](const JsonTree& json) { _jsons[name] = json; });
    } else if (extension == ".fnt") {
        loadFile(file, readXml, [=, this](const std::optional<std::string>& xml) { _fontFiles[name] = *xml; });
    } else {
        loadFile(file, readXml, [=, this](const std::optional<std::string>& xml) { _xmlFiles[name] = *xml; });
    }
}

// A large one takes longer than a frame to hand to the graphics processor, so it goes there in strips.
void AssetManager::loadPicture(const QueuedFile& file, const std::string& name) {
    using Picture = std::shared_ptr<const Bitmap>;
    // The bitmap is shared, so that every strip's job can hold it without copying the pixels.
    const auto decode = [](const std::string& bytes) {
        auto bitmap = Bitmap::decode(bytes);
        return bitmap ? std::make_shared<const Bitmap>(std::move(*bitmap)) : Picture();
    };
    const auto upload = [=, this](const Picture& picture) {
        constexpr int PIXELS_AT_ONCE = 512 * 512;
        std::shared_ptr<Texture> texture;
        if (picture) {
            texture = std::make_shared<Texture>(picture->width, picture->height, _scaleFactor);
            // A picture 2048 pixels wide goes up in strips of 128 rows; with a height of 300 these
            // are 128, 128 and 44 rows. Bitmap::decode lets no width of 0 through, so the division
            // holds.
            const int rows = std::max(1, PIXELS_AT_ONCE / picture->width);
            for (int first = 0; first < picture->height; first += rows) {
                const int count = std::min(rows, picture->height - first);
                single<Decoding>().finishLater(
                    Callback<>(*_loading, [=] { texture->writeRows(*picture, first, count); }));
            }
        }
        // Queued behind the strips. Without a picture the texture is null, which finishFile treats
        // as a broken file.
        finishFile(file.path, texture, [=, this](const std::shared_ptr<Texture>& whole) { _textures[name] = whole; });
    };
    decodeFile(file, decode, [=, this](const Picture& picture) {
        single<Decoding>().finishLater(Callback<>(*_loading, [=] { upload(picture); }));
    });
}

template <class Decode, class Keep>
void AssetManager::loadFile(const QueuedFile& file, Decode decode, Keep keep) {
    decodeFile(file, decode, [=, this](const auto& asset) { finishFile(file.path, asset, keep); });
}

template <class Decode, class Done>
void AssetManager::decodeFile(const QueuedFile& file, Decode decode, Done done) {
    using Asset = std::invoke_result_t<Decode, const std::string&>;
    Files& files = single<Files>();
    // Runs on a worker and captures no manager, which may be gone by then. The location is worked
    // out beforehand, on the calling thread.
    const auto read = [&files, decode, wanted = _loading->watch(), location = files.location(file.path)]() -> Asset {
        try {
            // When loading was stopped in the meantime, the disk is spared. No bytes count as a
            // missing file.
            const FileContent content = wanted.expired() ? FileContent() : files.read(location);
            return content.bytes.empty() ? Asset() : decode(content.bytes);
        } catch (const std::exception&) { // a broken picture may ask for more memory than there is
            return {};
        }
    };
    const auto use = [=, this](const Asset& asset) {
        if (asset || file.otherwise.empty()) {
            done(asset);
        } else {
            onStandIn();
            decodeFile({.path = file.otherwise, .otherwise = {}}, decode, done);
        }
    };
    single<Decoding>().worker().run(read, Callback<Asset>(*_loading, use));
}

template <class Asset, class Keep>
void AssetManager::finishFile(const std::string& path, Asset asset, Keep keep) {
    single<Decoding>().finishLater(Callback<>(*_loading, [=, this] {
        keepUnlessBroken(path, [&] {
            // Thrown so that a missing asset is reported in the same way as one that keep fails
            // on.
            if (!asset) {
                throw Error("missing or broken");
            }
            keep(asset);
        });
        // Outside the guard, so that broken files count too; otherwise the progress would never
        // reach 1.
        file_doneHandler();
    }));
}

// With four files the progress goes 0.25, 0.5, 0.75, 1. The XML is used before the last call, so
// whoever hears the 1 finds atlases, skeletons and fonts ready.
void AssetManager::file_doneHandler() {
    if (--_filesLeft == 0) {
        useXmlFiles();
    }
    _progress(1 - static_cast<double>(_filesLeft) / static_cast<double>(_fileCount));
}

void AssetManager::useXmlFiles() {
    for (const auto& [name, xml] : std::exchange(_xmlFiles, {})) {
        keepUnlessBroken(name, [&] {
            if (const auto picture = find(_textures, name)) {
                // The right side is evaluated before the map makes its entry, so a constructor
                // that throws leaves no null atlas for texture() to stumble over.
                _atlases[name] = std::make_shared<TextureAtlas>(picture, xml);
            } else {
                _skeletons[name] = std::make_shared<Skeleton>(xml);
            }
        });
    }
    for (const auto& [name, xml] : std::exchange(_fontFiles, {})) {
        keepUnlessBroken(name, [&] {
            // A font without its picture is passed over without a message.
            if (const auto picture = find(_textures, name)) {
                _fonts[name] = std::make_shared<BitmapFont>(picture, xml);
                single<BitmapFonts>().add(name, _fonts[name]);
            }
        });
    }
}
