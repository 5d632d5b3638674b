// Puts parts of many frames side by side into one picture, so that a person can check a motion.
#pragma once

#include <cstring>

#include "support/Screen.h"

class Film {
public:
    Film(int frameWidth, int frameHeight, int columns, int rows)
        : width(frameWidth),
          height(frameHeight),
          columns(columns),
          sheet(columns * (width + GAP), rows * (height + GAP)) {}

    /// Adds the part of the screen around this point.
    void shoot(Screen& screen, engine::Point middle) {
        const engine::Picture now = screen.picture();
        const int left = std::clamp(int(middle.x) - width / 2, 0, now.width - width);
        const int top = std::clamp(int(middle.y) - height / 2, 0, now.height - height);
        const int x = shot % columns * (width + GAP), y = shot / columns * (height + GAP);
        ASSERT_LT(y, sheet.height);
        for (int line = 0; line < height; ++line)
            std::memcpy(sheet.pixels.data() + 4 * ((y + line) * sheet.width + x),
                        now.pixels.data() + 4 * ((top + line) * now.width + left), std::size_t(4 * width));
        ++shot;
    }
    void save(const std::string& name) const { EXPECT_TRUE(sheet.save(Screen::pictures + name + ".png")); }

private:
    static constexpr int GAP = 4;

    int width, height, columns;
    int shot = 0;
    engine::Picture sheet;
};
