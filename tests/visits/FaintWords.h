// Finds texts that are hard to read, because their colour is too similar to the colour behind them. The
// picture of the screen is compared with the texts on it.
#pragma once

#include "engine/display/Container.h"
#include "engine/render/Picture.h"

struct FaintWord {
    std::string text;
    /// From 1, for a text that is invisible, to 21, for black on white.
    double contrast;
};

/// Returns the texts with a contrast below 4.5. People with weak eyes need at least this contrast.
std::vector<FaintWord> findFaintWords(const engine::Picture& picture, engine::Container& stage);
