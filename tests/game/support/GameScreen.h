// A screen with the game's theme, layers, texts and pictures, for whatever lies on it.
#pragma once

#include "support/Screen.h"

class GameScreen : public Screen {
public:
    explicit GameScreen(int width = 960, int height = 640);
    ~GameScreen();

    /// Cards, items and all other tables, as they ship.
    void loadTables();

protected:
    bool isCovered(const engine::DisplayObject& object) override;
};
