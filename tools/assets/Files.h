#pragma once

#include <cstddef>
#include <string>

// What a command reads. Every file is noted, so that the build runs the command again when one changes.
namespace files {

std::string read(const std::string& path);
void noteInput(const std::string& path); // for a file that a library opens by itself

// Where an offset in a text lies, as "file:line".
std::string placeOf(const std::string& path, const std::string& text, std::ptrdiff_t offset);

// Keeps the file, and its time, when it already holds the text.
void write(const std::string& path, const std::string& text);

// A list for the build: `output` depends on all that was read.
void writeInputs(const std::string& path, const std::string& output);

} // namespace files
