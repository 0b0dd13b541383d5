#pragma once

// Opens a phone's screen, with all that the game loads before its first one. disposeSingles() closes it.
void openScreen();
