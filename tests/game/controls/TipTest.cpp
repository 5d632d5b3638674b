/*
 * Tips, a reward strip, a shop and a countdown are opened on a simulated screen and judged by
 * their visible texts, positions and events. The tables are loaded first, because the cards and
 * items come from them. After a popup is shown, a step usually follows before its texts are read.
 * Records from the tables are copied before a test changes them, since the tables are shared by
 * the whole program.
 */
#include "engine/core/Event.h"
#include "game/controls/AmountText.h"
#include "game/controls/Countdown.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/ItemTip.h"
#include "game/controls/items/RewardListTip.h"
#include "game/controls/shops/TowerShopWin.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/records/common/UserData.h"
#include "game/records/role/RoleItemData.h"
#include "game/records/smithy/StrengthenDesc.h"
#include "game/support/GameScreen.h"

using namespace game;

namespace {

struct Tips : testing::Test {
    Tips() { screen.loadTables(); }

    /// Returns the texts of all visible labels and buttons in the container, in the order in which they are
    /// drawn.
    static std::string visibleTexts(const Container& container) {
        std::string texts;
        for (const auto& child : container.children()) {
            if (!child->isVisible())
                continue;
            // The order of the casts matters: a button is read by its label and not searched for
            // inner parts. A hidden container was skipped above together with everything in it.
            if (const auto* label = dynamic_cast<Label*>(child.get()))
                texts += label->text() + "|";
            else if (const auto* button = dynamic_cast<Button*>(child.get()))
                texts += button->label() + "|";
            else if (const auto* innerContainer = dynamic_cast<Container*>(child.get()))
                texts += visibleTexts(*innerContainer);
        }
        return texts;
    }
    static bool contains(const std::string& texts, std::string_view part) {
        return texts.find(part) != std::string::npos;
    }

    GameScreen screen;
};

}  // namespace

TEST_F(Tips, ACardTipListsTheSkillsThatTheCardWillLearn) {
    // The grade is raised below, so the test works on a clone and leaves the card in the table
    // alone.
    const auto card = DataManager::getCardByID(Card::SHU_SPEARMAN)->clone();
    CardTip::show(card, "left");
    screen.step();
    // The popup opened last is at the back of the list. The reference stays in use for the later
    // calls, which show the same tip again.
    auto& tip = *dynamic_cast<CardTip*>(PopUps::all().back().get());
    EXPECT_EQ(tip.x(), 0);
    EXPECT_TRUE(contains(visibleTexts(tip), "LV5→")) << visibleTexts(tip);
    EXPECT_TRUE(contains(visibleTexts(tip), "LV10→"));

    // At grade 5 the skill of level 5 counts as learnt, so only the one of level 10 is still
    // announced.
    card->grade = 5;
    CardTip::show(card, "right");
    screen.step();
    EXPECT_FALSE(contains(visibleTexts(tip), "LV5→"))
        << "the card was upgraded, so the tip must no longer announce this skill";
    EXPECT_TRUE(contains(visibleTexts(tip), "LV10→"));
    EXPECT_EQ(tip.x(), 0) << "an open tip must not move";

    int closeCount = 0;
    const auto listener = make<Object>();
    // Both ways of closing are counted: the tap beside the tip makes 1 and the call of close makes
    // 2.
    CardTip::popUpContentManager()->on("close", listener.get(), [&] { ++closeCount; });
    screen.tap({900, 600});
    EXPECT_EQ(closeCount, 1);
    CardTip::show(card, "right");
    // Now that the tip was closed in between, "right" takes effect and moves it from 0 to 360.
    EXPECT_EQ(tip.x(), 360);
    CardTip::close();
    EXPECT_EQ(closeCount, 2);
}

TEST_F(Tips, AnArrowShowsThatThereAreMoreSkills) {
    // The using-declarations make inherited members public here, so the test can look at the arrow
    // and scroll the list.
    struct OpenTip : CardTip {
        using CardTip::imgNextArrow;
        using CardTip::scrollContainerSkill;
    };
    const auto tip = make<OpenTip>();
    const auto card = DataManager::getCardByID(Card::SHU_SPEARMAN)->clone();
    tip->setData(card);
    tip->open();
    screen.step();
    EXPECT_FALSE(tip->imgNextArrow->isVisible());
    // Eight more copies of one skill make the list longer than its area. They go into the clone,
    // and setData must be called again to show them.
    for (int i = 0; i < 8; ++i)
        card->skills.push_back(DataManager::getCardByID(Card::SHU_SPEARMAN)->skills_next[0]->next_skill);
    tip->setData(card);
    screen.step();
    EXPECT_TRUE(tip->imgNextArrow->isVisible());
    // The quick drag over 440 leaves the list moving, and two seconds give it time to reach its
    // end.
    screen.drag({610, 460}, {610, 20}, 0.1);
    screen.step(2);
    EXPECT_FALSE(tip->imgNextArrow->isVisible()) << "the arrow must disappear at the end of the list";
    // Going back to the start must bring the arrow back, so it follows the scroll position and not
    // only the data.
    tip->scrollContainerSkill->scrollToStart(0.1);
    screen.step(0.3);
    EXPECT_TRUE(tip->imgNextArrow->isVisible());
    tip->doClose();
}

