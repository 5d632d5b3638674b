/*
 * Checks the size of the game area for various screens and how build settings are read from
 * arguments. Both are global state, so each test resets what it has changed.
 */
#include "game/manager/GameConfig.h"

#include <gtest/gtest.h>

#include "game/manager/BuildSettings.h"

using namespace game;

TEST(GameConfig, FitsTheGameAreaToTheScreen) {
    struct Case {
        const char* os;
        int screen[2];
        int game[2];
    };
    // For 800 x 480, a height of 640 gives a width of 800 * 640 / 480 = 1066.67, which is cut to
    // 1066. With "pc" the area is 1024 x 768 in spite of the wide screen.
    const Case cases[] = {
        {"android", {1280, 720}, {1136, 639}},  {"android", {2208, 1242}, {1136, 638}},
        {"android", {800, 480}, {1066, 640}},   {"android", {854, 480}, {1138, 640}},
        {"android", {2048, 1536}, {1024, 768}}, {"android", {1024, 768}, {1024, 768}},
        {"android", {1136, 640}, {1136, 640}},  {"pc", {1920, 1080}, {1024, 768}},
        {"android", {2340, 1080}, {1136, 638}},
    };
    for (const Case& c : cases) {
        BuildSettings::set("os", c.os);
        GameConfig::initialize(c.screen[0], c.screen[1]);
        EXPECT_EQ(GameConfig::gameWidth, c.game[0]) << c.screen[0];
        EXPECT_EQ(GameConfig::gameHeight, c.game[1]) << c.screen[0];
    }
    BuildSettings::reset();
    GameConfig::initialize(960, 640);
}

TEST(BuildSettings, AcceptsOnlyKnownSettings) {
    EXPECT_TRUE(BuildSettings::setFromArgument("payPort=8081"));
    EXPECT_FALSE(BuildSettings::setFromArgument("nonsense=1"));
    // An argument without a name and a value is refused, not treated as a mistake.
    EXPECT_FALSE(BuildSettings::setFromArgument("--tour"));
    EXPECT_EQ(BuildSettings::number("payPort"), 8081);
    BuildSettings::reset();
    EXPECT_EQ(BuildSettings::number("payPort"), 80);
}
