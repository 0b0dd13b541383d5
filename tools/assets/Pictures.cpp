#include "AtlasPacker.h"
#include "Commands.h"
#include "ReadyMade.h"
#include "Svg.h"

#include <cairo.h>
#include <cmath>
#include <filesystem>
#include <glib.h>
#include <pugixml.hpp>
#include <stdexcept>

namespace {

// Pictures of the set "768" have half a pixel for each stage unit.
constexpr double PIXELS_PER_UNIT = 0.5;
// Ready-made pictures have hard edges in them, which only look smooth when they are drawn larger and shrunk.
constexpr int FINER = 4;
constexpr double OUTLINE = 5;

// A contour round the picture, which grows by `radius` on every side.
Bitmap outlined(Bitmap picture, double radius, const std::string& color) {
    const int rim = static_cast<int>(std::ceil(radius));
    Bitmap result(picture.width() + 2 * rim, picture.height() + 2 * rim);
    const auto from = picture.surface();
    const auto to = result.surface();
    const std::unique_ptr<cairo_t, void (*)(cairo_t*)> context(cairo_create(to.get()), cairo_destroy);
    const unsigned rgb = std::stoul(color.substr(1), nullptr, 16);
    cairo_set_source_rgb(context.get(), (rgb >> 16) / 255.0, (rgb >> 8 & 0xFF) / 255.0, (rgb & 0xFF) / 255.0);
    constexpr int STEPS = 48;
    for (int i = 0; i < STEPS; ++i) {
        const double angle = 2 * M_PI * i / STEPS;
        cairo_mask_surface(context.get(), from.get(), rim + radius * std::cos(angle), rim + radius * std::sin(angle));
    }
    cairo_set_source_surface(context.get(), from.get(), rim, rim);
    cairo_paint(context.get());
    cairo_surface_flush(to.get());
    return result;
}

// Puts a ready-made picture into a place, a group that tells its box in attributes.
void fillPlace(pugi::xml_node place, const ReadyMade& readyMade, double density) {
    double width = place.attribute("data-width").as_double();
    double height = place.attribute("data-height").as_double();
    Bitmap picture = readyMade.render(place.attribute("data-name").value(), width * density, height * density);
    // All pictures that share an area weigh the same, whatever their form.
    if (const double side = place.attribute("data-area").as_double()) {
        const double excess = std::sqrt(double(picture.width()) * picture.height()) / (side * density);
        if (excess > 1) {
            picture = readyMade.render(
                place.attribute("data-name").value(), picture.width() / excess, picture.height() / excess);
        }
    }
    if (const pugi::xml_attribute color = place.attribute("data-outline")) {
        picture = outlined(std::move(picture), OUTLINE * density, color.value());
    }

    const double left = place.attribute("data-x").as_double() + (width - picture.width() / density) / 2;
    const double space = height - picture.height() / density;
    const bool atBottom = place.attribute("data-align").value() == std::string("bottom");
    const double top = place.attribute("data-y").as_double() + (atBottom ? space : space / 2);

    const std::string png = picture.toPng(0);
    const std::unique_ptr<gchar, void (*)(void*)> text(
        g_base64_encode(reinterpret_cast<const guchar*>(png.data()), png.size()), g_free);
    place.remove_children();
    pugi::xml_node image = place.append_child("image");
    image.append_attribute("x") = left;
    image.append_attribute("y") = top;
    image.append_attribute("width") = picture.width() / density;
    image.append_attribute("height") = picture.height() / density;
    image.append_attribute("href") = (std::string("data:image/png;base64,") + text.get()).c_str();
}

// The drawing as a line of a table asks: `class=` picks one of its variants, `picture=` fills its places.
Svg drawingOf(const std::string& path, const TableLine& line, double density) {
    static const ReadyMade readyMade("ready-made.xml");
    Svg svg = Svg::load(path);
    pugi::xml_node root = svg.document().document_element();
    if (const pugi::xml_attribute shared = root.attribute("data-shared")) {
        svg.addDefinitions(Svg::load(std::filesystem::path(path).replace_filename(shared.value())));
    }
    if (const std::string variant = line.option("class"); !variant.empty()) {
        root.attribute("class") = variant.c_str();
    }
    for (const pugi::xpath_node& place : root.select_nodes("//*[@data-name]")) {
        if (const std::string name = line.option("picture"); !name.empty()) {
            place.node().attribute("data-name") = name.c_str();
        }
        fillPlace(place.node(), readyMade, density);
    }
    return svg;
}

} // namespace

void makePicture(const TableLine& line) {
    const double density = line.number("density", PIXELS_PER_UNIT);
    // Drawn a little beyond its edges: there a blur would find nothing to take in, and fade.
    constexpr int RIM = 10;
    const Svg svg = drawingOf(line.words[0], line, density * FINER);
    const Region seen = svg.region();
    const double rim = RIM / density;
    const Bitmap picture =
        svg.render({seen.x - rim, seen.y - rim, seen.width + 2 * rim, seen.height + 2 * rim}, density, "", 1);
    picture.cut({RIM, RIM, picture.width() - 2 * RIM, picture.height() - 2 * RIM}).save(line.words[1]);
}

void makeAtlas(const TableLine& line) {
    const std::filesystem::path table = line.words[0];
    const double ownDensity = line.number("density");
    const double density = ownDensity > 0 ? ownDensity : PIXELS_PER_UNIT;
    AtlasPacker atlas;
    for (const TableLine& picture : readTable(table)) {
        try {
            for (const std::string& name : picture.words) {
                const std::string source = table.parent_path() / (picture.option("from", name) + ".svg");
                const Svg svg = drawingOf(source, picture, density * FINER);
                atlas.add(name, svg.render(density, "", FINER), svg.region().width * density,
                    svg.region().height * density);
            }
        } catch (const std::exception& error) {
            throw std::runtime_error(picture.where + ": " + error.what());
        }
    }
    atlas.save(line.words[1], line.words[2], ownDensity);
}
