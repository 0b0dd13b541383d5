#pragma once

#include <compare>
#include <string>
#include <string_view>
#include <vector>

// A version of parts between dots, such as "1.10.2". It compares part by part: 1.10 is above 1.9, and 1.0 above 1.
// A text without parts gives an invalid version, which is below all others.
class Version {
public:
    explicit Version(std::string_view text);

    bool isValid() const { return !_versionSequence.empty(); }
    std::string toString() const;

    std::weak_ordering operator<=>(const Version& other) const;
    bool operator==(const Version& other) const { return *this <=> other == 0; }

private:
    std::vector<std::string> _versionSequence;
};
