/*
 * Checks the notice window in the whole game: the order of the titles, the choice of a notice, the
 * scrolling and what remains when the window is opened again. The first test answers the request
 * for notices from a local variable and changes that variable between openings, so the same
 * handler sends different lists. The second test shows the server's normal notices at two screen
 * widths.
 */
#include "game/WholeGame.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/NoticeBoardCmd.h"
#include "game/records/noticeBoard/NoticeBoardVO.h"
#include "kit/List.h"

using namespace game;

namespace {

Value createNotice(const char* title, int order, const std::string& content) {
    return {{"title", title}, {"order", order}, {"is_new", "0"}, {"notice_content", content}};
}

}  // namespace

TEST(NoticeBoard, TheFirstNoticeIsOpenAtFirstAndThePlayerCanChooseOthers) {
    WholeGame game;
    std::string longText;
    // Sixty rows are more than the page can show, so there is something to scroll.
    for (int i = 1; i <= 60; ++i)
        longText += "第" + std::to_string(i) + "条军令<br/>";
    // Sent in the order 10, 9, 2 and expected as 2, 9, 10, so the window has to sort by number. As
    // texts, 10 would come first.
    Value notices = Value::array({createNotice("其十", 10, "十面埋伏"), createNotice("其九", 9, longText),
                                  createNotice("其二", 2, "二虎相争")});
    game.server().on.replace(NoticeBoardCmd::GET_NOTICE, [&] { return Value::object({{"list", notices}}); });

    game.enterWithNotices();
    ASSERT_TRUE(game.waitForText("二虎相争"));
    auto* titles = game.find<kit::List>("notices");
    std::string order;
    for (const Value& entry : titles->dataProvider()->items())
        order += entry.as<NoticeBoardVO>()->title;
    EXPECT_EQ(order, "其二其九其十");

    auto* page = game.find<kit::ScrollContainer>("notice");
    game.tap("其九");
    ASSERT_TRUE(game.waitForText("第60条军令"));
    game.drag({600, 500}, {600, 200});
    game.step(2);
    EXPECT_GT(page->scrollY(), 100);
    game.tap("其十");
    ASSERT_TRUE(game.waitForText("十面埋伏"));
    // A newly chosen notice starts at its top, not at the scroll position of the long one before
    // it.
    EXPECT_EQ(page->scrollY(), 0);

    // The notice that the player has read last is still selected, although a newer notice is above it.
    notices = Value::array({createNotice("其一", 1, "一鼓作气"), createNotice("其十", 10, "十面埋伏"),
                            createNotice("其二", 2, "二虎相争")});
    // The window is still open, so the first call closes it and the second opens it with a new
    // request.
    ModuleManager::openByName("noticeBoard");
    ModuleManager::openByName("noticeBoard");
    ASSERT_TRUE(game.waitForText("其一"));
    EXPECT_EQ(titles->selectedItem()["title"].text(), "其十");
    EXPECT_TRUE(game.isReadable("十面埋伏"));

    // A reply without notices changes nothing.
    notices = Value::array();
    ModuleManager::openByName("noticeBoard");
    EXPECT_FALSE(ModuleManager::showingWindow());
    ModuleManager::openByName("noticeBoard");
    game.step(2);
    EXPECT_TRUE(game.isReadable("其二"));
    EXPECT_TRUE(game.isReadable("十面埋伏"));
}

TEST(NoticeBoard, TheNoticesOpenOnNarrowAndWideScreens) {
    for (const int width : {960, 1136}) {
        WholeGame game(width, 640);
        game.enterWithNotices();
        ASSERT_TRUE(game.waitForText("各位主公"));
        game.step(1);
        game.save("notice-board-" + std::to_string(width));
    }
}
