// The whole game, already in the city, with functions that start battles and play them to the end.
#pragma once

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/FeatureGame.h"
#include "game/controls/Create.h"
#include "game/controls/FightStarter.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/battle/BattleView.h"
#include "game/modules/battle/finish/FinishScreen.h"
#include "localserver/battle/Battle.h"

namespace game::battle {

class BattleGame : public FeatureGame {
public:
    explicit BattleGame(int width = 960, bool isLively = false) : FeatureGame(width, 640, isLively) {
        enter();
        BattleModel::selectPlayRate = 1;
        setLogOutput([](std::string_view line) {
            if (line.find("gives up waiting") != line.npos || line.find("战斗出错了") != line.npos)
                ADD_FAILURE() << line;
        });
        for (const char* type : {"BattleStart", "MapRewardCallback", "BattleFinish"})
            starter->on(type, starter.get(), [this, type](Event& event) {
                starterEvents += type + (event.data.isText() ? ":" + event.data.text() : "") + " ";
            });
    }
    ~BattleGame() {
        starter->dispose();
        setLogOutput({});
    }

    static BattleView* view() { return ModuleManager::view<BattleView>(); }
    static BattleModel* model() { return ModuleManager::model<BattleModel>(); }

    /// Returns the plan of a battle between the player and a simulated bandit.
    localserver::BattlePlan createPlan(int level = 1) {
        return {.key = "BTMAP",
                .attackers = {localserver::fighterOf(player())},
                .defenders = {localserver::simulatedFighter("黄巾", level)}};
    }
    Ref<localserver::Battle> start(localserver::BattlePlan plan, FightSetup setup = {}) {
        starter->expectBattle(std::move(setup));
        return localserver::Battle::start(server(), std::move(plan));
    }

    /// Runs the game in steps of a tenth of a second until the condition is true, for at most `seconds`.
    /// Returns whether it is true.
    bool runFastUntil(const std::function<bool()>& condition, double seconds = 900) {
        for (int stride = 0; stride < seconds * 10 && !condition(); ++stride)
            runOnce(0.1);
        return condition();
    }
    void loseConnectionAndComeBack() {
        server().dropConnections();
        ASSERT_TRUE(runFastUntil([&] { return isReadable("连接断开"); }));
        reconnect();
        ASSERT_TRUE(waitUntil([&] { return player().isOnline(); }));
    }
    static bool isOwnTurn() { return view() && view()->btnEndRound && view()->btnEndRound->isEnabled(); }
    static bool isOver() { return view() && view()->finishPanel; }
    /// Waits until it is the player's turn. Returns false if the battle ends first.
    bool awaitTurn() {
        return runFastUntil([] { return isOwnTurn() || isOver(); }) && isOwnTurn();
    }
    bool awaitEnd() { return runFastUntil(isOver); }

    /// Waits for the end of the battle, and closes the result screen with its button.
    void closeResultScreen() {
        ASSERT_TRUE(awaitEnd());
        passSeconds(2);
        tap(view()->finishPanel->exitButton);
        EXPECT_FALSE(model() && model()->hasBattle());
        EXPECT_TRUE(LayerManager::scene()->isVisible());
        EXPECT_TRUE(LayerManager::battle()->children().empty());
    }

    const Ref<FightStarter> starter = make<FightStarter>();
    /// The events that `starter` has raised.
    std::string starterEvents;
};

}  // namespace game::battle
