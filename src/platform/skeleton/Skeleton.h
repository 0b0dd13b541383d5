#pragma once

#include "tween/Curve.h"

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The content of a skeleton file: figures made of pictures, and how they move.
//
//     <skeleton name="quest_button_vfx" pixelsPerUnit="2">
//       <picture name="ray" pivotX="10.5" pivotY="60"/>      where its pivot lies in the picture
//       <armature name="questsButtonVFX" width="210" height="210">
//         <part name="wheel" x="100" y="90"/>                without a picture: a joint
//         <part name="ray" parent="wheel" picture="ray" y="-40"/>
//         <animation name="animation" duration="1.5" plays="0">
//           <track part="wheel">
//             <key time="0" rotation="0"/>
//             <key time="1.5" rotation="360" ease="easeInOutQuad"/>
//
// Parts are drawn in their order. A parent stands before its children and hands on place, turn, scale and alpha.
// A key may tell x and y, which are added to the part's place, rotation in degrees, scaleX, scaleY, alpha, tint
// as #RRGGBB, and picture, "" for none. It tells only what it changes: each property runs between the keys that
// name it, on the curve of the later one; a picture changes at its key.
class Skeleton {
public:
    struct Picture {
        std::string name;
        double pivotX;
        double pivotY;
    };

    // All are told as numbers: angles in radians, colours up to 255, and a picture by its index.
    enum class Property { X, Y, SCALE_X, SCALE_Y, ROTATION, ALPHA, RED, GREEN, BLUE, PICTURE };
    static constexpr int PROPERTY_COUNT = 10;
    static constexpr int NONE = -1;

    struct Part {
        int parent; // or NONE
        int picture; // or NONE
        double x;
        double y;
    };

    struct Key {
        double time;
        double value;
        Curve curve;
    };

    struct Track {
        int part;
        Property property;
        std::vector<Key> keys;

        double valueAt(double time) const;
    };

    struct Animation {
        double duration = 0; // seconds
        int plays = 1; // 0 for an endless one
        std::vector<Track> tracks;
    };

    struct Armature {
        // What its size refers to when it is stretched; without them it is the pose that is shown.
        std::optional<double> width;
        std::optional<double> height;
        std::vector<Part> parts;
        std::map<std::string, Animation, std::less<>> animations;
    };

    // Throws an Error when the file is broken.
    explicit Skeleton(std::string_view xml);

    const std::string& name() const { return _name; }
    double pixelsPerUnit() const { return _pixelsPerUnit; }
    const std::vector<Picture>& pictures() const { return _pictures; }

    const std::map<std::string, Armature, std::less<>>& armatures() const { return _armatures; }
    // None when there is no such armature.
    const Armature* armature(std::string_view name) const;

private:
    std::string _name;
    double _pixelsPerUnit;
    std::vector<Picture> _pictures;
    std::map<std::string, Armature, std::less<>> _armatures;
};
