// Names with which a player could pretend to be somebody else.
#include "game/ConnectedTest.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "localserver/ladder/Ladder.h"
#include "localserver/people/Names.h"

using namespace localserver;

TEST(Names, NamesOfTheGamesStaffAreReserved) {
    for (const char* name : {"GM", "ＧＭ", "gm小助手", "Gm 01", "𝐆𝐌", "我是GM", "1gm", "客 服", "客·服",
                             "系統公告", "V客服", "QQ客服", "1客服", "S管理员"})
        EXPECT_TRUE(isReservedName(name)) << name;
    for (const char* name : {"刘备", "Sigma", "big man", "客家人", "♥"})
        EXPECT_FALSE(isReservedName(name)) << name;
}

TEST(Names, NamesThatLookAlikeHaveTheSameKey) {
    for (const char* name : {"BAO", "ｂａｏ", "b a o", "báo", "bao.", "b\u0430o"})
        EXPECT_EQ(lookAlikeKey(name), lookAlikeKey("bao")) << name;
    EXPECT_NE(lookAlikeKey("bao"), lookAlikeKey("baa"));
    EXPECT_NE(lookAlikeKey("刘备"), lookAlikeKey("刘邦"));
    EXPECT_NE(lookAlikeKey("♥"), lookAlikeKey("♠"));
}

struct Nameless : game::ConnectedTest {};

TEST_F(Nameless, AccountsWithoutACharacterCannotBeAttacked) {
    using Cmd = game::RankArenaCmd;
    enter();
    player().set("level", 40);
    const int idWithoutCharacter = server->players.findOrCreate("ghost")->id;
    for (const game::Command command :
         {Cmd::ATHLETICS_FIGHT_NOTICE, Cmd::ATHLETICS_FIGHT, Cmd::ATHLETICS_SEE_CARD})
        sendRequest(command, {{"defense_userid", idWithoutCharacter}, {"userid", idWithoutCharacter}});
    EXPECT_FALSE(Ladder::of(*server).has(idWithoutCharacter));
}