TEST_F(Tips, AnItemTipHasTheButtonsThatItsCallerChooses) {
    const auto item = DataManager::getItemByID(Item::HONOUR);
    std::string chosenItems;
    auto owner = make<Object>();
    // The handler adds a word for each call, so "item " proves exactly one call with the very item
    // that was shown.
    ItemTip::show(
        item,
        {owner.get(),
         [&](const Value& chosenItem) { chosenItems += chosenItem == Value(item) ? "item " : "?"; }},
        "使用");
    screen.step();
    screen.tap("使用");
    EXPECT_EQ(chosenItems, "item ");
    EXPECT_FALSE(PopUps::isShown(&ItemTip::instance()));

    // The finger goes down before the tip opens and comes up afterwards, outside of it. Only a tap
    // that begins while the tip is open may close it.
    screen.stage().touchBegan(1, {5, 5});
    ItemTip::show(item, {}, ItemTip::NO_BUTTONS);
    screen.stage().touchEnded(1, {5, 5});
    EXPECT_TRUE(PopUps::isShown(&ItemTip::instance())) << "the tap that has opened the tip must not close it";
    EXPECT_FALSE(contains(visibleTexts(ItemTip::instance()), "关闭"));
    // A tap on the tip itself leaves it open, and the one in the corner closes it.
    screen.tap({480, 300});
    EXPECT_TRUE(PopUps::isShown(&ItemTip::instance()));
    screen.tap({5, 5});
    EXPECT_FALSE(PopUps::isShown(&ItemTip::instance()));
}

TEST_F(Tips, TheTipOfEquipmentShowsItsLevelAndItsEffects) {
    // The piece is a copy of the item in the table, so the levels set below do not change the
    // helmet that is compared with it.
    const auto piece = make<RoleItemData>();
    piece->copy(DataManager::getItemByID(Item::CLOTH_HELMET).get());
    piece->intensifyLv = 5;
    // Shows the item, reads the texts and closes the tip again, so that each call starts with a
    // newly opened tip.
    const auto tipTexts = [&](const Value& item) {
        ItemTip::show(item);
        screen.step();
        const std::string texts = visibleTexts(ItemTip::instance());
        ItemTip::instance().close();
        return texts;
    };
    EXPECT_TRUE(contains(tipTexts(piece), "强化：5/60")) << tipTexts(piece);
    EXPECT_FALSE(contains(tipTexts(DataManager::getItemByID(Item::CLOTH_HELMET)), "强化"));
    // With a maximum of 0 there is no level to show, and the tip says that the item cannot be
    // strengthened.
    piece->max_lv = 0;
    EXPECT_TRUE(contains(tipTexts(piece), "不可强化"));
    // The player has level 30. A required level of 31 is coloured, while 30 is written plainly,
    // because an equal level is enough.
    DataManager::userData->level = 30;
    piece->use_level = 31;
    EXPECT_TRUE(contains(tipTexts(piece), "<font color='#ffb0a0'>31</font>"));
    piece->use_level = 30;
    EXPECT_TRUE(contains(tipTexts(piece), "使用等级：30"));

    auto strength = make<StrengthenDesc>();
    strength->equipPropety = {"1", "9", "2"};
    // The row is chosen by the level of the piece: level 5 takes the entry at index 5, "30,5,12".
    // Its numbers belong to the properties "1", "9" and "2" in this order. The first gives the +30
    // and the last the +12, while the 5 for "9" does not appear.
    strength->strengthPropety = {"", "", "", "", "", "30,5,12"};
    DataManager::itemStrengthDesc[7] = strength;
    // This id connects the piece with the description stored under 7. The entry is erased at the
    // end, because the table outlives the test.
    piece->item_id = 7;
    EXPECT_TRUE(contains(tipTexts(piece), "| " + text("hp") + "+30   " + text("gongji") + "+12   |"))
        << tipTexts(piece);
    piece->equip_type = 10;
    EXPECT_FALSE(contains(tipTexts(piece), text("naijiudu")));
    // The line appears only now that there is a value to show; the equipment type alone was not
    // enough.
    piece->durable = 45;
    EXPECT_TRUE(contains(tipTexts(piece), text("naijiudu") + "：45"));
    DataManager::itemStrengthDesc.erase(7);
}

