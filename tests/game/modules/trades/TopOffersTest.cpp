// With gold, the player can buy the highest grade of a caravan, or the highest star of the divination.
// Without it, he must draw until he is lucky.
#include "game/manager/BuildSettings.h"
#include "game/modules/trades/Trading.h"

using namespace game;

using TopOffers = Trading;

TEST_F(TopOffers, ASummonedCaravanIsOfTheTopGradeAndCannotBeRefreshed) {
    open("trade");
    save("caravan-summons");
    setPurse(130, 1000);
    press("summons");
    ASSERT_TRUE(reads("花费：120"));
    press("buy");
    EXPECT_EQ(gold(), 10);
    EXPECT_TRUE(isReadable("顶级"));
    for (const char* offer : {"yinbi", "yuanbao", "summons"})
        EXPECT_FALSE(isEnabled(offer)) << offer;
}

TEST_F(TopOffers, TheStarsRiseToTheTopForTheGoldThatWasNamed) {
    player().own("divination").set("held", std::vector<Value>(14, Value::object({{"type", "piece1"}})));
    open("astrology");
    save("divination-full-page");
    setPurse(170, 0);
    press("btnTop");
    ASSERT_TRUE(reads("花费：160"));
    press("购买");
    EXPECT_EQ(gold(), 10);
    EXPECT_FALSE(isEnabled("btnTop")) << "the top star is lit";
}

TEST_F(TopOffers, ArePartOfWhatOnlyTheOperatorOpens) {
    BuildSettings::set("allDoors", "0");
    open("trade");
    EXPECT_FALSE(isReadable("召唤"));
    closeWindow();
    open("astrology");
    EXPECT_FALSE(isReadable("召唤"));
}
