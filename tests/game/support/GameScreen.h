// A screen with the game's theme, layers, texts and pictures, for tests of windows and controls.
#pragma once

#include "support/Screen.h"

class GameScreen : public Screen {
public:
    explicit GameScreen(int width = 960, int height = 640);
    ~GameScreen();

    /// Loads the tables of cards, items and everything else, as they are delivered with the game.
    void loadTables();

protected:
    bool isCovered(const engine::DisplayObject& object) override;
};
