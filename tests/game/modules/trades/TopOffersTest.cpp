// With gold, the player can buy the highest grade of a caravan, or the highest star of the divination, at
// once.
#include "game/FeatureGameTest.h"
#include "game/manager/BuildSettings.h"

using namespace game;

using TopOffers = FeatureGameTest;

TEST_F(TopOffers, ASummonedCaravanHasTheHighestGradeAndCannotBeRefreshed) {
    openFeature("trade");
    save("caravan-summons");
    // The purse holds 10 gold more than the 120 that the question names, so the rest shows that
    // exactly this price was taken.
    setMoney(130, 1000);
    tapAndWait("summons");
    ASSERT_TRUE(waitForText("花费：120"));
    tapAndWait("buy");
    EXPECT_EQ(gold(), 10);
    EXPECT_TRUE(isReadable("顶级"));
    for (const char* button : {"yinbi", "yuanbao", "summons"})
        EXPECT_FALSE(isEnabled(button)) << button;
}

TEST_F(TopOffers, TheHighestStarCostsThePriceThatTheQuestionShows) {
    // The fourteen held pieces are set before the window opens, so that the saved picture shows
    // them.
    player().own("divination").set("held", std::vector<Value>(14, {{"type", "piece1"}}));
    openFeature("astrology");
    save("divination-full-page");
    setMoney(170, 0);
    tapAndWait("btnTop");
    ASSERT_TRUE(waitForText("花费：160"));
    tapAndWait("购买");
    EXPECT_EQ(gold(), 10);
    EXPECT_FALSE(isEnabled("btnTop")) << "the button must be disabled when the highest star is reached";
}

TEST_F(TopOffers, AreHiddenUnlessTheOperatorOpensThem) {
    // The setting is changed before either window opens, so both are opened under it. With "0",
    // neither may show the summoning text.
    BuildSettings::set("allDoors", "0");
    openFeature("trade");
    EXPECT_FALSE(isReadable("召唤"));
    closeWindow();
    openFeature("astrology");
    EXPECT_FALSE(isReadable("召唤"));
}
