/*
 * Reads a skeleton's XML into plain tables and computes a track's value at a given time. Names are
 * turned into indices while reading, so pictures come before armatures, and parts before the
 * tracks that refer to them; a reference that finds no name throws. PartTracks splits a key into
 * one track per property, and valueAt() later runs between the keys of such a track.
 */
#include "skeleton/Skeleton.h"

#include "runtime/Error.h"

#include <algorithm>
#include <charconv>
#include <numbers>
#include <pugixml.hpp>

namespace {

using Property = Skeleton::Property;
using Names = std::map<std::string, int, std::less<>>;

constexpr double RADIANS = std::numbers::pi / 180;

int indexOf(const Names& names, const pugi::xml_attribute& reference) {
    const auto found = names.find(std::string_view(reference.value()));
    if (found == names.end()) {
        throw Error(
            "Broken skeleton: there is no " + std::string(reference.name()) + " \"" + reference.value() + '"');
    }
    return found->second;
}

// An absent attribute reads as "", so it gives NONE just as an empty one does.
int optionalIndexOf(const Names& names, const pugi::xml_attribute& reference) {
    return *reference.value() ? indexOf(names, reference) : Skeleton::NONE;
}

// The tracks of one part: one for each property that its keys name.
class PartTracks {
public:
    // Tracks before _first come from earlier track elements and are left alone, so two elements
    // for one part keep separate tracks.
    PartTracks(int part, const Names& pictures, std::vector<Skeleton::Track>& tracks)
        : _part(part), _pictures(pictures), _tracks(tracks), _first(tracks.size()) {}

    void addKey(const pugi::xml_node& key) {
        const double time = key.attribute("time").as_double();
        const auto ease = key.attribute("ease");
        const Curve curve = ease ? Curve::named(ease.value()) : Curve("linear");
        const auto add = [&](Property property, double value) {
            trackOf(property).keys.push_back({time, value, curve});
        };
        constexpr std::pair<const char*, Property> NUMBERS[] = {{"x", Property::X}, {"y", Property::Y},
            {"scaleX", Property::SCALE_X}, {"scaleY", Property::SCALE_Y}, {"alpha", Property::ALPHA}};
        // An absent attribute adds no key, so its property runs on past this time between the keys
        // that do name it.
        for (const auto& [name, property] : NUMBERS) {
            if (const auto number = key.attribute(name)) {
                add(property, number.as_double());
            }
        }
        if (const auto rotation = key.attribute("rotation")) {
            add(Property::ROTATION, rotation.as_double() * RADIANS);
        }
        // The first character is skipped as the #, and each channel gets its own track: "#FF8000"
        // gives 255, 128 and 0. Text without hexadecimal digits leaves white.
        if (const auto tint = key.attribute("tint")) {
            const std::string_view text = tint.value();
            unsigned color = 0xFFFFFF;
            std::from_chars(
                text.data() + std::min<std::size_t>(text.size(), 1), text.data() + text.size(), color, 16);
            add(Property::RED, color >> 16 & 255);
            add(Property::GREEN, color >> 8 & 255);
            add(Property::BLUE, color & 255);
        }
        if (const auto picture = key.attribute("picture")) {
            add(Property::PICTURE, optionalIndexOf(_pictures, picture));
        }
    }

private:
    Skeleton::Track& trackOf(Property property) {
        const auto found = std::find_if(_tracks.begin() + static_cast<std::ptrdiff_t>(_first), _tracks.end(),
            [property](const auto& track) { return track.property == property; });
        return found == _tracks.end() ? _tracks.emplace_back(Skeleton::Track{_part, property, {}}) : *found;
    }

    int _part;
    const Names& _pictures;
    std::vector<Skeleton::Track>& _tracks;
    std::size_t _first;
};

Skeleton::Armature readArmature(const pugi::xml_node& node, const Names& pictures) {
    Skeleton::Armature armature;
    // One of the two alone is ignored.
    if (node.attribute("width") && node.attribute("height")) {
        armature.width = node.attribute("width").as_double();
        armature.height = node.attribute("height").as_double();
    }
    Names parts;
    for (const auto& part : node.children("part")) {
        armature.parts.push_back(
            {optionalIndexOf(parts, part.attribute("parent")), optionalIndexOf(pictures, part.attribute("picture")),
                part.attribute("x").as_double(), part.attribute("y").as_double()});
        // Entered after its own parent was looked up, so a part can name only an earlier one;
        // Armature::pose() relies on this.
        parts.emplace(part.attribute("name").value(), static_cast<int>(parts.size()));
    }
    for (const auto& child : node.children("animation")) {
        Skeleton::Animation& animation = armature.animations[child.attribute("name").value()];
        animation.duration = child.attribute("duration").as_double();
        animation.plays = child.attribute("plays").as_int(1);
        for (const auto& track : child.children("track")) {
            PartTracks tracks(indexOf(parts, track.attribute("part")), pictures, animation.tracks);
            for (const auto& key : track.children("key")) {
                tracks.addKey(key);
            }
        }
    }
    return armature;
}

} // namespace

// Outside its keys a track holds the first or last value. Keys must stand in rising order of time,
// as the search is binary and nothing sorts them. There is at least one, because trackOf() is
// called only to add a key.
double Skeleton::Track::valueAt(double time) const {
    if (time <= keys.front().time) {
        return keys.front().value;
    }
    const auto to = std::ranges::upper_bound(keys, time, {}, &Key::time);
    // The key found is the first one later than the time, so there is one before it and the span
    // is above 0. Values 0 and 6 at 0 and 1.5 seconds give 2 at 0.5 on a linear curve.
    const Key& from = *(to - 1);
    // Numbers between two picture indices would mean other pictures, so a picture holds until its
    // next key.
    if (to == keys.end() || property == Property::PICTURE) {
        return from.value;
    }
    const double span = to->time - from.time;
    const double change = to->value - from.value;
    return from.value + change * to->curve.at((time - from.time) / span, change, span);
}

Skeleton::Skeleton(std::string_view xml) {
    pugi::xml_document document;
    const auto result = document.load_buffer(xml.data(), xml.size());
    const auto skeleton = document.child("skeleton");
    if (!result || !skeleton) {
        throw Error(std::string("Broken skeleton: ") + result.description());
    }
    _name = skeleton.attribute("name").value();
    _pixelsPerUnit = skeleton.attribute("pixelsPerUnit").as_double(1);
    Names pictures;
    for (const auto& picture : skeleton.children("picture")) {
        // The index is taken before the picture is added; of two with one name, references find
        // the first.
        pictures.emplace(picture.attribute("name").value(), static_cast<int>(_pictures.size()));
        _pictures.push_back({picture.attribute("name").value(), picture.attribute("pivotX").as_double(),
            picture.attribute("pivotY").as_double()});
    }
    for (const auto& armature : skeleton.children("armature")) {
        // A later armature of the same name replaces the earlier.
        _armatures[armature.attribute("name").value()] = readArmature(armature, pictures);
    }
}

const Skeleton::Armature* Skeleton::armature(std::string_view name) const {
    const auto found = _armatures.find(name);
    return found == _armatures.end() ? nullptr : &found->second;
}
