/*
 * Packs pictures into one page and notes where each one lies. The highest pictures are placed
 * first, on pages that double in width until all fit and the page is no higher than wide; then the
 * pixels are copied, each picture with a border. Packing ends by sorting the entries by name,
 * which looking up a place relies on, so pack has to run after the last picture is added and
 * before place.
 */
#include "AtlasPacker.h"

#include "Files.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

namespace {

constexpr int LARGEST_PAGE = 2048;
// One pixel round every picture repeats its edge, so that smooth drawing never mixes in a neighbour.
constexpr int BORDER = 1;

// The picture must have at least one pixel, and one pixel of room on each side, which arrange
// leaves.
void pasteWithBorder(Bitmap& page, const Bitmap& picture, int left, int top) {
    page.paste(picture, left, top);
    for (int y = top; y < top + picture.height(); ++y) {
        page.row(y)[left - 1] = page.row(y)[left];
        page.row(y)[left + picture.width()] = page.row(y)[left + picture.width() - 1];
    }
    const int width = picture.width() + 2 * BORDER;
    // Copied after the sides, so that the top and bottom rows take the side pixels along and fill
    // the corners: 12 pixels for a picture 10 wide.
    std::copy_n(page.row(top) + left - 1, width, page.row(top - 1) + left - 1);
    const int bottom = top + picture.height();
    std::copy_n(page.row(bottom - 1) + left - 1, width, page.row(bottom) + left - 1);
}

} // namespace

void AtlasPacker::add(const std::string& name, Bitmap picture, double width, double height) {
    _entries.push_back({name, std::move(picture), width, height});
}

void AtlasPacker::add(const std::string& name, Bitmap picture) {
    // Read before the picture is moved away.
    const double width = picture.width(), height = picture.height();
    add(name, std::move(picture), width, height);
}

Bitmap AtlasPacker::pack() {
    // Pictures of equal height stay in the order they were added, so the same input gives the same
    // page.
    std::ranges::stable_sort(
        _entries, [](const Entry& a, const Entry& b) { return a.picture.height() > b.picture.height(); });
    int pageWidth = 64;
    // Tries 64, 128 and so on up to 2048. Each try places all the pictures anew.
    while (!arrange(pageWidth) || _pageHeight > pageWidth) {
        pageWidth *= 2;
        if (pageWidth > LARGEST_PAGE) {
            throw std::runtime_error("the pictures don't fit on one page");
        }
    }
    Bitmap page(pageWidth, _pageHeight);
    for (const Entry& entry : _entries) {
        pasteWithBorder(page, entry.picture, entry.x, entry.y);
    }
    // From here on the entries are in the order that place searches and save writes.
    std::ranges::sort(_entries, {}, &Entry::name);
    return page;
}

// The name must be one of those packed. The box leaves out the border and counts whole pixels,
// unlike the size in the list.
Box AtlasPacker::place(const std::string& name) const {
    const auto entry = std::ranges::lower_bound(_entries, name, {}, &Entry::name);
    return {entry->x, entry->y, entry->picture.width(), entry->picture.height()};
}

void AtlasPacker::save(const std::string& pagePath, const std::string& listPath, double pixelsPerUnit) {
    // Must come first, as it sets the places written below.
    pack().save(pagePath);
    pugi::xml_document document;
    pugi::xml_node list = document.append_child("atlas");
    if (pixelsPerUnit > 0) {
        list.append_attribute("pixelsPerUnit") = pixelsPerUnit;
    }
    for (const Entry& entry : _entries) {
        pugi::xml_node node = list.append_child("picture");
        node.append_attribute("name") = entry.name.c_str();
        node.append_attribute("x") = entry.x;
        node.append_attribute("y") = entry.y;
        node.append_attribute("width") = entry.width;
        node.append_attribute("height") = entry.height;
    }
    std::ostringstream text;
    document.save(text, "  ");
    files::write(listPath, text.str());
}

// Finds the lowest place for each picture, the highest picture first, along the outline of those laid before.
bool AtlasPacker::arrange(int pageWidth) {
    // Holds for each column the first row that is still free.
    std::vector<int> outline(pageWidth, 0);
    _pageHeight = 0;
    for (Entry& entry : _entries) {
        const int width = entry.picture.width() + 2 * BORDER;
        const int height = entry.picture.height() + 2 * BORDER;
        // Stays at the limit if the picture is wider than the page, so that the check below
        // refuses this width.
        int bestY = LARGEST_PAGE, bestX = 0;
        for (int x = 0; x + width <= pageWidth; ++x) {
            const int y = *std::max_element(outline.begin() + x, outline.begin() + x + width);
            // Of equally low places the leftmost wins. On an empty page 64 wide, two pictures of
            // 30 by 20 take 32 by 22 each with their borders and start at columns 0 and 32.
            if (y < bestY) {
                bestY = y;
                bestX = x;
            }
        }
        if (bestY + height > LARGEST_PAGE) {
            return false;
        }
        // Levels the outline under the whole picture; gaps below it are not used again.
        std::fill_n(outline.begin() + bestX, width, bestY + height);
        entry.x = bestX + BORDER;
        entry.y = bestY + BORDER;
        _pageHeight = std::max(_pageHeight, bestY + height);
    }
    return true;
}
