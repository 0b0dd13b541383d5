/*
 * Reads the application versions from a JSON object whose keys are the version numbers. An entry
 * with a bad key or a missing field is skipped with a warning, and the others are kept.
 */
#include "model/updates/ApplicationVersionInfo.h"

#include "model/updates/AssetVersionInfo.h"
#include "util/log/Log.h"

#include <nlohmann/json.hpp>

std::vector<ApplicationVersionInfo> readApplicationVersions(JsonView file, const std::string& baseUrl) {
    constexpr std::pair<const char*, const char*> REQUIRED[] = {{"releaseNotes", "Release notes are missing!"},
        {"assetsVersion", "Assets Version is missing!"}, {"assetsChangelist", "Changelist is missing!"}};
    std::vector<ApplicationVersionInfo> versions;
    for (const auto& [name, info] : file.members()) {
        const Version version = readVersion(name);
        std::string problem = version.isValid() ? "" : "Application version is not valid!";
        for (const auto& [key, missing] : REQUIRED) {
            // The first problem found is the one logged, so an invalid version hides missing
            // fields.
            if (problem.empty() && !info[key].present()) {
                problem = missing;
            }
        }
        if (!problem.empty()) {
            Log::w("ApplicationVersionInfo", problem, name);
            continue;
        }
        const Version assetsVersion = readVersion(info["assetsVersion"].text());
        // Only a warning: the entry is still added, so callers can meet an assets version that
        // isn't valid.
        if (!assetsVersion.isValid()) {
            Log::w("ApplicationVersionInfo", "Assets Version is not valid!", name);
        }
        // The two parts are joined as they are, so a slash between them must come from one of
        // them.
        versions.push_back(
            {version, info["deprecated"].isTrue(), assetsVersion, baseUrl + info["assetsChangelist"].text()});
    }
    return versions;
}
