/*
 * Moves JSON between text, files and trees through the shared Files. Each failure is reported
 * here, and the caller sees just a null tree or false; a missing file gives null as well, but
 * without a report.
 */
#include "util/JSONFileHelper.h"

#include "runtime/Files.h"
#include "runtime/Single.h"
#include "runtime/Text.h"
#include "util/ErrorFactory.h"

JsonTree JSONFileHelper::parseFile(const std::string& path) {
    const FileContent content = single<Files>().read(path);
    if (content.missing) {
        return nullptr;
    }
    // Starts as the reading error, so the report has a reason even when the content is unusable
    // and parseJson() is never reached.
    std::string error = content.error;
    const JsonTree tree = content ? parseJson(textOf(content.bytes), &error) : nullptr;
    if (!tree) {
        ErrorFactory::reportError("JSONFileHelper", "Failed to parse file!", single<Files>().location(path), error);
    }
    return tree;
}

bool JSONFileHelper::writeJSONFile(const Json& data, const std::string& path) {
    const FileResult result = single<Files>().write(path, writeJson(data));
    if (!result) {
        ErrorFactory::reportError(
            "JSONFileHelper", "Failed to write file!", single<Files>().location(path), result.error);
    }
    return static_cast<bool>(result);
}

JsonTree JSONFileHelper::saveParse(std::string_view text) {
    constexpr std::size_t SHOWN_LENGTH = 200;
    std::string error;
    const JsonTree tree = parseJson(text, &error);
    if (!tree) {
        // The text is cut for the log, since it may be of any length; parseFile() names the
        // location instead.
        ErrorFactory::reportError("JSONFileHelper", "Failed to parse JSON!", cutText(text, SHOWN_LENGTH), error);
    }
    return tree;
}
