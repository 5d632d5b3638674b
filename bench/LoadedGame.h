// Starts a program without a window, and loads the game's pictures, texts and tables.
#pragma once

#include "engine/Program.h"

engine::Ref<engine::Program> startLoadedGame();
void readTables();
