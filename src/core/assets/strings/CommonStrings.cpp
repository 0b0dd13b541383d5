/*
 * Finds an area's texts by the index in a key and lengthens the list as needed.
 */
#include "assets/strings/CommonStrings.h"

#include "util/log/Log.h"

#include <charconv>

StringsNode* AreasStrings::node(std::string_view index) {
    constexpr std::size_t MAX_INDEX = 999;
    std::size_t number = 0;
    const auto [end, error] = std::from_chars(index.data(), index.data() + index.size(), number);
    // "3a" fails because parsing stops before its end, "-1" because an unsigned number takes no
    // sign.
    if (error != std::errc() || end != index.data() + index.size() || number > MAX_INDEX) {
        Log::w("AreasStrings", "Vector index can't be negative!", index);
        return nullptr;
    }
    // Index 4 in an empty list adds five areas.
    while (_areas.size() <= number) {
        _areas.push_back(std::make_unique<AreaStrings>());
    }
    return _areas[number].get();
}
