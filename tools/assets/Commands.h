#pragma once

#include "Table.h"

// What the tool can make. Each command gets its line of art/pack.txt: words[0] is the source, and the
// files to write follow it, all as full paths.
void cutReadyMade(const TableLine& line);
void makePicture(const TableLine& line);
void makeAtlas(const TableLine& line);
void makeFont(const TableLine& line);
void makeSound(const TableLine& line);
void makeSkeleton(const TableLine& line);
