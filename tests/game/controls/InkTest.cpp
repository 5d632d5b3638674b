/*
 * Checks that readableOnLeather turns black into Ink::PLAIN, leaves light colours unchanged, and
 * lightens dark red to a red with more blue in it.
 */
#include "game/controls/Ink.h"

#include <gtest/gtest.h>

using namespace game;

TEST(Ink, DarkColoursBecomeLightAndKeepTheirHue) {
    EXPECT_EQ(readableOnLeather(0x000000), Ink::PLAIN);
    for (const engine::Colour light : {0xFFFFFFu, Ink::PLAIN, Ink::ACCENT, Ink::GOOD, Ink::BAD})
        EXPECT_EQ(readableOnLeather(light), light);
    const engine::Colour red = readableOnLeather(0x800000);
    EXPECT_EQ(red >> 16, 0xFFu);
    EXPECT_GT(red & 0xFF, 0x90u);
    EXPECT_LT(red & 0xFF, 0xD0u);
}
