/*
 * A command line tool that either lets coded players try the levels or draws their boards. main
 * hands the words after the program's name to run, which picks the command. The exit code is 0
 * when all went well, 1 for unfair levels or an exception and 2 for words that it does not
 * understand.
 */
#include "Commands.h"

#include "player/PackagedLevels.h"
#include "runtime/Single.h"
#include "util/log/Log.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

namespace {

// The levels from one number to another; without numbers all, and with one number this level alone.
Levels choose(const PackagedLevels& package, const std::vector<std::string>& numbers) {
    const int count = static_cast<int>(package.levels().size());
    if (numbers.empty()) {
        return package.levels();
    }
    const int first = std::clamp(std::atoi(numbers.front().c_str()), 1, count);
    // The last number cannot fall below the first, so "30 5" gives level 30 alone. Words that are
    // no numbers count as 0 and become 1.
    const int last = std::clamp(std::atoi(numbers.back().c_str()), first, count);
    return Levels(package.levels()).subspan(first - 1, last - first + 1);
}

int run(const std::vector<std::string>& words) {
    const std::string command = words.size() > 1 ? words[1] : "";
    if (command == "play") {
        const PackagedLevels package(words[0]);
        // The chosen levels are only a view into the package, which has to outlive them. The count
        // becomes 0 or 1, since an exit code would cut off large numbers.
        return playLevels(package, choose(package, {words.begin() + 2, words.end()})) > 0;
    }
    if (command == "draw" && words.size() == 3) {
        drawLevels(PackagedLevels(words[0]), words[2]);
        return 0;
    }
    const bool helps = words == std::vector<std::string>{"--help"};
    std::fputs("Usage: level_tool ASSETS play [FIRST [LAST]]\n       level_tool ASSETS draw FOLDER\n",
        helps ? stdout : stderr);
    return helps ? 0 : 2;
}

} // namespace

int main(int argc, char** argv) {
    Log::loggers().clear();
    try {
        const int result = run({argv + 1, argv + argc});
        disposeSingles();
        return result;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
