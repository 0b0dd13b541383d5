#pragma once

#include <string>

// What the game can be told when it starts. So a desktop stands for any phone or tablet.
struct StartOptions {
    // Throws an Error that names the options when one of them makes no sense.
    StartOptions(int argumentCount, const char* const* arguments);
    StartOptions() = default;

    static const char* const USAGE;

    bool help = false; // the USAGE is asked for, and nothing else

    int level = 0; // to begin with, counted from 1; 0 begins as every player does
    int width = 0; // of the window, which then counts as the whole screen; 0 leaves both to the machine
    int height = 0;
    double dotsPerInch = 0;
    std::string language;
    double seconds = 0; // to play before the game ends by itself; 0 for as long as the player likes
    std::string screenshot; // where the last picture is saved
    std::string trouble; // that the test world makes
    double hoursLater = 0; // the clock goes on by so much, for good
};
