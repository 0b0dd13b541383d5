#pragma once

#include "assets/AssetsRecord.h"
#include "assets/ILoader.h"

#include <array>

// A named group of files that is loaded and unloaded as a whole. Its records say which files there are and under
// which names code reads them. load() always starts afresh.
class AbstractAssetsBundle : public ILoader {
public:
    // The size in bytes is the bundle's share in a common progress, no more.
    explicit AbstractAssetsBundle(std::string_view name = {}, double dataSize = 0)
        : _name(name), _dataSize(dataSize) {}

    const std::string& name() const { return _name; }
    std::string toString() const;

    bool isLoadingComplete() const override { return _isLoadingComplete; }
    bool isLoadingInProgress() const override { return _isLoadingInProgress; }
    double dataSize() const override { return _dataSize; }
    double loadedRatio() const override;

    void load() override;
    void unload() override;

    // A file of the bundle, for a record or without one.
    void addReference(AssetsKind kind, std::string reference);
    void addRecord(AssetsRecord& record) { part(record.kind()).records.push_back(&record); }

    std::vector<std::string> references() const;
    std::vector<const AssetsRecord*> records() const;

protected:
    void clearReferences(AssetsKind kind) { part(kind).references.clear(); }

    // The files of this kind are there, and their records are filled.
    virtual void onLoaded(AssetsKind, const AssetsLoader&) {}

private:
    struct Part {
        std::vector<std::string> references;
        std::vector<AssetsRecord*> records;
        std::unique_ptr<AssetsLoader> loader; // made for the first load, and kept
        double ratio = 0;
        bool complete = false; // not when an error has come up with what was loaded
    };

    Part& part(AssetsKind kind) { return _parts[static_cast<std::size_t>(kind)]; }
    void loader_progressHandler(AssetsKind kind, double ratio);
    void complete();

    std::string _name;
    double _dataSize;
    std::array<Part, 3> _parts;
    bool _isLoadingComplete = false;
    bool _isLoadingInProgress = false;
    double _loadStartTime = 0;
};
