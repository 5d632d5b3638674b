// Names that could be mistaken for somebody else's.
#include "game/Connected.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "localserver/ladder/Ladder.h"
#include "localserver/people/Names.h"

using namespace localserver;

TEST(Names, NobodyPassesForThoseWhoRunTheGame) {
    for (const char* name : {"GM", "ＧＭ", "gm小助手", "Gm 01", "𝐆𝐌", "我是GM", "1gm", "客 服", "客·服",
                             "系統公告", "V客服", "QQ客服", "1客服", "S管理员"})
        EXPECT_TRUE(isReserved(name)) << name;
    for (const char* name : {"刘备", "Sigma", "big man", "客家人", "♥"})
        EXPECT_FALSE(isReserved(name)) << name;
}

TEST(Names, NobodyPassesForAnother) {
    for (const char* name : {"BAO", "ｂａｏ", "b a o", "báo", "bao.", "b\u0430o"})
        EXPECT_EQ(lookOf(name), lookOf("bao")) << name;
    EXPECT_NE(lookOf("bao"), lookOf("baa"));
    EXPECT_NE(lookOf("刘备"), lookOf("刘邦"));
    EXPECT_NE(lookOf("♥"), lookOf("♠"));
}

struct Nameless : game::Connected {};

TEST_F(Nameless, AccountsWithoutACharacterAreNoOpponents) {
    using Cmd = game::RankArenaCmd;
    enter();
    player().set("level", 40);
    const int ghost = server->players.of("ghost")->id;
    for (const int cmd : {Cmd::ATHLETICS_FIGHT_NOTICE, Cmd::ATHLETICS_FIGHT, Cmd::ATHLETICS_SEE_CARD})
        ask(Cmd::DEST, cmd, Value::object({{"defense_userid", ghost}, {"userid", ghost}}));
    EXPECT_FALSE(Ladder::of(*server).has(ghost));
}
