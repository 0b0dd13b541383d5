#pragma once

#include <optional>
#include <string>

// Moments are milliseconds since the epoch.

// "Thu Dec 31 12:00:00 GMT+0100 2015": the time here, to the second.
std::string dateText(double moment);

// Reads such a text, and also "12/31/2015 12:00:00 GMT+0100".
std::optional<double> parseDate(const std::string& text);

// The moment at which that day begins here; January is month 1.
double localMidnight(int day, int month, int year);
