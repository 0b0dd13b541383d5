/*
 * Parses the table of levels into areas and levels, and stops with an exception at the first line
 * that breaks a rule. readLevelTable() takes the lines in order and hands each to readArea() or
 * readLevel(), which pass single words on to smaller readers. Numbers go through Amount, which
 * cuts a word like "90s" into the text before, the number and the text behind, and refuses 0. That
 * leaves 0 free to mean "not given". An area's line has to stand above those of its levels.
 */
#include "LevelTable.h"

#include "assets/Table.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

namespace {

[[noreturn]] void fail(const TableLine& line, const std::string& what) {
    throw std::runtime_error(line.where + ": " + what);
}

// Empty parts are kept: "4/" gives "4" and "", and an empty text gives one empty part. So there is
// at least one part, and callers may use the first without asking.
std::vector<std::string> split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    for (std::size_t begin = 0; begin <= text.size();) {
        const std::size_t end = std::min(text.find(separator, begin), text.size());
        parts.push_back(text.substr(begin, end - begin));
        begin = end + 1;
    }
    return parts;
}

// A number with what stands before and behind it.
struct Amount {
    Amount(const TableLine& line, const std::string& text) {
        // Without a digit, begin is the end of the text and from_chars() reports an error, as it
        // does for a number too large for an int.
        const std::size_t begin = std::min(text.find_first_of("0123456789"), text.size());
        before = text.substr(0, begin);
        const auto result = std::from_chars(text.data() + begin, text.data() + text.size(), number);
        if (result.ec != std::errc() || number == 0) {
            fail(line, text + " needs a number above 0");
        }
        behind = result.ptr;
    }

    std::string before;
    int number = 0;
    std::string behind;
};

int readNumber(const TableLine& line, const std::string& text) {
    const Amount amount(line, text);
    // A sign ends up in before, so "-5" is refused here and not read as 5.
    if (!amount.before.empty() || !amount.behind.empty()) {
        fail(line, text + " is no number");
    }
    return amount.number;
}

// Each above the one before it.
std::vector<int> readSteps(const TableLine& line, const std::string& text) {
    std::vector<int> steps;
    for (const std::string& part : split(text, '/')) {
        steps.push_back(readNumber(line, part));
    }
    // greater_equal catches equal neighbours too: 100/200/200 fails.
    if (std::ranges::adjacent_find(steps, std::ranges::greater_equal()) != steps.end()) {
        fail(line, text + " doesn't rise");
    }
    return steps;
}

AreaRow readArea(const TableLine& line) {
    AreaRow area;
    AreaLock lock{};
    for (const auto& [key, value] : line.options) {
        if (key == "families") {
            area.families = readNumber(line, value);
        } else if (key == "unlockAfter") {
            lock.unlockAfter = readNumber(line, value);
        } else if (key == "friends") {
            lock.friends = readNumber(line, value);
        } else if (key == "costs") {
            for (const std::string& cost : split(value, '/')) {
                lock.costs.push_back(readNumber(line, cost));
            }
        } else {
            fail(line, "an area has no " + key);
        }
    }
    // readNumber() gives only numbers above 0, so 0 means here that the option was missing. All
    // three options together make a lock, none of them leaves the area without one, and anything
    // between is an error.
    if (lock.unlockAfter > 0 && lock.friends > 0 && lock.costs.size() == 3) {
        area.lock = lock;
    } else if (lock.unlockAfter > 0 || lock.friends > 0 || !lock.costs.empty()) {
        fail(line, "a locked area needs unlockAfter, friends and three costs");
    }
    return area;
}

void readFaces(LevelRow& level, const TableLine& line, const std::string& text) {
    const std::vector<std::string> numbers = split(text, '+');
    if (numbers.size() > 2) {
        fail(line, text + " is no number of faces: there are those that share the pairs + those with a single one");
    }
    level.faces = readNumber(line, numbers.front());
    level.singleFaces = numbers.size() == 2 ? readNumber(line, numbers.back()) : 0;
}

void readGoal(LevelRow& level, const TableLine& line, const std::string& text) {
    if (text == "all") {
        return;
    }
    // "20gold-deep" gives the amount 20 and the words "gold" and "deep". Gold has to be even,
    // because layout() in Levels.cpp takes these tiles off before it counts the others in pairs.
    const Amount amount(line, text);
    level.goalAmount = amount.number;
    const std::vector<std::string> words = split(amount.behind, '-');
    level.deep = words.size() == 2 && words[1] == "deep";
    if (words[0] == "gold" && amount.number % 2 == 0) {
        level.goal = LevelRow::GOLD;
    } else if (words[0] == "picture" || words[0] == "pictures") {
        level.goal = LevelRow::PICTURES;
    } else {
        fail(line, text + " is no goal: there are all, pictures and an even number of gold tiles");
    }
}

void readLimit(LevelRow& level, const TableLine& line, const std::string& text) {
    if (text == "-") {
        return;
    }
    const Amount amount(line, text);
    level.limit = amount.number;
    level.limitType = amount.behind == "s" ? "time" : amount.behind;
    if (level.limitType != "time" && level.limitType != "moves") {
        fail(line, text + " is no limit: there are s and moves");
    }
}

Stacking readStacking(const TableLine& line, const std::string& sign) {
    constexpr std::pair<const char*, Stacking> SIGNS[] = {
        {"", Stacking::STEPS}, {"|", Stacking::WALLS}, {"^", Stacking::PYRAMID}};
    for (const auto& [name, stacking] : SIGNS) {
        if (sign == name) {
            return stacking;
        }
    }
    fail(line, sign + " is no way to stack tiles");
}

LevelRow readLevel(const TableLine& line) {
    const auto& words = line.words;
    const bool byHand = words.size() == 3 && words[1] == "by-hand";
    if (!byHand && (words.size() < 6 || words.size() > 7)) {
        fail(line, "here should stand level, boards, faces, goal, limit, stars and perhaps prizes");
    }
    // The members not named here become zero or empty, which already stands for the goal ALL, no
    // limit and no prizes.
    LevelRow level{line.where, {}, readNumber(line, words[0])};
    level.stars = readSteps(line, words[byHand ? 2 : 5]);
    if (level.stars.size() != 3) {
        fail(line, "there are three stars");
    }
    // The boards stay empty, and by that makeLevels() knows that the puzzle has to be read from
    // its own file.
    if (byHand) {
        return level;
    }
    // "heart4|+moon3" makes two boards: heart with 4 layers and WALLS, and moon with 3 layers and
    // STEPS.
    for (const std::string& board : split(words[1], '+')) {
        const Amount layers(line, board);
        level.boards.push_back({layers.before, layers.number, readStacking(line, layers.behind)});
    }
    readFaces(level, line, words[2]);
    readGoal(level, line, words[3]);
    readLimit(level, line, words[4]);
    if (words.size() == 7) {
        level.prizes = readSteps(line, words[6]);
    }
    return level;
}

} // namespace

LevelTable readLevelTable(const std::string& path) {
    LevelTable table;
    for (const TableLine& line : readTable(path)) {
        if (line.words[0] == "area") {
            table.areas.push_back(readArea(line));
            continue;
        }
        table.levels.push_back(readLevel(line));
        // A level belongs to the last area above it. Without one this is -1, and the check below
        // throws before it can serve as an index.
        table.levels.back().area = static_cast<int>(table.areas.size()) - 1;
        // The level is in the list by now, so the size of the list is the number that it must
        // have.
        if (table.levels.back().number != static_cast<int>(table.levels.size()) || table.areas.empty()) {
            fail(line, "levels are counted from 1, and belong to areas");
        }
    }
    return table;
}
