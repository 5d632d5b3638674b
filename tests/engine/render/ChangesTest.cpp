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
Picture window(const Program& program) {
    Picture picture(program.screenWidth(), program.screenHeight());
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    for (int y = 0; y < picture.height; ++y)
        glReadPixels(0, picture.height - 1 - y, picture.width, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                     &picture.pixels[std::size_t(y) * std::size_t(picture.width) * 4]);
    return picture;
}

class Dice {
public:
    explicit Dice(unsigned seed) : engine(seed) {}
    int operator()(int sides) { return int(engine() % unsigned(sides)); }

private:
    std::mt19937 engine;
};

/// A red, a green, a blue and a white quarter.
Ref<Texture> quarters() {
    Picture face(4, 4);
    for (std::size_t i = 0; i < 16; ++i) {
        const bool right = i % 4 > 1, low = i > 7;
        const bool channels[] = {right == low, right, low, true};
        for (std::size_t channel = 0; channel < 4; ++channel)
            face.pixels[i * 4 + channel] = channels[channel] ? 255 : 0;
    }
    return make<Texture>(make<TexturePage>(std::move(face)));
}

}  // namespace

TEST(Changes, DrawnAloneLookLikeTheWhole) {
    Screen screen(SIDE, SIDE);
    Dice roll(7);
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
        const Picture parts = window(screen.running());
        ASSERT_EQ(parts.pixels, screen.picture().pixels) << frame;
    }
}

TEST(Changes, TurnedFadedAndCrowdedTheWindowStillShowsTheWhole) {
    Screen screen;
    Program& program = screen.running();
    const int width = program.screenWidth(), height = program.screenHeight();
    program.setStageSize(width, height);
    Dice roll(1);
    const auto face = quarters();
    Container& stage = screen.stage();
    for (int frame = 0; frame < 150; ++frame) {
        const auto any = [&]() -> DisplayObject* { return stage.childAt(roll(stage.count())); };
        if (frame == 60)
            for (int i = 0; i < 4000; ++i)
                stage.add(make<Quad>(1, 1, 0x00FF00), i % width, 10);
        if (frame == 62)
            stage.clear();
        if (stage.count() < 8)
            stage.add(make<Image>(face), roll(width), roll(height))->setScale(1 + roll(5));
        any()->setX(roll(width));
        any()->setRotation(roll(3) * 45);
        any()->setAlpha(roll(5) / 4.0);
        if (roll(4) == 0)
            stage.bringToFront(any());
        if (roll(9) == 0)
            any()->removeFromParent();
        program.draw();
        const Picture seen = window(program);
        ASSERT_EQ(seen.pixels, screen.picture().pixels) << frame;
    }
}
