#include "game/Played.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/NoticeBoardCmd.h"
#include "game/records/noticeBoard/NoticeBoardVO.h"
#include "kit/List.h"

using namespace game;

namespace {

Value notice(const char* title, int order, const std::string& content) {
    return Value::object({{"title", title}, {"order", order}, {"is_new", "0"}, {"notice_content", content}});
}

}  // namespace

TEST(NoticeBoard, GreetsThePlayerWithTheFirstNoticeAndShowsWhatHePicks) {
    Played played;
    std::string scroll;
    for (int i = 1; i <= 60; ++i)
        scroll += "第" + std::to_string(i) + "条军令<br/>";
    Value list = Value::array(
        {notice("其十", 10, "十面埋伏"), notice("其九", 9, scroll), notice("其二", 2, "二虎相争")});
    played.server().on.instead(NoticeBoardCmd::DEST, NoticeBoardCmd::GET_NOTICE, [&] {
        return Value::object({{"list", list}});
    });

    played.arrive();
    ASSERT_TRUE(played.reads("二虎相争"));
    auto* titles = played.find<kit::List>("notices");
    std::string order;
    for (const Value& entry : titles->dataProvider()->items())
        order += entry.as<NoticeBoardVO>()->title;
    EXPECT_EQ(order, "其二其九其十");

    auto* page = played.find<kit::ScrollContainer>("notice");
    played.tap("其九");
    ASSERT_TRUE(played.reads("第60条军令"));
    played.drag({600, 500}, {600, 200});
    played.step(2);
    EXPECT_GT(page->scrollY(), 100);
    played.tap("其十");
    ASSERT_TRUE(played.reads("十面埋伏"));
    EXPECT_EQ(page->scrollY(), 0);

    // The notice that the player has read last is still selected, although a newer notice is above it.
    list = Value::array(
        {notice("其一", 1, "一鼓作气"), notice("其十", 10, "十面埋伏"), notice("其二", 2, "二虎相争")});
    ModuleManager::openByName("noticeBoard");
    ModuleManager::openByName("noticeBoard");
    ASSERT_TRUE(played.reads("其一"));
    EXPECT_EQ(titles->selectedItem()["title"].text(), "其十");
    EXPECT_TRUE(played.isReadable("十面埋伏"));

    // A reply without notices changes nothing.
    list = Value::array();
    ModuleManager::openByName("noticeBoard");
    EXPECT_FALSE(ModuleManager::showingWindow());
    ModuleManager::openByName("noticeBoard");
    played.step(2);
    EXPECT_TRUE(played.isReadable("其二"));
    EXPECT_TRUE(played.isReadable("十面埋伏"));
}

TEST(NoticeBoard, Pictures) {
    for (const int width : {960, 1136}) {
        Played played(width, 640);
        played.arrive();
        ASSERT_TRUE(played.reads("各位主公"));
        played.step(1);
        played.save("notice-board-" + std::to_string(width));
    }
}
