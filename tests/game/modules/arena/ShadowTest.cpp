/*
 * Lets the player search for an arena opponent in vain and checks the pop-up of shadows that can
 * be fought instead. The shared fixture makes a room and starts the search in its constructor, so
 * a test only has to wait for the pop-up before it reads the list. The tests that fight read the
 * shadow's data while the pop-up is still open, and after the battle they compare the player's
 * merit with that shadow's score. The last test does without the search and pushes a shadow
 * straight to the player.
 */
#include "game/modules/arena/InArena.h"
#include "game/net/cmd/ArenaCmd.h"
#include "kit/PopUps.h"

using namespace game;
using namespace game::arena;

namespace {

struct SearchWithoutOpponent : InArena {
    /// The player is in a room and looks for opponents, but the server finds none.
    SearchWithoutOpponent() {
        player().own("arena").set("searches", 2);
        makeRoom();
        tapAndWait("main");
    }
    bool awaitShadows() {
        return runFastUntil([] { return PopUps::isShown(&shadowPopup()); }, 8);
    }
    // The index counts the visible cells from 0, so it matches the index in the data provider only
    // while the list is at its top. It must be smaller than the number of visible cells.
    CustomButton* fightButton(int index) {
        std::vector<CustomButton*> buttons;
        for (const auto& cell : shadowPopup().find<List>("shadows")->visibleCells())
            buttons.push_back(cell->find<CustomButton>("challenge"));
        return buttons[static_cast<std::size_t>(index)];
    }
};

}  // namespace

TEST(ArenaShadows, ThePlayerCanFightAShadowDuringTheSearch) {
    SearchWithoutOpponent game;
    // The server may leave out a 0, which means a woman here.
    game.server().switches.changePush = [](Command, const Value& value) {
        for (Value shadow : value)
            if (shadow["sex"].toInt() == 0)
                shadow.remove("sex");
        return value;
    };
    ASSERT_TRUE(game.awaitShadows());
    game.passSeconds(1);
    game.save("arena-shadows");
    EXPECT_TRUE(game.isReadable("，请选择对手"));
    // Must be read before the tap, because the pop-up is gone once the battle runs. Row 1 instead
    // of row 0 shows that the request names the tapped shadow and not simply the first one.
    const Value shadow = game.shadowPopup().find<List>("shadows")->dataProvider()->at(1);
    game.tap(game.fightButton(1));
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_EQ(game.server().lastRequest(ArenaCmd::SHADOW_BATTLE_START)["rid"], shadow["rid"]);
    EXPECT_FALSE(PopUps::isShown(&game.shadowPopup()));
    EXPECT_EQ(battle::BattleModel::infoData->music, "arenaBattle");
    game.decideBattle(true);
    EXPECT_EQ(game.merits().meritIn(RankListVO::SINGLES), shadow["score"].toInt());
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
}

TEST(ArenaShadows, TheWeakestShadowAttacksIfThePlayerChoosesNone) {
    SearchWithoutOpponent game;
    ASSERT_TRUE(game.awaitShadows());
    game.passSeconds(7);
    // The phone sleeps.
    engine::RealTime::step(20'000);
    game.step();
    EXPECT_TRUE(game.fightButton(0)->isEnabled());
    EXPECT_TRUE(game.runFastUntil([&] { return !game.fightButton(0)->isEnabled(); }, 3));
    const Value weakestShadow = game.shadowPopup().find<List>("shadows")->dataProvider()->at(0);
    ASSERT_TRUE(game.awaitBattle(4)) << "the countdown promises that the fight begins at its end";
    EXPECT_FALSE(PopUps::isShown(&game.shadowPopup()));
    game.decideBattle(true);
    EXPECT_EQ(game.merits().meritIn(RankListVO::SINGLES), weakestShadow["score"].toInt());
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
}

TEST(ArenaShadows, TheShadowsStayVisibleWhenAnotherWindowOpens) {
    SearchWithoutOpponent game;
    ASSERT_TRUE(game.awaitShadows());
    game.openFeature("setting");
    EXPECT_TRUE(PopUps::isShown(&game.shadowPopup()));
}

TEST(ArenaShadows, ShadowsThatTheServerDoesNotKnowDisappearAfterSomeTime) {
    InArena game;
    // No search is running here, so the pop-up must appear without the request to choose an
    // opponent.
    game.player().push(ArenaCmd::SHADOW_BATTLE_OPEN, Value::array({Value::object({{"userid", 20010},
                                                                                  {"rid", 1},
                                                                                  {"nickname", "影"},
                                                                                  {"score", 5},
                                                                                  {"aliases", "2"},
                                                                                  {"career_id", 51},
                                                                                  {"sex", 1}})}));
    game.passSeconds(1);
    ASSERT_TRUE(PopUps::isShown(&game.shadowPopup()));
    EXPECT_FALSE(game.isReadable("，请选择对手"));
    EXPECT_TRUE(game.isReadable("挑战强敌"));
    EXPECT_TRUE(game.isReadable("击杀+" + coloured(0xAEFF00, "50") + "万"));
    // The server refuses this fight, since it never offered the shadow. The refusal leaves the
    // pop-up open, and it has to close by itself later.
    game.tap(text("rank_tiaozhan").c_str());
    EXPECT_TRUE(game.readsMessage("影子玩家已经离开了"));
    EXPECT_TRUE(PopUps::isShown(&game.shadowPopup()));
    EXPECT_TRUE(game.runFastUntil([&] { return !PopUps::isShown(&game.shadowPopup()); }, 36));
}
