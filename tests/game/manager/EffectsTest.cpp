/*
 * Checks banners, frame animations and colour filters by stepping the clock and reading colours
 * from the screen. The fixture replaces the "effect" atlas with one made of white pictures, so an
 * effect is visible as white at a known place. Effects must remove themselves from the stage when
 * their time is over, and unknown names must add nothing to it.
 */
#include <gtest/gtest.h>

#include "engine/display/Image.h"
#include "engine/render/TexturePage.h"
#include "game/manager/EffectManager.h"
#include "game/manager/FilterManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"
#include "support/LogCapture.h"
#include "support/Screen.h"

using namespace game;

namespace {

struct Effects : testing::Test {
    Screen screen;
    // The game's own atlas, which other tests need again.
    Ref<TextureAtlas> originalAtlas = ResourceManager::instance().getTextureAtlas("effect");

    // originalAtlas was filled before this runs, so it still holds the game's atlas. It is null if
    // none was loaded, and then TearDown has nothing to put back.
    void SetUp() override {
        // This size puts the centre at (480, 320), from which the banner's position below is
        // counted.
        GameConfig::gameWidth = 960;
        GameConfig::gameHeight = 640;
        ResourceManager::instance().removeTextureAtlas("effect", false);
        // All bytes are 255, which makes each pixel opaque white. Both frames are as large as the
        // whole picture.
        Picture white(40, 20);
        std::fill(white.pixels.begin(), white.pixels.end(), 255);
        const XmlDocument description = XmlDocument::parse(
            std::string_view("<TextureAtlas><SubTexture name='wish1' width='40' height='20'/>"
                             "<SubTexture name='wish2' width='40' height='20'/></TextureAtlas>"),
            "effect");
        ResourceManager::instance().addTextureAtlas(
            "effect", make<TextureAtlas>(make<TexturePage>(std::move(white)), description));
    }
    void TearDown() override {
        ResourceManager::instance().removeTextureAtlas("effect");
        if (originalAtlas)
            ResourceManager::instance().addTextureAtlas("effect", originalAtlas);
    }
};

}  // namespace

TEST_F(Effects, ABannerGrowsForAMomentAndDisappears) {
    const LogCapture expectedMistakes;
    // The offset of -100 moves the centre to y = 220. The banner is 20 high and ends at 230, so
    // the point at 235 turns white only while the banner is more than 1.5 times as large.
    EffectManager::showSuccessEffect("wish1", 0, -100);
    EXPECT_EQ(screen.colourAt(480, 220), 0xFFFFFF);
    EXPECT_EQ(screen.colourAt(480, 235), 0);
    screen.step(0.2);
    EXPECT_EQ(screen.colourAt(480, 235), 0xFFFFFF);
    screen.step(0.2);
    EXPECT_EQ(screen.colourAt(480, 235), 0);
    screen.step(0.45);
    EXPECT_EQ(screen.colourAt(480, 220), 0xFFFFFF);
    screen.step(0.6);
    EXPECT_EQ(screen.stage().count(), 0);
    EffectManager::showSuccessEffect("no such banner");
    EXPECT_EQ(screen.stage().count(), 0);
}

TEST_F(Effects, AnAnimationDisappearsTogetherWithItsCover) {
    const LogCapture expectedMistakes;
    // The green quad shows whether the cover is there: black at (600, 400), away from both
    // animations, can only come from the cover. It is also the one object that must remain on the
    // stage.
    screen.stage().add(make<Quad>(960, 640, 0x00FF00));
    EffectManager::showEffectByModel("no such frames", 0, 0, 10, "effect", 1);
    EXPECT_EQ(screen.stage().count(), 1);
    EffectManager::showEffectByModel("wish", 100, 50, 10, "effect", 1);
    EffectManager::showEffect("wish", 300, 50, 10);
    screen.step(0.1);
    EXPECT_EQ(screen.colourAt(110, 55), 0xFFFFFF);
    EXPECT_EQ(screen.colourAt(310, 55), 0xFFFFFF);
    EXPECT_EQ(screen.colourAt(600, 400), 0);
    screen.step(0.2);
    EXPECT_EQ(screen.stage().count(), 1);
    EXPECT_EQ(screen.colourAt(110, 55), 0x00FF00);
}

TEST_F(Effects, FiltersChangeColoursAndTheGlowRemovesOnlyItself) {
    const auto quad = screen.stage().add(make<Quad>(100, 100, 0x4060C8));
    const std::pair<Ref<Filter>, Colour> cases[] = {{FilterManager::disabledFilter(), 0x5E5E5E},
                                                    {FilterManager::redFilter(), 0xC8003C},
                                                    {FilterManager::greenFilter(), 0x00C83C},
                                                    {FilterManager::blueFilter(), 0x0064C8}};
    for (const auto& [filter, colour] : cases) {
        quad->setFilter(filter);
        const Colour visibleColour = screen.colourAt(50, 50);
        // Compares blue, green and red one by one, because a tolerance on the whole number would
        // only help blue. For 0x4060C8, a shift of 8 leaves 0x60.
        for (const int shift : {0, 8, 16})
            EXPECT_NEAR(visibleColour >> shift & 255, colour >> shift & 255, 2) << std::hex << colour;
    }
    FilterManager::higtLight(quad.get(), 2);
    // The glow lasts two seconds, so it is still there after 1.9 and gone after 2.1.
    screen.step(1.9);
    EXPECT_TRUE(quad->filter());
    screen.step(0.2);
    EXPECT_FALSE(quad->filter());
    FilterManager::higtLight(quad.get(), 1);
    // Another filter takes the glow's place before its time is over. When the glow ends, it must
    // not remove this one.
    quad->setFilter(FilterManager::grayFilter());
    screen.step(1.1);
    EXPECT_EQ(quad->filter(), FilterManager::grayFilter().get());
}
