// Puts parts of many frames side by side into one picture, so that a person can check a motion.
#pragma once

#include <cstring>

#include "support/Screen.h"

class Film {
public:
    Film(int frameWidth, int frameHeight, int columns)
        : width(frameWidth), height(frameHeight), columns(columns), sheet(columns * (width + GAP), 0) {}

    /// Adds the part of the screen around this point.
    void addFrame(Screen& screen, engine::Point middle) {
        const engine::Picture screenshot = screen.picture();
        const int left = std::clamp(int(middle.x) - width / 2, 0, screenshot.width - width);
        const int top = std::clamp(int(middle.y) - height / 2, 0, screenshot.height - height);
        const int x = frameCount % columns * (width + GAP), y = frameCount / columns * (height + GAP);
        if (x == 0) {
            sheet.height += height + GAP;
            sheet.pixels.resize(std::size_t(4 * sheet.width * sheet.height), 0);
        }
        for (int row = 0; row < height; ++row)
            std::memcpy(sheet.pixels.data() + 4 * ((y + row) * sheet.width + x),
                        screenshot.pixels.data() + 4 * ((top + row) * screenshot.width + left),
                        std::size_t(4 * width));
        ++frameCount;
    }
    void save(const std::string& name) const {
        EXPECT_TRUE(sheet.save(Screen::pictureFolder + name + ".png"));
    }

private:
    static constexpr int GAP = 4;

    int width, height, columns;
    int frameCount = 0;
    engine::Picture sheet;
};
