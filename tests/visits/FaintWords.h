// Words that can hardly be read: their colour is too close to what lies behind them on the picture of the screen.
#pragma once

#include "engine/display/Container.h"
#include "engine/render/Picture.h"

struct FaintWord {
    std::string words;
    /// From 1, invisible, to 21, black on white.
    double contrast;
};

/// Below 4.5, which people with tired eyes need.
std::vector<FaintWord> faintWords(const engine::Picture& picture, engine::Container& stage);
