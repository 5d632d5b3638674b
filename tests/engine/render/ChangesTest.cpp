// Without a GPU, only the parts of the screen that have changed are drawn again. The result must look as if
// everything had been drawn.
#include <GLES3/gl3.h>

#include <random>

#include "engine/display/Image.h"
#include "engine/render/GlPainter.h"
#include "engine/render/Gpu.h"
#include "engine/render/TexturePage.h"
#include "support/Screen.h"

using namespace engine;

namespace {

constexpr int SIDE = 64;

/// Returns the picture in a framebuffer, beginning with the top row.
Picture readFramebuffer(unsigned framebuffer, int width, int height) {
    Picture picture(width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    // OpenGL counts rows from the bottom, so the rows are fetched one by one in reverse. With a
    // height of 64, row 0 of the picture is row 63 of the framebuffer.
    for (int y = 0; y < height; ++y)
        glReadPixels(0, height - 1 - y, width, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                     &picture.pixels[std::size_t(y) * std::size_t(width) * 4]);
    return picture;
}

// Framebuffer 0 is the window itself.
Picture readWindow(const Program& program) {
    return readFramebuffer(0, program.screenWidth(), program.screenHeight());
}

/// A framebuffer with the size of a phone's screen. The normal window of the tests is tiny.
class LargeWindow {
public:
    explicit LargeWindow(bool isSlow) {
        // The calls below need a GL context, so this must come first.
        gpu::start();
        glGenRenderbuffers(1, &pixels);
        glBindRenderbuffer(GL_RENDERBUFFER, pixels);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, WIDTH, HEIGHT);
        glGenFramebuffers(1, &framebuffer);
        // paint does not tell the painter which framebuffer to use, so this one has to be bound
        // when the painter is created.
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, pixels);
        painter.emplace(isSlow);
    }
    ~LargeWindow() {
        glDeleteFramebuffers(1, &framebuffer);
        glDeleteRenderbuffers(1, &pixels);
    }

    Picture paint(const Stage& stage, const Rect& viewport) {
        painter->paint(stage, viewport, WIDTH, HEIGHT);
        return readFramebuffer(framebuffer, WIDTH, HEIGHT);
    }

private:
    static constexpr int WIDTH = 960, HEIGHT = 640;
    unsigned pixels = 0, framebuffer = 0;
    // Optional, so that it can be created at the end of the constructor, after the framebuffer
    // exists.
    std::optional<GlPainter> painter;
};

// Random numbers from a fixed seed. The sequence of this generator is defined by the C++ standard,
// so a failing frame can be repeated by running the test again.
class Dice {
public:
    explicit Dice(unsigned seed) : engine(seed) {}
    // Gives 0 to sides - 1. The number of sides must not be 0, because it is a divisor.
    int operator()(int sides) { return int(engine() % unsigned(sides)); }

private:
    std::mt19937 engine;
};

/// A picture with a red, a green, a blue and a white quarter.
Ref<Texture> quarteredTexture() {
    Picture face(4, 4);
    for (std::size_t i = 0; i < 16; ++i) {
        // Columns 2 and 3 are right, and rows 2 and 3 are low. Pixel 0 gives red, pixel 2 green,
        // pixel 8 blue and pixel 10 white.
        const bool right = i % 4 > 1, low = i > 7;
        const bool channels[] = {right == low, right, low, true};
        for (std::size_t channel = 0; channel < 4; ++channel)
            face.pixels[i * 4 + channel] = channels[channel] ? 255 : 0;
    }
    return make<Texture>(make<TexturePage>(std::move(face)));
}

