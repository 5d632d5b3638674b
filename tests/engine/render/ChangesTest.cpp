// Without a GPU only what has changed is drawn again. It must look as if everything were.
#include <GLES3/gl3.h>

#include <random>

#include "engine/display/Image.h"
#include "engine/render/TexturePage.h"
#include "support/Screen.h"

using namespace engine;

namespace {

constexpr int SIDE = 64;

/// What stands in the window, first row first.
Picture window() {
    Picture picture(SIDE, SIDE);
    for (int y = 0; y < SIDE; ++y)
        glReadPixels(0, SIDE - 1 - y, SIDE, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                     &picture.pixels[std::size_t(y) * SIDE * 4]);
    return picture;
}

}  // namespace

TEST(Changes, DrawnAloneLookLikeTheWhole) {
    Screen screen(SIDE, SIDE);
    std::mt19937 dice(7);
    const auto roll = [&](int sides) { return static_cast<int>(dice() % static_cast<unsigned>(sides)); };
    std::vector<Ref<Texture>> pages;
    for (int i = 0; i < 12; ++i) {
        Picture face(4, 4);
        for (auto& byte : face.pixels)
            byte = static_cast<std::uint8_t>(roll(2) * 255);
        for (std::size_t at = 3; at < face.pixels.size(); at += 4)
            face.pixels[at] = 255;
        pages.push_back(make<Texture>(make<TexturePage>(std::move(face))));
    }
    std::vector<Ref<Container>> groups;
    std::vector<Ref<Image>> images;
    for (int i = 0; i < 60; ++i) {
        if (i % 10 == 0) {
            groups.push_back(screen.stage().add(make<Container>()));
            if (i % 20 == 0)
                groups.back()->setClip(Rect{8, 8, 40, 40});
        }
        images.push_back(
            groups.back()->add(make<Image>(pages[std::size_t(roll(12))]), roll(SIDE), roll(SIDE)));
    }
    for (int frame = 0; frame < 60; ++frame) {
        for (int i = roll(4); i >= 0; --i) {
            Image& image = *images[std::size_t(roll(60))];
            if (roll(3))
                image.place(roll(SIDE), roll(SIDE));
            else
                image.setVisible(!image.isVisible());
            if (roll(9) == 0)
                image.setRotation(45 * roll(8));
        }
        if (!screen.running().draw())
            continue;
        const Picture parts = window();
        ASSERT_EQ(parts.pixels, screen.picture().pixels) << frame;
    }
}
