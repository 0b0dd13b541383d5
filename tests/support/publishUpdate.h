/*
 * Writes an update into the storage folder that stands for the server: first the files, then the
 * list that names them, and last versions.json, which leads from the running version to that list.
 */
#pragma once

#include "runtime/Device.h"
#include "runtime/Files.h"
#include "runtime/Single.h"

#include <nlohmann/json.hpp>

struct PublishedFile {
    std::string path;
    std::string content;
    Json size = 0; // as it is told
};

// From now on the outer world's update server has this set for the running version.
inline void publishUpdate(const std::string& assetsVersion, const std::vector<PublishedFile>& files) {
    const std::string server = "app-storage:/outside/updates/";
    Json list = Json::array();
    for (const auto& [path, content, size] : files) {
        // Numbered by place in the list, so the first two files of version "7" are "7/0" and
        // "7/1", whatever their asset paths are.
        const std::string file = assetsVersion + "/" + std::to_string(list.size());
        list.push_back({{"assetPath", path}, {"downloadPath", file}, {"version", assetsVersion}, {"size", size}});
        single<Files>().write(server + file, content);
    }
    single<Files>().write(server + assetsVersion + ".json", writeJson({{"files", list}}));
    const Json info = {
        {"releaseNotes", "x"}, {"assetsVersion", assetsVersion}, {"assetsChangelist", assetsVersion + ".json"}};
    single<Files>().write(server + "versions.json", writeJson({{single<Device>().applicationVersion(), info}}));
}
