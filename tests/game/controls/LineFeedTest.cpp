/*
 * Checks when the feed shows its note that there is no news: after an empty list has arrived, and
 * while no line is waiting or visible. The steps build on each other, as they share one feed.
 */
#include "game/controls/LineFeed.h"

#include <gtest/gtest.h>

#include "game/support/GameScreen.h"

using namespace game;

TEST(LineFeed, SaysThatThereIsNoNewsOnlyIfThereIsNone) {
    GameScreen screen;
    const auto feed = screen.stage().add(make<LineFeed>(LineFeed::Options{}), 0, 0, 600, 200);
    const auto showsNote = [&] {
        screen.step(0.1);
        return screen.isReadable("还没有新消息。");
    };
    EXPECT_FALSE(showsNote()) << "the server's list has not arrived yet";
    feed->setAnnouncements(Value::array());
    EXPECT_TRUE(showsNote());
    feed->clearLines();
    feed->setAnnouncements(Value::array({"许千里挖到了蓝钻"}));
    EXPECT_FALSE(showsNote()) << "the first line appears in a moment";
    screen.step(1);
    EXPECT_TRUE(screen.isReadable("许千里挖到了蓝钻"));
    // An empty list doesn't remove the line that is already shown, so the note must stay away.
    feed->setAnnouncements(Value::array());
    EXPECT_FALSE(showsNote()) << "the old line is still visible";
}
