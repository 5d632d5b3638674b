// Tests of small controls that many screens use.
#include "engine/core/Event.h"
#include "game/controls/ButtonGlow.h"
#include "game/controls/Create.h"
#include "game/controls/CustomFlag.h"
#include "game/controls/SendButton.h"
#include "game/controls/items/IconGrid.h"
#include "game/controls/items/Rewards.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/TradePopup.h"
#include "game/manager/DataManager.h"
#include "game/records/role/RoleItemData.h"
#include "game/support/GameScreen.h"

using namespace game;

namespace {

struct PieceTest : testing::Test {
    GameScreen screen;
};

}  // namespace

// Follows rewards from the server's numbers to the strip that the player sees. Types 1 to 4 become
// "S", "card", "item" and "M", and the entry with the unknown type 77 is left out.
TEST_F(PieceTest, NumberedRewardsGetTheUsualCodes) {
    screen.loadTables();
    // The type is a Value because it can arrive as a number or as text: the third entry passes
    // "3".
    const auto entry = [](const Value& type, int id, int num) {
        return Value::object({{"award_type", type}, {"award_id", id}, {"num", num}});
    };
    const auto rewards = rewardsOf(
        Value::array({entry(1, 0, 100), entry(2, Card::WOODEN_OX, 2), entry("3", Item::CLOTH_HELMET, 4),
                      entry(4, 0, 9), entry(77, 1, 1), entry(1, 0, 300)}),
        NUMBERED_REWARD_FORMAT);
    std::string rewardCodes;
    for (const auto& reward : rewards)
        rewardCodes += reward->type + std::to_string(reward->num) + " ";
    EXPECT_EQ(rewardCodes, "S100 card2 item4 M9 S300 ");
    // A value that is not a list gives no rewards, and no error.
    EXPECT_TRUE(rewardsOf("no list").empty());

    showRewards(rewards);
    screen.step();
    ASSERT_EQ(PopUps::all().size(), 1u);
    const auto& strip = dynamic_cast<const Container&>(*PopUps::all()[0]);
    // The strip has other children too, so the list is found by its type and not by its position.
    List* list = nullptr;
    for (const auto& child : strip.children())
        if (auto* found = dynamic_cast<List*>(child.get()))
            list = found;
    ASSERT_TRUE(list);
    // The six entries become five cells: the two amounts of silver are joined to 100 + 300 = 400,
    // the card with the number 2 takes two cells, and the item keeps one cell with its number 4.
    const auto& shown = list->dataProvider()->items();
    ASSERT_EQ(shown.size(), 5u) << "the strip must show medals, silver, the card twice, and the item";
    EXPECT_EQ(shown[0]["item_num"].toInt(), 9);
    EXPECT_EQ(shown[1]["item_num"].toInt(), 400) << "amounts of the same currency must be added up";
    EXPECT_EQ(shown[3]["id"].toInt(), Card::WOODEN_OX);
    EXPECT_EQ(shown[4]["item_num"].toInt(), 4);
    EXPECT_EQ(DataManager::getItemByID(Item::CLOTH_HELMET)->item_num, 0)
        << "the item's record in the table must not change";
}

// The taps with an empty text and with spaces must not reach the listener. The last text has
// spaces around a name, and is sent once by the button and once by the enter key, which makes 2.
TEST_F(PieceTest, AnEmptyInputIsNotSent) {
    auto input = screen.stage().add(make<TextInput>(), 100, 100, 300, 50);
    auto send = screen.stage().add(button("blue40", "查找"), 410, 100);
    int sentCount = 0;
    send->onTap(send.get(), [&] { ++sentCount; });
    bindSendButton(*input, *send);
    screen.step();
    screen.tap("查找");
    input->setText("   ");
    screen.tap("查找");
    EXPECT_EQ(sentCount, 0);
    input->setText(" 小龙女 ");
    screen.tap("查找");
    input->dispatch("enter");
    EXPECT_EQ(sentCount, 2);
}