TEST_F(Tips, TheRewardStripShowsAllRewardsUntilTheNextTap) {
    const Value cards = Value::array({DataManager::getCardByID(Card::SHU_SPEARMAN)});
    screen.stage().touchBegan(1, {5, 5});
    // The extra rewards are written as amount and name, a negative amount included. They must not
    // be added to the caller's own array, whose size is checked below.
    RewardListTip::show(cards, {.silver = -500, .jixing = 2, .cardExp = 7}, "恭喜");
    screen.stage().touchEnded(1, {5, 5});
    screen.step();
    // The test must stop here if nothing is open, because the next line takes the last element of
    // the list.
    ASSERT_FALSE(PopUps::all().empty()) << "a finger that was down before the strip must not close it";
    const Ref<DisplayObject> strip = PopUps::all().back();
    const std::string texts = visibleTexts(*dynamic_cast<Container*>(strip.get()));
    EXPECT_EQ(texts, "恭喜|-500|银币|2|星星|7|卡牌经验|");
    EXPECT_EQ(cards.size(), 1) << "the caller's list must not change";
    // A tap in the middle of the screen closes the strip, while an item tip stays open there.
    screen.tap({480, 320});
    EXPECT_FALSE(PopUps::isShown(strip.get()));

    RewardListTip::show({});
    // The switch is static, so it is turned on again right after the call; otherwise later strips
    // would not appear either.
    RewardListTip::enbabled = false;
    RewardListTip::show(cards);
    RewardListTip::enbabled = true;
    EXPECT_FALSE(PopUps::isShown(strip.get()));
}

TEST_F(Tips, AShopAsksAgainBeforeALargePurchase) {
    auto shop = make<TowerShopWin>();
    LayerManager::window()->add(shop);
    shop->buyWinState()->setCurrency("通天塔币");
    std::string bought;
    shop->on("buyShopItem", shop.get(), [&](Event& event) { bought += event.data["num"].toText() + " "; });
    // Raises the event of a chosen shop item and buys the largest number, 99. The window left from
    // the call before is removed first.
    const auto choose = [&](int price) {
        shop->comfirmRemove();
        shop->shopItemList()->bubble("confirmBuyItem", {{"item_id", 3}, {"need_money", price}});
        screen.step();
        screen.tap("最大");
        screen.tap("确定");
    };
    // 99 pieces for 50 cost 4950 and are bought at once. For 60 they cost 5940, and the shop asks
    // first, so the second check finds no new purchase.
    choose(50);
    EXPECT_EQ(bought, "99 ");
    choose(60);
    EXPECT_EQ(bought, "99 ");
    screen.tap("关闭");
    EXPECT_TRUE(PopUps::isShown(shop->buyWinState()))
        << "the button must close only the question, not the window for the purchase";
    EXPECT_TRUE(screen.isReadable("5940 通天塔币"))
        << "a currency without a picture must be shown by its name";
    // The first tap asks the question again, and only the second one buys.
    screen.tap("确定");
    screen.tap("确定购买");
    EXPECT_EQ(bought, "99 99 ");
    shop->comfirmRemove();
    EXPECT_TRUE(PopUps::all().empty());
}

TEST_F(Tips, RewardsAndPricesAreRoundedDifferently) {
    // Rewards are cut to two decimals, so 12345 becomes 1.23 and 15000 becomes 1.50. Prices keep
    // all their digits and drop zeros at the end. Both write 10000 in full and 20000 without
    // decimals.
    const std::tuple<int, const char*, const char*> cases[] = {
        {-5, "-5", "-5"},           {10000, "10000", "10000"}, {12345, "1.23万", "1.2345万"},
        {15000, "1.50万", "1.5万"}, {20000, "2万", "2万"},
    };
    for (const auto& [amount, award, price] : cases) {
        EXPECT_EQ(rewardAmountText(amount), award);
        EXPECT_EQ(priceAmountText(amount), price);
    }
}

TEST_F(Tips, ACountdownShowsTheRightTimeAfterAPause) {
    auto countdown = make<Countdown>();
    std::string events;
    countdown->on("change", countdown.get(), [&] { events += countdown->text() + " "; });
    countdown->on("complete", countdown.get(), [&] { events += "over"; });
    countdown->start(3700);
    // The time is slightly longer than a second, so exactly one tick falls into it. The start
    // itself has already raised the first change: 3700 seconds are 01:01:40.
    screen.step(1.01);
    EXPECT_EQ(events, "01:01:40 01:01:39 ");
    // The clock moves on by 3690 seconds without a frame, as if the game had been paused. Of 3700
    // seconds 7.98 are left after the next step, shown as 8. Counting frames alone would still
    // show more than an hour.
    RealTime::step(3690 * 1000);
    screen.step(1.01);
    EXPECT_EQ(countdown->secondsLeft(), 8);
    events.clear();
    screen.step(20);
    // The last 13 characters are "00:00:00 over", so the zero is shown before the end is
    // announced, and nothing follows it.
    EXPECT_EQ(events.substr(events.size() - 13), "00:00:00 over");
    EXPECT_FALSE(countdown->isRunning());
}
