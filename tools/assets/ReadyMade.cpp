/*
 * Cuts the pictures that the art names out of a large JSON set into a small XML file, and renders
 * single pictures from such a file. cutReadyMade() gathers the names, returns early if the cut has
 * them all, and otherwise writes an svg element for each, with the name as its id. ReadyMade finds
 * pictures by that id, so the cut has to be written first.
 */
#include "ReadyMade.h"

#include "Commands.h"
#include "Files.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>
#include <pugixml.hpp>
#include <regex>
#include <sstream>
#include <stdexcept>

namespace {

// Where each named picture is named first.
std::map<std::string, std::string> namedPictures(const std::filesystem::path& art) {
    // A name has only small letters, digits and hyphens, so cutReadyMade() can put it into XML
    // without escaping.
    static const std::regex mention(R"((?:data-name="|\bpicture=)([a-z0-9-]+))");
    std::map<std::string, std::string> places;
    std::filesystem::recursive_directory_iterator entries(art);
    for (const std::filesystem::directory_entry& entry : entries) {
        if (entry.path().filename() == "node_modules") {
            // Keeps the walk out of the installed packages, where the large set itself lies.
            entries.disable_recursion_pending();
        }
        if (entry.path().extension() != ".svg" && entry.path().extension() != ".txt") {
            continue;
        }
        std::istringstream lines(files::read(entry.path()));
        int number = 0;
        for (std::string line; std::getline(lines, line);) {
            ++number;
            for (std::sregex_iterator found(line.begin(), line.end(), mention), end; found != end; ++found) {
                places.emplace((*found)[1], entry.path().string() + ":" + std::to_string(number));
            }
        }
    }
    return places;
}

// Whether the cut holds all these pictures already, from the version of the set that the lock file pins.
bool isComplete(
    const std::string& cut, const std::map<std::string, std::string>& names, const std::filesystem::path& lockFile) {
    // A cut older than the lock file may come from another version of the set. Pictures that are
    // no longer named don't make it incomplete.
    if (!std::filesystem::exists(cut) ||
        std::filesystem::last_write_time(cut) < std::filesystem::last_write_time(lockFile)) {
        return false;
    }
    pugi::xml_document document;
    // If loading fails, the document is empty and no name is found in it.
    document.load_file(cut.c_str());
    return std::ranges::all_of(names, [&document](const auto& name) {
        return document.document_element().find_child_by_attribute("id", name.first.c_str());
    });
}

} // namespace

ReadyMade::ReadyMade(const std::string& path) : _pictures(std::make_unique<pugi::xml_document>()) {
    const std::string text = files::read(path);
    _pictures->load_buffer(text.data(), text.size());
}

// Defined here because unique_ptr can only delete an xml_document whose full type is known.
ReadyMade::~ReadyMade() = default;

// Renders twice: first to find the visible part, then that part alone at the largest scale that
// fits both sides. A visible box of 224 × 240 probe pixels is 28 × 30 units; for a size of 64 × 64
// the scale is min(2.29, 2.13), so the result is about 60 × 64.
Bitmap ReadyMade::render(const std::string& name, double width, double height) const {
    const pugi::xml_node picture = _pictures->document_element().find_child_by_attribute("id", name.c_str());
    std::ostringstream text;
    picture.print(text, "", pugi::format_raw);
    const Svg svg(text.str(), name);

    constexpr double PROBE = 8; // pixels a unit, to find the rim
    const Box box = svg.render(PROBE, "", 1).visibleBox();
    const Region seen{box.x / PROBE, box.y / PROBE, box.width / PROBE, box.height / PROBE};
    return svg.render(seen, std::min(width / seen.width, height / seen.height), "", 1);
}

void cutReadyMade(const TableLine& line) {
    const std::filesystem::path art = line.words[0];
    const std::map<std::string, std::string> names = namedPictures(art);
    if (isComplete(line.words[1], names, art / "package-lock.json")) {
        return;
    }
    const nlohmann::json set =
        nlohmann::json::parse(files::read(art / "node_modules/@iconify-json/fluent-emoji/icons.json"));
    std::string pictures = "<pictures>\n";
    // The map is sorted, so the same names and set give the same text, whatever order the
    // directories were walked in.
    for (const auto& [name, place] : names) {
        const auto icon = set["icons"].find(name);
        if (icon == set["icons"].end()) {
            throw std::runtime_error(place + ": the vector set has no picture \"" + name + "\"");
        }
        pictures += "<svg xmlns=\"http://www.w3.org/2000/svg\" id=\"" + name + "\" viewBox=\"0 0 32 32\">" +
                    icon->at("body").get<std::string>() + "</svg>\n";
    }
    files::write(line.words[1], pictures + "</pictures>\n");
}
