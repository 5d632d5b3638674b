// The parts around the board, in whole battles against the local server.
#include "game/modules/battle/Fought.h"

using namespace game;
using namespace game::battle;

TEST(AroundTheBoard, RivalsTalkAndTheSavedBattleIsShownAgainLongAfter) {
    Fought fought(1136);
    auto plan = fought.plan(12);
    plan.key = "BTROOM";
    const auto battle = fought.start(plan);
    const std::string key = battle->key();
    ASSERT_TRUE(fought.awaitTurn());
    fought.pass(1.5);

    fought.tap("battleChat");
    fought.pass(0.5);
    fought.save("battle-whole-chat");
    fought.tap("求饶");
    EXPECT_TRUE(fought.reads("英雄！饶命！"));
    EXPECT_TRUE(fought.reads("看我这一手"));
    fought.save("battle-whole-talk");
    fought.tap(Fought::view()->btnMenu);
    fought.save("battle-whole-menu");
    fought.tap({568, 300});

    battle->decide(1);
    ASSERT_TRUE(fought.awaitEnd());
    fought.pass(1);
    fought.tap("保存战报");
    EXPECT_TRUE(fought.reads("战报保存成功"));
    fought.save("battle-whole-saved");
    fought.leave();

    for (int i = 0; i < 200; ++i)
        localserver::keepReport("other", {{21, Value::object()}});
    ModuleManager::tell("battle", "Report", key);
    ASSERT_TRUE(fought.awaitEnd());
    fought.pass(1);
    EXPECT_EQ(Fought::view()->finishPanel->status(), "win");
    EXPECT_FALSE(fought.isReadable("保存战报"));
    fought.leave();
}
