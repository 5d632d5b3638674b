// The parts around the board, in whole battles against the local server.
#include "game/modules/battle/BattleGame.h"
#include "game/net/cmd/BattlePushCmd.h"

using namespace game;
using namespace game::battle;

TEST(AroundTheBoard, OpponentsCanChatAndASavedBattleCanBeReplayedLater) {
    BattleGame game(1136);
    auto plan = game.createPlan(12);
    plan.key = "BTROOM";
    const auto battle = game.start(plan);
    // The key is kept because the replay at the end asks for the battle by it.
    const std::string key = battle->key();
    ASSERT_TRUE(game.awaitTurn());
    game.passSeconds(1.5);

    game.tap("battleChat");
    game.passSeconds(0.5);
    game.save("battle-whole-chat");
    game.tap("求饶");
    EXPECT_TRUE(game.waitForText("英雄！饶命！"));
    EXPECT_TRUE(game.waitForText("看我这一手"));
    game.save("battle-whole-talk");
    game.tap(BattleGame::view()->btnMenu);
    game.save("battle-whole-menu");
    // 568 is the middle of the screen, which is 1136 wide.
    game.tap({568, 300});

    battle->endNow(1);
    ASSERT_TRUE(game.awaitEnd());
    game.passSeconds(1);
    game.tap("保存战报");
    EXPECT_TRUE(game.waitForText("战报保存成功"));
    game.save("battle-whole-saved");
    game.closeResultScreen();

    // Stores 200 reports of another owner after the battle was saved. The replay then succeeds
    // only if the later reports have not pushed out the saved one.
    for (int i = 0; i < 200; ++i)
        localserver::keepReport("other", {{BattlePushCmd::BATTLE_INIT, Value::object()}});
    ModuleManager::tell("battle", "Report", key);
    ASSERT_TRUE(game.awaitEnd());
    game.passSeconds(1);
    // The replay must reach the same result as the battle that was ended for side 1, but it
    // doesn't offer to save the report again.
    EXPECT_EQ(BattleGame::view()->finishPanel->status(), "win");
    EXPECT_FALSE(game.isReadable("保存战报"));
    game.closeResultScreen();
}
