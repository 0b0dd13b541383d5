/*
 * Reads the command line from left to right into the fields. A positive whole number is the level
 * and --help stands alone; any other option takes the argument after it as its value. The first
 * one that makes no sense ends the reading with an Error.
 */
#include "runtime/StartOptions.h"

#include "runtime/Error.h"

#include <cstdio>

const char* const StartOptions::USAGE =
    "The options are:\n"
    "  14                   the level to begin with\n"
    "  --size 1080x1920     of the window, as if it were the whole screen\n"
    "  --dpi 420            dots per inch of that screen\n"
    "  --language de        one of de, en, es, fr, it, pt, tr\n"
    "  --seconds 10         to play before the game ends by itself\n"
    "  --screenshot a.png   where to save the last picture\n"
    "  --later 26h          as if nobody had played for so long\n"
    "  --trouble slow       what all servers do: slow, silent, down, wrong, maintenance or lost;\n"
    "                       with dialogs, the test world's dialogs offer bad ends\n";

StartOptions::StartOptions(int argumentCount, const char* const* arguments) {
    for (int i = 1; i < argumentCount; ++i) {
        const std::string name = arguments[i];
        char rest = 0;
        // The extra %c catches what follows the number: 14 fills one field and is taken, 14x fills
        // two and goes on to be refused as an unknown option.
        if (std::sscanf(name.c_str(), "%d%c", &level, &rest) == 1 && level > 0) {
            continue;
        }
        if (name == "--help") {
            help = true;
            continue;
        }
        // This moves past the value as well. An option at the very end gets an empty one, which
        // the options that take any text refuse through the first value of understood.
        const std::string value = ++i < argumentCount ? arguments[i] : "";
        const auto isNumber = [&](double& number) {
            return std::sscanf(value.c_str(), "%lf%c", &number, &rest) == 1 && number > 0;
        };
        bool understood = !value.empty();
        if (name == "--size") {
            // 1080x1920 fills two fields; 1080x1920p fills a third and is refused.
            understood =
                std::sscanf(value.c_str(), "%dx%d%c", &width, &height, &rest) == 2 && width > 0 && height > 0;
        } else if (name == "--dpi") {
            understood = isNumber(dotsPerInch);
        } else if (name == "--language") {
            language = value;
        } else if (name == "--seconds") {
            understood = isNumber(seconds);
        } else if (name == "--screenshot") {
            screenshot = value;
        } else if (name == "--later") {
            // The count is 1 for 26 as well as for 26h, since a missing h after the number doesn't
            // change it. So the ending is checked by itself.
            understood = std::sscanf(value.c_str(), "%lfh%c", &hoursLater, &rest) == 1 && value.ends_with('h') &&
                         hoursLater > 0;
        } else if (name == "--trouble") {
            trouble = value;
        } else {
            understood = false;
        }
        if (!understood) {
            throw Error("Can't make sense of " + name + " " + value + ". " + USAGE);
        }
    }
}
