/*
 * Keeps a drawing as an XML tree and renders it by writing a changed copy of that tree to text,
 * which librsvg reads and cairo draws. Changes made through document() or addDefinitions therefore
 * show in the next rendering, while rendering itself leaves the tree alone. Failures of either
 * parser become exceptions that name the drawing.
 */
#include "Svg.h"

#include "Files.h"

#include <cairo.h>
#include <cmath>
#include <librsvg/rsvg.h>
#include <pugixml.hpp>
#include <set>
#include <sstream>
#include <stdexcept>

namespace {

// The message is copied before the error that owns it is freed.
void check(GError* error, const std::string& name) {
    if (error) {
        const std::string message = name + ": " + error->message;
        g_error_free(error);
        throw std::runtime_error(message);
    }
}

} // namespace

Svg Svg::load(const std::string& path) { return {files::read(path), path}; }

Svg::Svg(const std::string& text, std::string name)
    : _name(std::move(name)), _document(std::make_unique<pugi::xml_document>()) {
    // Text of blanks alone is kept, since it can be a visible gap between two pieces of text.
    const pugi::xml_parse_result result =
        _document->load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_ws_pcdata);
    if (!result) {
        throw std::runtime_error(files::placeOf(_name, text, result.offset) + ": " + result.description());
    }
}

// Defined here because the header only declares xml_document, and unique_ptr needs the whole type
// to delete it.
Svg::Svg(Svg&&) = default;
Svg::~Svg() = default;

void Svg::addDefinitions(const Svg& other) {
    pugi::xml_node root = _document->document_element();
    // Gathered before anything is copied. An element without an id is copied too, unless the
    // drawing has an empty id.
    std::set<std::string> own;
    for (const pugi::xpath_node& id : root.select_nodes("//@id")) {
        own.insert(id.attribute().value());
    }
    pugi::xml_node definitions = root.prepend_child("defs");
    for (const pugi::xml_node element : other._document->document_element().child("defs")) {
        if (!own.count(element.attribute("id").value())) {
            definitions.append_copy(element);
        }
    }
}

Region Svg::region() const {
    Region region;
    std::istringstream box(_document->document_element().attribute("viewBox").value());
    // The four numbers must stand apart by blanks. An absent attribute reads as empty text and
    // fails here as well.
    if (!(box >> region.x >> region.y >> region.width >> region.height)) {
        throw std::runtime_error(_name + ": the svg element has no viewBox");
    }
    return region;
}

Bitmap Svg::render(double pixelsPerUnit, const std::string& id, int finer) const {
    return render(region(), pixelsPerUnit, id, finer);
}

Bitmap Svg::render(const Region& region, double pixelsPerUnit, const std::string& id, int finer) const {
    // The small subtraction swallows rounding errors: 100 units at 1.1 come to 110.00000000000001
    // and would otherwise make 111 pixels. A real fraction still rounds up: 10.25 units at 2 give
    // 21 pixels, and the view below becomes 10.5 units wide.
    const int width = static_cast<int>(std::ceil(region.width * pixelsPerUnit - 1e-6));
    const int height = static_cast<int>(std::ceil(region.height * pixelsPerUnit - 1e-6));

    // The view is exactly what the pixels cover, so that nothing is stretched or cut off by the svg element.
    pugi::xml_document view;
    view.reset(*_document);
    std::ostringstream box;
    box << region.x << ' ' << region.y << ' ' << width / pixelsPerUnit << ' ' << height / pixelsPerUnit;
    pugi::xml_node root = view.document_element();
    // Without a size of its own the drawing fills the viewport given below.
    root.remove_attribute("width");
    root.remove_attribute("height");
    root.remove_attribute("viewBox");
    root.append_attribute("viewBox") = box.str().c_str();
    std::ostringstream text;
    view.save(text, "", pugi::format_raw);

    GError* error = nullptr;
    const std::string data = text.str();
    const std::unique_ptr<RsvgHandle, void (*)(void*)> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(data.data()), data.size(), &error), g_object_unref);
    check(error, _name);

    // The same view is spread over `finer` times the pixels each way; reduced() brings it back to
    // width by height.
    Bitmap picture(width * finer, height * finer);
    const auto surface = picture.surface();
    const std::unique_ptr<cairo_t, void (*)(cairo_t*)> context(cairo_create(surface.get()), cairo_destroy);
    const RsvgRectangle viewport{0, 0, double(picture.width()), double(picture.height())};
    if (id.empty()) {
        rsvg_handle_render_document(handle.get(), context.get(), &viewport, &error);
    } else {
        rsvg_handle_render_layer(handle.get(), context.get(), ("#" + id).c_str(), &viewport, &error);
    }
    check(error, id.empty() ? _name : _name + ", element " + id);
    // Cairo must finish its drawing before the pixels are read directly.
    cairo_surface_flush(surface.get());
    return finer > 1 ? picture.reduced(finer) : std::move(picture);
}
