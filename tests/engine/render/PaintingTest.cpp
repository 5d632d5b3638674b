#include "engine/display/Additive.h"
#include "engine/display/Filter.h"
#include "engine/display/Foreground.h"
#include "engine/display/Image.h"
#include "engine/render/TexturePage.h"
#include "support/Screen.h"

using namespace engine;

namespace {

constexpr Colour RED = 0xFF0000, GREEN = 0x00FF00, BLUE = 0x0000FF, WHITE = 0xFFFFFF, BLACK = 0;

/// Creates a texture from rows of letters. Each letter is one pixel: r, g, b, w, or a blank for a transparent
/// one.
Ref<Texture> textureFromLetters(std::initializer_list<const char*> rows) {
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

TEST(Painting, PicturesAppearUprightAtTheirPosition) {
    Screen screen(40, 40);
    auto image = screen.stage().add(make<Image>(textureFromLetters({"rg", "bw"})), 10, 20);
    EXPECT_EQ(screen.colourAt(10, 20), RED);
    EXPECT_EQ(screen.colourAt(11, 20), GREEN);
    EXPECT_EQ(screen.colourAt(10, 21), BLUE);
    EXPECT_EQ(screen.colourAt(12, 20), BLACK);
    image->setScaleX(-1);
    EXPECT_EQ(screen.colourAt(9, 20), RED);
    EXPECT_EQ(screen.colourAt(8, 20), GREEN);
}

// Without a GPU, the texture of such a picture has an additional column and row.
TEST(Painting, APictureWhoseSidesArePowersOfTwoKeepsItsColourAtTheEdge) {
    Screen screen(8, 8);
    screen.stage().add(make<Image>(textureFromLetters({"rrrr", "rrrr", "rrrr", "rrrr"})), 0.75, 0.75);
    for (const auto& [x, y] : {std::pair(4, 2), std::pair(2, 4), std::pair(4, 4)})
        EXPECT_EQ(screen.colourAt(x, y), RED) << x << "," << y;
}

TEST(Painting, ATrimmedTextureAndItsPartsKeepTheirPosition) {
    Screen screen(40, 40);
    const auto page = textureFromLetters({"rg", "bw"});
    const auto trimmed = make<Texture>(Ref<TexturePage>(const_cast<TexturePage*>(page->page())),
                                       Rect{0, 0, 2, 2}, Rect{3, 4, 10, 10});
    auto image = screen.stage().add(make<Image>(trimmed));
    EXPECT_EQ(image->width(), 10);
    EXPECT_EQ(screen.colourAt(2, 4), BLACK);
    EXPECT_EQ(screen.colourAt(3, 4), RED);
    EXPECT_EQ(screen.colourAt(4, 5), WHITE);

    screen.stage().disposeChildren();
    screen.stage().add(make<Image>(trimmed->part({4, 0, 5, 5})));
    EXPECT_EQ(screen.colourAt(0, 4), GREEN);
    EXPECT_EQ(screen.colourAt(0, 5), BLACK);
    EXPECT_EQ(screen.colourAt(1, 4), BLACK);
}

TEST(Painting, ADisposedPageDrawsNothing) {
    Screen screen(8, 8);
    auto image = screen.stage().add(make<Image>(textureFromLetters({"r"})));
    EXPECT_EQ(screen.colourAt(0, 0), RED);
    const_cast<TexturePage*>(image->texture()->page())->dispose();
    EXPECT_EQ(screen.colourAt(0, 0), BLACK);
}

TEST(Painting, ClipsCutUprightAndRotatedPictures) {
    for (const double rotation : {0.0, 30.0}) {
        Screen screen(100, 100);
        auto window = screen.stage().add(make<Container>(), 20, 20);
        window->setClip(Rect{0, 0, 30, 30});
        auto quad = window->add(make<Quad>(200, 200, RED), -50, -50);
        quad->centrePivot();
        quad->setRotation(rotation);
        EXPECT_EQ(screen.colourAt(19, 35), BLACK);
        EXPECT_EQ(screen.colourAt(20, 35), RED);
        EXPECT_EQ(screen.colourAt(49, 49), RED);
        EXPECT_EQ(screen.colourAt(49, 50), BLACK);
        EXPECT_EQ(screen.colourAt(50, 49), BLACK);
    }
}

TEST(Painting, AClipCutsAMirroredPictureOnTheRightSide) {
    Screen screen(20, 20);
    auto window = screen.stage().add(make<Container>());
    auto image = window->add(make<Image>(textureFromLetters({"rgbw"})), 4, 0);
    image->setScaleX(-1);
    window->setClip(Rect{0, 0, 2, 5});
    EXPECT_EQ(screen.colourAt(0, 0), WHITE);
    EXPECT_EQ(screen.colourAt(1, 0), BLUE);
    EXPECT_EQ(screen.colourAt(2, 0), BLACK);
}

TEST(Painting, NineSlicesKeepTheirCornersOrShrinkThem) {
    Screen screen(40, 40);
    const auto frame = textureFromLetters({"rrgbb", "rrgbb", "gggww", "bbwrr", "bbwrr"});
    auto slice = screen.stage().add(make<NineSlice>(frame, Rect{2, 2, 1, 1}), 0, 0, 20, 10);
    EXPECT_EQ(screen.colourAt(1, 1), RED);
    EXPECT_EQ(screen.colourAt(10, 1), GREEN);
    EXPECT_EQ(screen.colourAt(18, 0), BLUE);
    EXPECT_EQ(screen.colourAt(19, 9), RED);
    EXPECT_EQ(screen.colourAt(20, 9), BLACK);
    slice->setWidth(2);
    EXPECT_EQ(screen.colourAt(0, 1), RED);
    EXPECT_EQ(screen.colourAt(1, 0), BLUE);
    EXPECT_EQ(screen.colourAt(2, 0), BLACK);
}

TEST(Painting, TransparencyMultipliesDownTheTree) {
    Screen screen(10, 10);
    screen.stage().add(make<Quad>(10, 10, WHITE));
    auto group = screen.stage().add(make<Container>());
    group->setAlpha(0.5);
    auto image = group->add(make<Image>(textureFromLetters({"w"})), 0, 0, 10, 10);
    image->setTint(0xFF0000);
    image->setAlpha(0.5);
    const Colour mixed = screen.colourAt(5, 5);
    EXPECT_EQ(mixed >> 16, 0xFFu);
    EXPECT_NEAR(mixed & 0xFF, 0xBF, 1);
}

TEST(Painting, NamesLieAboveAllFiguresOfTheirScene) {
    Screen screen(40, 10);
    const auto scene = screen.stage().add(make<Scene>());
    const auto named = scene->add(make<Container>(), 10, 0);
    named->add(make<Foreground>())->add(make<Quad>(10, 10, GREEN));
    const auto neighbour = scene->add(make<Quad>(40, 10, RED));
    EXPECT_EQ(screen.colourAt(9, 5), RED);
    EXPECT_EQ(screen.colourAt(10, 5), GREEN);
    EXPECT_EQ(screen.colourAt(20, 5), RED);
    named->setAlpha(0);
    EXPECT_EQ(screen.colourAt(10, 5), RED) << "a name must fade together with its figure";
    named->setAlpha(1);
    screen.stage().add(neighbour);
    EXPECT_EQ(screen.colourAt(10, 5), RED) << "an object above the scene must cover the name";
}

TEST(Filter, IsAppliedToTheColoursBeforeTheTransparency) {
    Screen screen(10, 10);
    auto group = screen.stage().add(make<Container>());
    group->add(make<Quad>(10, 10, 0x204060), 0, 0);
    // Red gets the value of blue, green becomes 0, and blue is reduced to 0.3 of its value.
    const ColourMatrix red{0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0.3f, 0, 0, 0, 0, 0, 1, 0};
    group->setFilter(make<ColourFilter>(red));
    EXPECT_EQ(screen.colourAt(5, 5), 0x60001Du);
    group->setFilter(ColourFilter::brightness(0.5));
    EXPECT_NEAR(screen.colourAt(5, 5) & 0xFF, 0xE0, 1);
    group->setAlpha(0.5);
    EXPECT_NEAR(screen.colourAt(5, 5) & 0xFF, 0x70, 1);
    group->setFilter(ColourFilter::saturation(-1));
    const Colour grey = screen.colourAt(5, 5);
    EXPECT_EQ(grey & 0xFF, grey >> 16);
    // A filter that also changes the transparency is applied to the group as a whole, not to each of its
    // objects.
    group->setAlpha(1);
    group->add(make<Quad>(10, 10, 0x204060));
    group->setFilter(
        make<ColourFilter>(ColourMatrix{1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0.5f, 0}));
    EXPECT_NEAR(screen.colourAt(5, 5) & 0xFF, 0x30, 1);
}

TEST(Filter, AGlowIsOnlyVisibleAroundItsObject) {
    Screen screen(100, 100);
    auto quad = screen.stage().add(make<Quad>(40, 40, BLUE), 30, 30);
    quad->setFilter(make<GlowFilter>(0xFFFF00, 2, 8));
    EXPECT_EQ(screen.colourAt(50, 50), BLUE);
    EXPECT_GT(screen.colourAt(28, 50) >> 16, 0x80u);
    EXPECT_EQ(screen.colourAt(28, 50) & 0xFF, 0u);
    EXPECT_EQ(screen.colourAt(5, 50), BLACK);
    screen.save("glow");
}

TEST(Clip, RaisesAnEventAfterEachPassEvenWithoutFrames) {
    auto clip = make<FrameClip>(std::vector{textureFromLetters({"r"}), textureFromLetters({"gg"})}, 10);
    int passes = 0;
    clip->on("complete", clip.get(), [&] { ++passes; });
    clip->advance(0.15);
    EXPECT_EQ(clip->frame(), 1);
    EXPECT_EQ(clip->width(), 2);
    clip->advance(0.2);
    EXPECT_EQ(passes, 1);
    clip->setLooping(false);
    clip->advance(1);
    EXPECT_EQ(passes, 2);
    EXPECT_EQ(clip->frame(), 1);
    clip->play();
    EXPECT_EQ(clip->frame(), 0);
    clip->setFrames({});
    clip->advance(0.01);
    clip->advance(0.01);
    EXPECT_EQ(passes, 3);
}

TEST(Painting, LightIsAddedToTheColoursBelowEvenWithAFilter) {
    Screen screen(40, 40);
    screen.stage().add(make<Quad>(40, 40, RED));
    const auto light = screen.stage().add(make<Additive<Image>>(textureFromLetters({"g"})));
    screen.stage().add(make<Image>(textureFromLetters({"b"})), 5, 0);
    EXPECT_EQ(screen.colourAt(0, 0), RED | GREEN);
    EXPECT_EQ(screen.colourAt(5, 0), BLUE);
    light->setFilter(ColourFilter::saturation(0));
    EXPECT_EQ(screen.colourAt(0, 0), RED | GREEN);
}