/// Creates a picture with a soft colour gradient. At each corner, a triangle with sides of `corners` pixels
/// is cut off. If `hasHole` is true, the picture also has a small hole.
Ref<Texture> gradientTexture(Dice& roll, int corners, bool hasHole) {
    constexpr int WIDE = 300, HIGH = 260;
    Picture face(WIDE, HIGH);
    // Green starts at 155 or less and grows by at most 299 / 3 = 99, so it ends at 254 at most and
    // does not wrap within a byte.
    const int red = roll(256), green = roll(156);
    for (int y = 0; y < HIGH; ++y)
        for (int x = 0; x < WIDE; ++x) {
            // Adds the distances to the nearest vertical and horizontal edge. With 10 corners, the
            // pixel (4, 5) is cut, and (5, 5) stays. With 0, nothing is cut.
            const bool isCut = std::min(x, WIDE - 1 - x) + std::min(y, HIGH - 1 - y) < corners;
            const std::uint8_t pixel[] = {std::uint8_t(red), std::uint8_t(green + x / 3), std::uint8_t(y / 2),
                                          255};
            // The hole covers the pixels 128 to 135 across and 160 to 167 down, a square of 8 by
            // 8.
            if (!isCut && !(hasHole && x / 8 == 16 && y / 8 == 20))
                std::copy_n(pixel, 4, &face.pixels[std::size_t(y * WIDE + x) * 4]);
        }
    return make<Texture>(make<TexturePage>(std::move(face)));
}

/// Counts the pixels that clearly differ. Small differences are allowed, because a software renderer rounds
/// large pictures a little differently.
int countDifferentPixels(const Picture& first, const Picture& second) {
    int count = 0;
    // Walks through the first picture only, so both must have the same size.
    for (std::size_t at = 0; at < first.pixels.size(); at += 4) {
        const auto differs = [&](std::size_t i) {
            // The bytes are widened to int before the subtraction, so a negative difference does
            // not wrap. A difference of 4 is still accepted, and 5 counts.
            return std::abs(first.pixels[at + i] - second.pixels[at + i]) > 4;
        };
        // Alpha is not compared. A pixel counts once, however many of its channels differ.
        count += differs(0) || differs(1) || differs(2);
    }
    return count;
}

}  // namespace

TEST(Changes, DrawnAloneLookAsIfEverythingWereDrawn) {
    Screen screen(SIDE, SIDE);
    Dice roll(7);
    std::vector<Ref<Texture>> pages;
    for (int i = 0; i < 12; ++i) {
        Picture face(4, 4);
        for (auto& byte : face.pixels)
            byte = static_cast<std::uint8_t>(roll(2) * 255);
        // Every fourth byte is alpha. It is set to 255 so that the pictures are opaque and really
        // hide what lies behind them.
        for (std::size_t at = 3; at < face.pixels.size(); at += 4)
            face.pixels[at] = 255;
        pages.push_back(make<Texture>(make<TexturePage>(std::move(face))));
    }
    std::vector<Ref<Container>> groups;
    std::vector<Ref<Image>> images;
    for (int i = 0; i < 60; ++i) {
        // Makes six groups of ten images. The first, third and fifth are clipped, so changes also
        // occur at and beyond the edge of a clip.
        if (i % 10 == 0) {
            groups.push_back(screen.stage().add(make<Container>()));
            if (i % 20 == 0)
                groups.back()->setClip(Rect{8, 8, 40, 40});
        }
        images.push_back(
            groups.back()->add(make<Image>(pages[std::size_t(roll(12))]), roll(SIDE), roll(SIDE)));
    }
    for (int frame = 0; frame < 60; ++frame) {
        // Changes one to four images per frame, because roll(4) gives 0 to 3 and the loop includes
        // 0.
        for (int i = roll(4); i >= 0; --i) {
            Image& image = *images[std::size_t(roll(60))];
            if (roll(3))
                image.place(roll(SIDE), roll(SIDE));
            else
                image.setVisible(!image.isVisible());
            if (roll(9) == 0)
                image.setRotation(45 * roll(8));
        }
        // If draw returns false, there is no new picture to compare.
        if (!screen.runningProgram().draw())
            continue;
        // Reads what the partial drawing left in the window before screen.picture() supplies the
        // picture for comparison.
        const Picture parts = readWindow(screen.runningProgram());
        ASSERT_EQ(parts.pixels, screen.picture().pixels) << frame;
    }
}

