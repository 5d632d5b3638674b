/*
 * Checks how a label and the text inside it share out the space: natural size, alignment,
 * squeezing, wrapping and markup.
 */
#include "kit/Label.h"

#include <gtest/gtest.h>

#include "engine/text/Text.h"

using namespace kit;
using engine::format;

TEST(Label, IsAsLargeAsItsTextUnlessItIsGivenASize) {
    auto label = make<Label>("攻击力提升", format({.size = 20, .align = Align::Centre}));
    label->validate();
    EXPECT_EQ(label->width(), 100);
    EXPECT_EQ(label->height(), 24);

    label->setWidth(140);
    label->validate();
    const auto* text = label->childAt(0);
    EXPECT_EQ(text->x(), 20);
    label->setWidth(80);
    label->validate();
    EXPECT_EQ(text->bounds(), (Rect{0, 0, 80, 24})) << "a text that is too wide must be squeezed";

    int resized = 0;
    label->on("resize", label.get(), [&] { ++resized; });
    label->setWrap(true);
    label->setWidth(70);
    label->validate();
    // Three characters of 20 fit into 70, so five need two lines of 24. The longer line is 60 wide
    // and starts at 5.
    EXPECT_EQ(label->height(), 48);
    EXPECT_EQ(text->x(), 5);
    // Once for the width, once for the height.
    EXPECT_EQ(resized, 2);

    label->useNaturalWidth();
    label->setMarkup(true);
    label->setText("<font size='30'>大</font>");
    label->validate();
    EXPECT_EQ(label->width(), 30);
}
