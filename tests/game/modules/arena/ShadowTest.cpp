#include "game/modules/arena/InArena.h"
#include "game/net/cmd/ArenaCmd.h"
#include "kit/PopUps.h"

using namespace game;
using namespace game::arena;

namespace {

struct Shadowed : InArena {
    /// The player is in a room and looks for opponents, but the server finds none.
    Shadowed() {
        player().own("arena").set("searches", 2);
        makeRoom();
        press("main");
    }
    bool awaitOffer() {
        return hurry([] { return PopUps::isShown(&shadows()); }, 8);
    }
    CustomButton* challenge(int place) {
        std::vector<CustomButton*> found;
        for (const auto& cell : shadows().find<List>("shadows")->shownCells())
            found.push_back(cell->find<CustomButton>("challenge"));
        return found[static_cast<std::size_t>(place)];
    }
};

}  // namespace

TEST(ArenaShadows, OneIsFoughtWhileTheSearchGoesOn) {
    Shadowed game;
    ASSERT_TRUE(game.awaitOffer());
    game.pass(1);
    game.save("arena-shadows");
    EXPECT_TRUE(game.isReadable("，请选择对手"));
    const Value wanted = game.shadows().find<List>("shadows")->dataProvider()->at(1);
    game.tap(game.challenge(1));
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_EQ(game.server().lastRequest(ArenaCmd::DEST, ArenaCmd::SHADOW_BATTLE_START)["rid"], wanted["rid"]);
    EXPECT_FALSE(PopUps::isShown(&game.shadows()));
    EXPECT_EQ(battle::BattleModel::infoData->music, "arenaBattle");
    game.decide(true);
    EXPECT_EQ(game.merits().of(RankListVO::SINGLES), wanted["score"].toInt());
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
}

TEST(ArenaShadows, TheyGoWhenNobodyChoosesThem) {
    Shadowed game;
    ASSERT_TRUE(game.awaitOffer());
    game.pass(27);
    EXPECT_TRUE(game.challenge(0)->isEnabled());
    EXPECT_TRUE(game.hurry([&] { return !game.challenge(0)->isEnabled(); }, 3));
    EXPECT_TRUE(game.hurry([&] { return !PopUps::isShown(&game.shadows()); }, 4));
    EXPECT_TRUE(game.hurry([&] { return !game.arena().isMatching(); }, 15)) << "nobody was found";
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
}

TEST(ArenaShadows, TheyStayWhateverWindowLeaves) {
    Shadowed game;
    ASSERT_TRUE(game.awaitOffer());
    game.open("setting");
    EXPECT_TRUE(PopUps::isShown(&game.shadows()));
}

TEST(ArenaShadows, ForgottenByTheServerTheyFreeTheScreen) {
    InArena game;
    game.player().push(ArenaCmd::COMMONDEST, ArenaCmd::SHADOW_BATTLE_OPEN,
                       Value::array({Value::object({{"userid", 20010},
                                                    {"rid", 1},
                                                    {"nickname", "影"},
                                                    {"score", 5},
                                                    {"aliases", "2"},
                                                    {"career_id", 51},
                                                    {"sex", 1}})}));
    game.pass(1);
    ASSERT_TRUE(PopUps::isShown(&game.shadows()));
    EXPECT_FALSE(game.isReadable("，请选择对手"));
    EXPECT_TRUE(game.isReadable("挑战强敌"));
    EXPECT_TRUE(game.isReadable("击杀+" + coloured(0xAEFF00, "50") + "万"));
    game.tap(text("rank_tiaozhan").c_str());
    EXPECT_TRUE(game.isTold("影子玩家已经离开了"));
    EXPECT_TRUE(PopUps::isShown(&game.shadows()));
    EXPECT_TRUE(game.hurry([&] { return !PopUps::isShown(&game.shadows()); }, 36));
}
