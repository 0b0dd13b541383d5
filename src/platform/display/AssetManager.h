#pragma once

#include "runtime/Callback.h"
#include "runtime/Disposable.h"
#include "runtime/JsonView.h"

#include <map>

class BitmapFont;
class Skeleton;
class Texture;
class TextureAtlas;
struct Sound;

// Loads files in the background and keeps what they hold, under their names: the file's name without folders and
// extension.
//
//     png, jpg    a texture
//     xml         the atlas of the picture of the same name; without one, a skeleton
//     fnt         the font of the picture of the same name, for all texts under its name
//     mp3         a sound
//     json        a data tree
//
// A file that is missing or broken is left out.
class AssetManager : public Disposable {
public:
    // Pixels for each stage unit.
    explicit AssetManager(double scaleFactor = 1) : _scaleFactor(scaleFactor) {}
    ~AssetManager() override { dispose(); }

    // The second file stands in for the first one when that is missing or broken.
    void queue(const std::string& path, const std::string& otherwise = {}) { _queue.push_back({path, otherwise}); }

    // Loads what is queued. The progress grows; 1 comes once, as the last.
    void load(Callback<double> progress);

    // None for what is not there. Pictures in atlases are textures too.
    std::shared_ptr<Texture> texture(std::string_view name) const;
    std::shared_ptr<TextureAtlas> atlas(std::string_view name) const;
    std::shared_ptr<const Skeleton> skeleton(std::string_view name) const;
    std::shared_ptr<const Sound> sound(std::string_view name) const;
    JsonTree json(std::string_view name) const;

    // Frees it all and stops loading. Textures that are still held draw nothing; other things live on with their
    // holders.
    void clear();

protected:
    virtual std::string nameOf(const std::string& path) const;
    virtual void onStandIn() {} // a file was missing or broken, and the other one is loaded

    void onDispose() override { clear(); }

private:
    template <class Asset>
    using Assets = std::map<std::string, Asset, std::less<>>;

    struct QueuedFile {
        std::string path;
        std::string otherwise;
    };

    void loadFile(const QueuedFile& file);
    void loadPicture(const QueuedFile& file, const std::string& name);
    template <class Decode, class Keep>
    void loadFile(const QueuedFile& file, Decode decode, Keep keep);
    // The two halves of it: on a worker, and then in a turn that has time.
    template <class Decode, class Done>
    void decodeFile(const QueuedFile& file, Decode decode, Done done);
    template <class Asset, class Keep>
    void finishFile(const std::string& path, Asset asset, Keep keep);
    void file_doneHandler();
    void useXmlFiles();

    double _scaleFactor;
    std::vector<QueuedFile> _queue;
    Callback<double> _progress;
    std::size_t _fileCount = 0;
    std::size_t _filesLeft = 0;
    std::unique_ptr<Lifetime> _loading;

    Assets<std::shared_ptr<Texture>> _textures;
    Assets<std::string> _xmlFiles; // until the pictures are there that they may tell of
    Assets<std::string> _fontFiles;
    Assets<std::shared_ptr<TextureAtlas>> _atlases;
    Assets<std::shared_ptr<BitmapFont>> _fonts;
    Assets<std::shared_ptr<const Skeleton>> _skeletons;
    Assets<std::shared_ptr<const Sound>> _sounds;
    Assets<JsonTree> _jsons;
};