TEST(Changes, OfRotatedAndTransparentObjectsAreDrawnCorrectly) {
    Screen screen;
    Program& program = screen.runningProgram();
    const int width = program.screenWidth(), height = program.screenHeight();
    program.setStageSize(width, height);
    Dice roll(1);
    const auto face = quarteredTexture();
    Container& stage = screen.stage();
    for (int frame = 0; frame < 150; ++frame) {
        const auto randomChild = [&]() -> DisplayObject* { return stage.childAt(roll(stage.count())); };
        // For two frames, a row of 4000 tiny squares floods the list of changes. Frame 62 removes
        // them all at once, which is a large change too.
        if (frame == 60)
            for (int i = 0; i < 4000; ++i)
                stage.add(make<Quad>(1, 1, 0x00FF00), i % width, 10);
        if (frame == 62)
            stage.disposeChildren();
        // This must come before randomChild is called. The stage can be empty after frame 62 or
        // after a removal, and roll(0) would divide by zero.
        if (stage.count() < 8)
            stage.add(make<Image>(face), roll(width), roll(height))->setScale(1 + roll(5));
        randomChild()->setX(roll(width));
        randomChild()->setRotation(roll(3) * 45);
        // The steps are quarters from 0 to 1, so some objects are completely transparent and must
        // not hide anything.
        randomChild()->setAlpha(roll(5) / 4.0);
        if (roll(4) == 0)
            stage.bringToFront(randomChild());
        if (roll(9) == 0)
            randomChild()->removeFromParent();
        program.draw();
        const Picture seen = readWindow(program);
        ASSERT_EQ(countDifferentPixels(seen, screen.picture()), 0) << frame;
    }
}

TEST(Changes, OnlyCompletelyHiddenObjectsAreLeftOut) {
    // The second viewport is shifted and scaled by about 0.85, so the edges of objects fall
    // between pixels. Rounding mistakes in the changed areas would show there.
    for (const Rect viewport : {Rect{0, 0, 960, 640}, Rect{71, 40, 813, 542}}) {
        Screen screen(960, 640);
        // Both windows receive the same stage. The first draws only the changes, and the second
        // draws everything and serves as the reference.
        LargeWindow partialWindow(true), fullWindow(false);
        // Created anew for each viewport, so both see the same sequence of random numbers.
        Dice roll(3);
        Stage& stage = screen.stage();
        for (int i = 0; i < 9; ++i) {
            // Covers different ways to be not quite opaque: corners of 0, 10 or 20 pixels are cut
            // off, and the pictures 3 and 7 have a hole. Objects behind such gaps are not
            // completely hidden.
            stage.add(make<Image>(gradientTexture(roll, i % 3 * 10, i % 4 == 3)), roll(500), roll(300));
            stage.add(make<Quad>(i % 2 ? 30 : 250, 220, Colour(roll(0xFFFFFF))), roll(600), roll(300));
        }
        for (int frame = 0; frame < 24; ++frame) {
            DisplayObject* movedObject = stage.childAt(roll(stage.count()));
            // Moves by -20 to 19 pixels, so the old and the new place usually overlap.
            movedObject->setX(movedObject->x() + roll(40) - 20);
            // About one time in five the object is mirrored, which puts it on the other side of
            // its position.
            movedObject->setScaleX(roll(5) ? 1 : -1);
            // A half transparent object hides nothing, so whatever lies behind it must be drawn
            // again.
            movedObject->setAlpha(roll(4) ? 1 : 0.5);
            // In these frames everything moves. Before and afterwards, only one object does.
            for (int i = 0; frame >= 8 && frame < 14 && i < stage.count(); ++i)
                stage.childAt(i)->setY(roll(400));
            ASSERT_EQ(
                countDifferentPixels(partialWindow.paint(stage, viewport), fullWindow.paint(stage, viewport)),
                0)
                << "the partly and the completely drawn picture must be equal in frame " << frame << ", "
                << viewport.width << " wide";
        }
    }
}
