#include "engine/display/Image.h"
#include "engine/render/TexturePage.h"
#include "support/Screen.h"

using namespace engine;

namespace {

constexpr Colour RED = 0xFF0000, GREEN = 0x00FF00, BLUE = 0x0000FF, WHITE = 0xFFFFFF, BLACK = 0;

/// One letter a pixel: r, g, b, w, and a blank for nothing.
Ref<Texture> drawn(std::initializer_list<const char*> rows) {
    Picture picture(int(std::string_view(*rows.begin()).size()), int(rows.size()));
    auto* at = picture.pixels.data();
    for (const char* row : rows)
        for (; *row; ++row, at += 4) {
            const Colour colour = *row == 'r' ? RED : *row == 'g' ? GREEN : *row == 'b' ? BLUE : WHITE;
            if (*row != ' ')
                for (int i = 0; i < 4; ++i)
                    at[i] = std::uint8_t(i == 3 ? 255 : colour >> (16 - 8 * i));
        }
    return make<Texture>(make<TexturePage>(std::move(picture)));
}

}  // namespace

TEST(Painting, PicturesStandUprightWhereTheyBelong) {
    Screen screen(40, 40);
    auto image = screen.stage().add(make<Image>(drawn({"rg", "bw"})), 10, 20);
    EXPECT_EQ(screen.colourAt(10, 20), RED);
    EXPECT_EQ(screen.colourAt(11, 20), GREEN);
    EXPECT_EQ(screen.colourAt(10, 21), BLUE);
    EXPECT_EQ(screen.colourAt(12, 20), BLACK);
    image->setScaleX(-1);
    EXPECT_EQ(screen.colourAt(9, 20), RED);
    EXPECT_EQ(screen.colourAt(8, 20), GREEN);
}