TEST_F(PieceTest, DraggingAnIconGridOrTappingADotChangesItsPage) {
    auto slots = make<ListCollection>();
    for (int i = 0; i < 60; ++i) {
        auto item = make<RoleItemData>();
        // Slots 0 to 24 hold an item. The others have the id 0, which marks them as empty even
        // though they have a picture.
        item->item_id = i < 25 ? int{Item::CLOTH_HELMET} : 0;
        item->item_img = std::to_string(Item::CLOTH_HELMET);
        slots->append(item);
    }
    auto grid = screen.stage().add(make<IconGrid>(), 100, 100);
    grid->list()->setDataProvider(slots);
    screen.step();
    auto* dots = dynamic_cast<PageIndicator*>(grid->childAt(1));
    ASSERT_EQ(dots->pageCount(), 3);
    // A drag to the left by 250 leads to the next page.
    screen.drag({400, 200}, {150, 200});
    screen.step(1);
    EXPECT_EQ(dots->selectedIndex(), 1);
    // A point 15 from the right end lies on the last of the three dots, so the grid goes to page
    // 2.
    screen.tap(dots->toStage({dots->width() - 15, dots->height() / 2}));
    screen.step(1);
    EXPECT_EQ(grid->list()->pageIndex(), 2);

    // Goes back to the middle page. With 60 slots on three pages it shows 20 to 39, so it has both
    // the last filled slot, 24, and an empty one, 39.
    grid->list()->scrollToPage(1);
    screen.step();
    screen.tap(grid->list()->cellAt(39));
    EXPECT_EQ(grid->list()->selectedIndex(), -1) << "an empty slot must not be selectable";
    screen.tap(grid->list()->cellAt(24));
    EXPECT_EQ(grid->list()->selectedIndex(), 24);
}

TEST_F(PieceTest, ABadgeAndAGlowCanMarkAButton) {
    auto mail = screen.stage().add(button("blue48", "邮件"), 100, 100, 120, 60);
    auto flag = CustomFlag::show(mail.get(), 100, -8);
    screen.step();
    // The flag starts at 100 + 100, 100 - 8 on the screen, so this point lies 12 to the right of
    // its corner and 18 below it. The colour there tells whether the badge is drawn: it changes
    // with "3" and returns with an empty text.
    const Colour before = screen.colourAt(212, 110);
    flag->setData("3");
    screen.step();
    EXPECT_NE(screen.colourAt(212, 110), before);
    flag->setData("");
    screen.step();
    EXPECT_EQ(screen.colourAt(212, 110), before);

    mail->setVisible(false);
    // A flag for a hidden button is returned, but it isn't added to anything.
    EXPECT_FALSE(CustomFlag::show(mail.get())->parent());
    mail->setVisible(true);
    flag->remove();
    EXPECT_FALSE(flag->parent());

    auto glow = screen.stage().add(make<ButtonGlow>(mail.get()));
    // The glow is already centred on its button, but stays invisible until setOn.
    EXPECT_FALSE(glow->isVisible());
    EXPECT_EQ(glow->bounds().centre(), mail->bounds().centre());
    glow->setOn(true);
    screen.tap(mail);
    EXPECT_TRUE(glow->isOn()) << "the glow must not react to taps";
}

// The caller passes the name of the event and its data to show. The first answer gives "refresh"
// with 7. The second round is closed instead, so "start" is not raised and "Close" carries no
// data.
TEST_F(PieceTest, ATradePopupRaisesTheEventThatItsCallerHasChosen) {
    auto popup = make<TradePopup>();
    std::string events;
    for (const char* answer : {"refresh", "start", "Close"})
        popup->on(answer, popup.get(),
                  [&](Event& event) { events += event.type + event.data.toText() + " "; });
    CustomPopUpManager::show(popup.get());
    popup->show("刷新商队", "50", "确定吗？", "刷新", "refresh", true, 7);
    screen.step();
    screen.tap("刷新");
    EXPECT_FALSE(CustomPopUpManager::isPopUp(popup.get()));
    // The answer has closed the popup, so it must be added again before it gets its new texts.
    CustomPopUpManager::show(popup.get());
    popup->show("派遣商队", "免费", "确定吗？", "出发", "start", false);
    screen.step();
    screen.tap("关闭");
    EXPECT_EQ(events, "refresh7 Close ");
    EXPECT_FALSE(CustomPopUpManager::isPopUp(popup.get()));
}
