#pragma once

#include "assets/AssetsLoader.h"

class AbstractAssetsBundle;
class AssetsRecord;
class Texture;
class TextureAtlas;
struct Sound;

// A field of a record. It is filled when its bundle has loaded, and none while it is not.
class AssetField {
public:
    AssetField(const AssetField&) = delete;
    AssetField& operator=(const AssetField&) = delete;
    virtual ~AssetField() = default;

    const std::string& file() const { return _file; }

    virtual bool isEmpty() const = 0;
    virtual void fill(const AssetsLoader& loader) = 0;
    virtual void clear() = 0;

protected:
    // The file's name without folder and ending, or that of the picture in an atlas.
    AssetField(AssetsRecord& record, std::string_view name, std::string_view file);

private:
    std::string _file;
};

// Assets of one kind that code reads by the names of the record's fields. A field is one line, with the name of
// its file where that is another:
//
//     struct CommonSounds : AssetsRecord {
//         explicit CommonSounds(AbstractAssetsBundle& bundle)
//             : AssetsRecord(bundle, AssetsKind::FILES, "common/sounds/", {".mp3"}) {}
//
//         SOUND(alarmCountdown, "alarmCountdown_01");
//     };
class AssetsRecord {
public:
    // Each field has files of its own, with these endings, in the folder. Without a folder the fields are parts of
    // files that the bundle names itself.
    AssetsRecord(AbstractAssetsBundle& bundle, AssetsKind kind, std::string_view folder = {},
        std::initializer_list<std::string_view> endings = {});
    AssetsRecord(const AssetsRecord&) = delete;
    AssetsRecord& operator=(const AssetsRecord&) = delete;
    virtual ~AssetsRecord() = default;

    AssetsKind kind() const { return _kind; }
    const std::vector<std::pair<std::string, AssetField*>>& fields() const { return _fields; }

    virtual void fill(const AssetsLoader& loader);
    virtual void clear();

private:
    friend class AssetField;
    friend class AbstractAnimation;

    void add(std::string_view name, AssetField& field);

    AbstractAssetsBundle& _bundle;
    AssetsKind _kind;
    std::string _folder;
    std::vector<std::string> _endings;
    std::vector<std::pair<std::string, AssetField*>> _fields;
};

template <class Value>
class Asset : public AssetField {
public:
    Asset(AssetsRecord& record, std::string_view name) : Asset(record, name, name) {}
    Asset(AssetsRecord& record, std::string_view name, std::string_view file) : AssetField(record, name, file) {}

    const Value& get() const { return _value; }
    operator const Value&() const { return _value; }
    auto operator->() const { return _value.get(); }

    bool isEmpty() const override { return !_value; }
    void fill(const AssetsLoader& loader) override;
    void clear() override { _value = {}; }

private:
    Value _value;
};

#define ASSET(Value, name, ...)                                                                                      \
    Asset<Value> name { *this, #name __VA_OPT__(, ) __VA_ARGS__ }
#define TEXTURE(name, ...) ASSET(std::shared_ptr<Texture>, name __VA_OPT__(, ) __VA_ARGS__)
#define ATLAS(name, ...) ASSET(std::shared_ptr<TextureAtlas>, name __VA_OPT__(, ) __VA_ARGS__)
#define SOUND(name, ...) ASSET(std::shared_ptr<const Sound>, name __VA_OPT__(, ) __VA_ARGS__)
#define DATA(name, ...) ASSET(JsonTree, name __VA_OPT__(, ) __VA_ARGS__)
