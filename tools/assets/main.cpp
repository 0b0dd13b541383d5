/*
 * Finds the command by name, hands it the remaining arguments as a table line, and turns
 * exceptions into a message and exit code 1.
 */
#include "Commands.h"
#include "Files.h"

#include <cstdio>
#include <exception>
#include <string>

// asset_tool COMMAND INPUTS-FILE SOURCE OUTPUT... [KEY=VALUE...]
// The build runs it once for each line of art/pack.txt.
int main(int count, char** arguments) {
    const struct {
        std::string_view name;
        void (*run)(const TableLine&);
    } commands[] = {
        {"cut", cutReadyMade},
        {"picture", makePicture},
        {"atlas", makeAtlas},
        {"font", makeFont},
        {"sound", makeSound},
        {"skeleton", makeSkeleton},
        {"joined_skeleton", makeSkeleton},
    };

    // The program's name, command, inputs file, source and first output make five.
    if (count < 5) {
        std::fputs("asset_tool is run by the build; see tools/assets/CMakeLists.txt\n", stderr);
        return 2;
    }
    for (const auto& command : commands) {
        if (command.name != arguments[1]) {
            continue;
        }
        try {
            // Words start at the source, so a command finds it in words[0] and its first output in
            // words[1].
            command.run(
                parseTableLine({arguments + 3, arguments + count}, std::string("art/pack.txt, ") + arguments[4]));
            // Written after the command has succeeded, when it has read its inputs.
            files::writeInputs(arguments[2], arguments[4]);
            return 0;
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s\n", error.what());
            return 1;
        }
    }
    std::fprintf(stderr, "art/pack.txt: there is no command \"%s\"\n", arguments[1]);
    return 1;
}
