// Two offers have no button on the screen, but are ready for one.
#include "game/modules/trade/TradeView.h"
#include "game/modules/trade/patrs/TradeWin.h"
#include "game/modules/trades/Trading.h"

using namespace game;

using HiddenOffers = Trading;

TEST_F(HiddenOffers, ASummonedCaravanIsOfTheTopGradeAndCannotBeRefreshed) {
    open("trade");
    setPurse(130, 1000);
    // With no button to press, the test calls the view itself. Of the 130 gold, the named price of
    // 120 leaves 10.
    ModuleManager::view<trade::TradeView>()->tradeWin()->askToSummon();
    ASSERT_TRUE(reads("花费：120"));
    press("召唤");
    EXPECT_EQ(gold(), 10);
    EXPECT_TRUE(isReadable("顶级"));
    EXPECT_FALSE(isEnabled("yinbi"));
    EXPECT_FALSE(isEnabled("yuanbao"));
}

TEST_F(HiddenOffers, TheStarsRiseToTheTopForTheGoldThatWasNamed) {
    open("astrology");
    setPurse(170, 0);
    EXPECT_FALSE(isReadable("召唤"));
    // The button exists but is hidden, so the test has to show it before it can be pressed. The
    // 170 gold less 160 leave 10.
    find("btnTop")->setVisible(true);
    press("btnTop");
    ASSERT_TRUE(reads("花费：160"));
    press("购买");
    EXPECT_EQ(gold(), 10);
    EXPECT_FALSE(isEnabled("btnTop")) << "the top star is lit";
}
