/*
 * Turns a skeleton file into an atlas of its pictures and a copy of the XML that tells where each
 * picture turns. makeSkeleton parses and checks the source first, collects the picture names that
 * its elements use, cuts each one out of the drawing that lies beside it, and adds a picture
 * element with the pivot. Errors in the XML go through Source::fail, which needs the text as it
 * was read to turn an offset into a place. The outputs come last, so a failed check or a picture
 * not found leaves them unwritten.
 */
#include "AtlasPacker.h"
#include "Commands.h"
#include "Files.h"
#include "Svg.h"

#include <filesystem>
#include <map>
#include <pugixml.hpp>
#include <set>
#include <sstream>
#include <stdexcept>

namespace {

// The armatures of a set as art/motion/format.md tells, with the text that they were read from.
struct Source {
    explicit Source(const std::string& file);

    [[noreturn]] void fail(std::ptrdiff_t offset, const std::string& message) const;

    std::string path;
    std::string text;
    pugi::xml_document document;
};

Source::Source(const std::string& file) : path(file), text(files::read(file)) {
    // load_buffer parses a copy, so text stays as it was read and the offsets of nodes still point
    // into it.
    const pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
    if (!result) {
        fail(result.offset, result.description());
    }
}

void Source::fail(std::ptrdiff_t offset, const std::string& message) const {
    throw std::runtime_error(files::placeOf(path, text, offset) + ": " + message);
}

// A part moves with one that stands before it, a track moves a part of its armature, and time goes on.
void check(const Source& source) {
    for (const pugi::xml_node armature : source.document.document_element().children("armature")) {
        std::set<std::string> parts;
        // An empty or absent reference passes: such a part hangs on no other.
        const auto checkPart = [&](pugi::xml_node node, const char* reference) {
            const std::string name = node.attribute(reference).value();
            if (!name.empty() && !parts.count(name)) {
                source.fail(node.offset_debug(), "there is no part \"" + name + "\" before");
            }
        };
        for (const pugi::xml_node part : armature.children("part")) {
            checkPart(part, "parent");
            // Entered after its own parent is checked, so a part can't name itself. For the tracks
            // below, the set then holds the whole armature.
            parts.insert(part.attribute("name").value());
        }
        for (const pugi::xml_node animation : armature.children("animation")) {
            for (const pugi::xml_node track : animation.children("track")) {
                checkPart(track, "part");
                // Starting from 0 also refuses a negative first time. Two keys at the same time
                // pass.
                double time = 0;
                for (const pugi::xml_node key : track.children("key")) {
                    if (key.attribute("time").as_double() < time) {
                        source.fail(key.offset_debug(), "the key lies before the last one");
                    }
                    time = key.attribute("time").as_double();
                }
            }
        }
    }
}

// What can be seen of an element, with a transparent pixel all round: turned pictures get smooth edges by it.
struct Cutting {
    Bitmap picture;
    double x, y; // in units of the drawing
};

Cutting cutOut(const Svg& drawing, const std::string& id, double density) {
    constexpr double SEARCH_DENSITY = 0.5;
    const Region sheet = drawing.region();
    // A coarse, cheap search over the whole sheet, so that the fine rendering covers no more than
    // the element's surroundings.
    const Box rough = drawing.render(SEARCH_DENSITY, id, 1).visibleBox();
    if (rough.empty()) {
        throw std::runtime_error(drawing.name() + ": the picture \"" + id + "\" shows nothing");
    }
    // Two coarse pixels, 4 units, are added on each side for edges that the search missed. A box
    // from pixel 10, 20 wide, gives a region from sheet.x + 16, 48 units wide.
    const Region region{sheet.x + (rough.x - 2) / SEARCH_DENSITY, sheet.y + (rough.y - 2) / SEARCH_DENSITY,
        (rough.width + 4) / SEARCH_DENSITY, (rough.height + 4) / SEARCH_DENSITY};
    const Bitmap picture = drawing.render(region, density, id);
    Box box = picture.visibleBox();
    box = {box.x - 1, box.y - 1, box.width + 2, box.height + 2};
    // The corner goes back from pixels to units: a region from 16 with the box at pixel 3 and
    // density 2 gives 17.5.
    return {picture.cut(box), region.x + box.x / density, region.y + box.y / density};
}

} // namespace

void makeSkeleton(const TableLine& line) {
    Source source(line.words[0]);
    check(source);
    pugi::xml_node skeleton = source.document.document_element();
    const double density = skeleton.attribute("pixelsPerUnit").as_double(1);

    AtlasPacker atlas;
    // Sorted by name, so the order of pictures in both outputs doesn't hang on where they are
    // used. emplace keeps the first place met for a name.
    std::map<std::string, std::ptrdiff_t> pictures; // with a place that uses each
    for (const pugi::xpath_node& use : skeleton.select_nodes("//*[@picture != '']")) {
        pictures.emplace(use.node().attribute("picture").value(), use.node().offset_debug());
    }
    if (pictures.empty()) {
        // The atlas is saved in either case, so it gets a small stand-alone entry when no picture
        // is used.
        atlas.add("none", Bitmap(4, 4));
    } else {
        std::filesystem::path path = line.words[0];
        Svg drawing = Svg::load(path.replace_extension(".svg"));
        drawing.addDefinitions(Svg::load(path.replace_filename("shared.svg")));
        // Held fixed during the loop: new elements go in before the old first child and keep the
        // order of the map.
        pugi::xml_node before = skeleton.first_child();
        for (const auto& [name, place] : pictures) {
            // A group without data-pivot-x doesn't count as a picture, even if its id fits.
            const pugi::xml_node group =
                drawing.document().select_node(("//g[@data-pivot-x][@id='" + name + "']").c_str()).node();
            if (!group) {
                source.fail(place, "there is no picture \"" + name + '"');
            }
            Cutting cutting = cutOut(drawing, name, density);
            pugi::xml_node picture = skeleton.insert_child_before("picture", before);
            picture.append_attribute("name") = name.c_str();
            // The pivot is told from the corner of the cutting instead of the sheet: 40 in the
            // drawing becomes 22.5 when the cutting starts at 17.5.
            picture.append_attribute("pivotX") = group.attribute("data-pivot-x").as_double() - cutting.x;
            picture.append_attribute("pivotY") = group.attribute("data-pivot-y").as_double() - cutting.y;
            atlas.add(name, std::move(cutting.picture));
        }
    }

    atlas.save(line.words[1], line.words[2]);
    std::ostringstream text;
    source.document.save(text, "", pugi::format_indent);
    files::write(line.words[3], text.str());
}
