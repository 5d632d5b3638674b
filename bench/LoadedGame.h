// A program without a window, with the game's pictures, texts and tables loaded.
#pragma once

#include "engine/Program.h"

engine::Ref<engine::Program> startLoadedGame();
void readTables();
