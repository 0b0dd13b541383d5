/*
 * Finds the name, colours and weight of a log line in a constant table, with the value of the enum
 * as the index.
 */
#include "logger/GWLoggerType.h"

const GWLoggerStyle& getStyleByType(GWLoggerType type) {
    // The rows follow the order of the enumerators, and a new kind needs its row at the same
    // place: WARNING is 7 and takes the eighth.
    static constexpr GWLoggerStyle STYLES[] = {
        {"QUICK TRACE", 0xCC00CC, 0xFFFFFF, true},
        {"QUICK TRACE", 0xFFDDFF, 0x000000, false},
        {"DEBUG", 0xFFFFFF, 0x000000, false},
        {"DEBUG", 0xFFFFFF, 0x000000, true},
        {"INFO", 0xFFFFCC, 0x000000, false},
        {"INFO", 0xFFFFCC, 0x000000, true},
        {"FUNCTION CALL", 0xDDDDFF, 0x000000, true},
        {"WARNING", 0xFFAA99, 0x000000, true},
        {"ERROR", 0xCC0000, 0xFFFFFF, true},
        {"RESULT FAILED", 0xCC3333, 0xFFFFFF, true},
        {"RESULT OK", 0xDDFFDD, 0x000000, true},
        {"DEBUG", 0xFFFF00, 0x000000, true},
    };
    return STYLES[static_cast<int>(type)];
}
