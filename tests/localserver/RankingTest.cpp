// Two friends on one server. Only one of them can have the first rank.
#include "localserver/people/Ranking.h"

#include "game/ConnectedTest.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/net/cmd/CorpsCmd.h"
#include "game/net/cmd/DownCityCmd.h"
#include "game/net/cmd/GoddessRockCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/SilverMinCmd.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/arena/Merits.h"
#include "localserver/arena/Periods.h"
#include "localserver/arena/Titles.h"
#include "localserver/battle/Battle.h"
#include "localserver/guilds/Guild.h"
#include "localserver/ladder/LadderBattles.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Investments.h"
#include "localserver/player/Mailbox.h"

using namespace localserver;

namespace {

struct TwoFriends : game::ConnectedTest {
    static constexpr int DAY = 24 * 3600;
    const Ref<Player> liu = server->players.findOrCreate("liu"), guan = server->players.findOrCreate("guan");

    TwoFriends() {
        server->switches.setTimeOfDay(10 * 60);
        for (const auto& [player, name] : {std::pair(liu, "liu"), {guan, "guan"}}) {
            sendRequestAs(*player, game::LoginCmd::CREATE_CHARACTER, {{"userName", name}, {"sex_id", 1}});
            player->userData().set("level", 40);
            player->userData().set("gold", 100000);
            server->on.notifyEntered(*player);
        }
    }
    Value sendRequestAs(Player& player, game::Command command, ReplyFields request = {}) {
        return (*server->on.find(command))(player, Value::object(request));
    }
    std::vector<std::string> textsOf(const Value& rows, const char* field) {
        std::vector<std::string> texts;
        for (const Value& row : rows)
            texts.push_back(row[field].toText());
        return texts;
    }
};

}  // namespace

TEST_F(TwoFriends, CompeteForTheFirstRankAtTheMoneyTree) {
    using game::SilverMinCmd, game::LevyActivityCmd;
    constexpr int LEVY = 21;
    startActivityToday(*server, LEVY);
    for (int shakes = 0; shakes < 2; ++shakes)
        sendRequestAs(*liu, SilverMinCmd::TEN_MINE_COLLECTION);
    sendRequestAs(*guan, SilverMinCmd::TEN_MINE_COLLECTION);
    const Value ranking = sendRequestAs(*guan, LevyActivityCmd::OPEN_COLL_COUNT);
    const std::vector<std::string> names = textsOf(ranking["all_rank"], "nickname");
    const auto liuPosition = std::ranges::find(names, "liu"), guanPosition = std::ranges::find(names, "guan");
    ASSERT_LT(liuPosition, guanPosition);
    const int guansBonus = ranking["userdata"]["u_add"].toInt();

    // On the next day, liu claims his bonus first. This must not change guan's rank, on which guan's bonus
    // depends.
    server->switches.clockShiftSeconds += DAY;
    const auto bonusOf = [&](Player& player) {
        return sendRequestAs(player, SilverMinCmd::GET_MINE_SILVER)["add"].toInt();
    };
    EXPECT_GT(bonusOf(*liu), 0);
    EXPECT_EQ(guanPosition == names.end() ? 0 : guansBonus, bonusOf(*guan));
    server->switches.clockShiftSeconds += DAY;
    EXPECT_EQ(bonusOf(*liu), 0);
}

TEST_F(TwoFriends, AreRankedAndRewardedAtTheGoddessRock) {
    using Cmd = game::GoddessRockCmd;
    liu->spend("gold", 9000);
    guan->spend("gold", 8000);
    // An investment does not count as spending.
    invest(*guan, "gold", 5000);
    server->switches.setTimeOfDay(12 * 60 + 1);
    liu->spend("gold", 100);
    const auto rankAtNoon = [&](Player& player) {
        return sendRequestAs(player, Cmd::OPEN_GODDESS_ROCK)["nvShenAwardListVO"][0]["num"].toInt();
    };
    EXPECT_EQ(rankAtNoon(*liu), 1);
    EXPECT_EQ(rankAtNoon(*guan), 2);
    // The ranking is updated every half hour.
    for (const auto& [minute, highestScore] : {std::pair{1, 9000}, {30, 9100}}) {
        server->switches.setTimeOfDay(12 * 60 + minute);
        const Value ranking = sendRequestAs(*guan, Cmd::CHECK_ORDER);
        EXPECT_EQ(ranking["nvShenNameListVO"][0]["total_gold"].toInt(), highestScore);
        EXPECT_EQ(ranking["nvShenNameListVO"][1]["user_name"].text(), "guan");
        EXPECT_EQ(ranking["nvShenOurOrderVO"]["total_gold"].toInt(), 8000);
    }

    // Neither player claims his reward. They come back on different days.
    const auto lettersOf = [&](Player& player) {
        server->switches.clockShiftSeconds += DAY;
        server->on.notifyEntered(player);
        std::string texts;
        const Mailbox mailbox(player);
        for (const Value& letter : mailbox.letters())
            texts += letter["text"].toText();
        return texts;
    };
    EXPECT_NE(lettersOf(*liu).find("12点的排行中获得第1名"), std::string::npos);
    EXPECT_NE(lettersOf(*guan).find("12点的排行中获得第2名"), std::string::npos);
}

TEST_F(TwoFriends, GetDifferentRanksInTheArena) {
    using game::RankListVO;
    Merits(*server, *guan).recordFight(RankListVO::SINGLES, true, 800);
    Merits(*server, *liu).recordFight(RankListVO::SINGLES, true, 900);
    const Value rows = sendRequestAs(*liu, game::ArenaCmd::ARENA_RANK_SHOW)["rankUnits"];
    EXPECT_EQ(rows[0]["userName"].text(), "liu");
    EXPECT_EQ(rows[0]["power"].toInt(), deckInUse(*liu)["battle_num"].toInt());
    server->switches.clockShiftSeconds += 32 * DAY;
    for (const auto& [player, rankText] : {std::pair(liu, "第1名"), {guan, "第2名"}}) {
        Merits(*server, *player).rewardEndedPeriods();
        const Mailbox mailbox(*player);
        ASSERT_GE(mailbox.letters().size(), 2u);
        for (const Value& letter : mailbox.letters()) {
            const std::string text = letter["text"].toText();
            EXPECT_TRUE(text.find("名列") == text.npos || text.find(rankText) != text.npos) << text;
        }
        EXPECT_EQ(Merits(*server, *player).meritIn(RankListVO::SINGLES), 0);
    }
}

TEST_F(TwoFriends, SeeInTheirGuildHowLongTheOtherHasBeenAway) {
    const Guild guild = addGuild(*server, liu->id, "桃园");
    admitMember(*server, guild, guan->id);
    const auto stateOfGuan = [&] {
        return sendRequestAs(*liu, game::CorpsCmd::OPEN_USER_FAMILY)["familyInfo"][1]["onls"].toInt();
    };
    for (const int state : {2, 3, 4, 5, 6, 6}) {
        EXPECT_EQ(stateOfGuan(), state);
        server->switches.clockShiftSeconds += DAY;
    }
    server->on.notifyEntered(*guan);
    EXPECT_EQ(stateOfGuan(), 2);
}

TEST_F(TwoFriends, GetTheirChatTitlesOnMonday) {
    const auto titles = [&] { return titleOf(*server, liu->id) + titleOf(*server, guan->id); };
    EXPECT_EQ(titles(), "");
    Merits(*server, *liu).recordFight(game::RankListVO::SINGLES, true, 900);
    Merits(*server, *guan).recordFight(game::RankListVO::SINGLES, true, 800);
    constexpr int MONDAY = 0;
    do {
        EXPECT_EQ(titles(), "");
        server->switches.clockShiftSeconds += DAY;
    } while (weekdayOf(localserver::today(*server)) != MONDAY);
    EXPECT_EQ(titles(), "12");
}

TEST_F(TwoFriends, NeedFiveFightsButNoMeritForTheWeeklyReward) {
    constexpr int MONDAY = 0;
    while (weekdayOf(localserver::today(*server)) != MONDAY)
        server->switches.clockShiftSeconds += DAY;
    const auto expectedRewards = [&] {
        return sendRequestAs(*liu, game::ArenaCmd::GET_RANK_AWARD)["awardListVO"];
    };
    EXPECT_TRUE(expectedRewards().isNone());
    for (int fight = 0; fight < FIGHTS_FOR_WEEKLY_REWARD; ++fight)
        Merits(*server, *liu).recordFight(game::RankListVO::SINGLES, false);
    for (int fight = 1; fight < FIGHTS_FOR_WEEKLY_REWARD; ++fight)
        Merits(*server, *guan).recordFight(game::RankListVO::SINGLES, false);
    EXPECT_EQ(expectedRewards()["cur_day"]["awardM"].toInt(), 0);
    EXPECT_GT(expectedRewards()["cur_week"]["awardM"].toInt(), 0);

    server->switches.clockShiftSeconds += 7 * DAY;
    const auto rewardCount = [&](Player& player, const char* title) {
        Merits(*server, player).rewardEndedPeriods();
        const Mailbox mailbox(player);
        return std::ranges::count(textsOf(mailbox.letters(), "mtitle"), title);
    };
    EXPECT_GT(rewardCount(*liu, "每周竞技奖励"), 0);
    EXPECT_EQ(rewardCount(*liu, "每日竞技奖励"), 0);
    EXPECT_EQ(rewardCount(*guan, "每周竞技奖励"), 0);
}

// guan's merit begins at 0 again during the week, and he then loses a fight.
TEST_F(TwoFriends, AreRewardedForAWeekInWhichAMonthEnds) {
    const auto isLastDay = [&](Period period) {
        return periodEnd(*server, period) - localserver::secondsNow(*server) <= DAY;
    };
    while (!isLastDay(MONTH) || isLastDay(WEEK))
        server->switches.clockShiftSeconds += DAY;
    for (int fight = 0; fight < FIGHTS_FOR_WEEKLY_REWARD; ++fight)
        for (const auto& [player, merit] : {std::pair(liu, 200), {guan, 100}})
            Merits(*server, *player).recordFight(game::RankListVO::SINGLES, true, merit);
    std::map<std::string, std::string> letters;
    for (int day = 0; day < 7; ++day) {
        server->switches.clockShiftSeconds += DAY;
        if (day == 0)
            Merits(*server, *guan).recordFight(game::RankListVO::SINGLES, false);
        for (const auto& player : {liu, guan})
            Merits(*server, *player).rewardEndedPeriods();
    }
    EXPECT_TRUE(std::ranges::count(textsOf(Mailbox(*guan).letters(), "mtitle"), "每周竞技奖励"));
    const Mailbox mailbox(*liu);
    for (const Value& letter : mailbox.letters())
        letters[letter["mtitle"].toText()] = letter["text"].toText();
    for (const char* title : {"每日竞技奖励", "每周竞技奖励", "每月竞技奖励"})
        EXPECT_NE(letters[title].find("第1名"), std::string::npos) << title << letters[title];
}

// While liu fights against guan on the ladder, another player gives guan a new rank.
TEST_F(TwoFriends, FightForTheRanksThatTheyHaveAtTheEnd) {
    Ladder& ladder = Ladder::of(*server);
    const int oldRank = ladder.rankOf(liu->id);
    ladder.rankOf(guan->id);
    const auto moveGuanTo = [&](int rank) {
        const int other = ladder.idAt(rank);
        if (!ladder.exchangeRanksIfBetter(guan->id, other))
            ladder.exchangeRanksIfBetter(other, guan->id);
    };
    const auto honourForVictory = [&](int guansNewRank) {
        moveGuanTo(ladder.rankOf(liu->id) - 1);
        const int honour = liu->number("sum_score");
        attackOnLadder(*server, *liu, guan->id, false);
        moveGuanTo(guansNewRank);
        Battle::of(*liu)->endNow(1);
        return liu->number("sum_score") - honour;
    };
    const auto expectReport = [&](Player& player, int ownRank, int opponentsRank) {
        const Value report = fightList(*server, player, &player == guan.get())[0];
        EXPECT_EQ(report["my_order_num"].toInt(), ownRank);
        EXPECT_EQ(report["defiant_order_num"].toInt(), opponentsRank);
    };
    EXPECT_EQ(honourForVictory(30), 6 * Ladder::honourOfRank(30));
    EXPECT_EQ(ladder.rankOf(liu->id), 30);
    expectReport(*liu, oldRank, 30);
    expectReport(*guan, 30, oldRank);

    EXPECT_EQ(honourForVictory(50), 0);
    EXPECT_EQ(ladder.rankOf(liu->id), 30);
    expectReport(*liu, 30, 50);
    // Two equal ranks: guan has lost no rank in this fight.
    expectReport(*guan, 30, 30);
}

TEST_F(TwoFriends, GetDifferentRanksInTheUndergroundCity) {
    using Cmd = game::DownCityCmd;
    const auto descend = [&](Player& player, int floors) {
        for (int floor = 0; floor < floors; ++floor) {
            Value cells = player.own("underground")["today"]["cells"];
            for (Value cell : cells)
                cell.set("dug", true);
            sendRequestAs(player, Cmd::ENTER_NEXT);
        }
    };
    for (const auto& [player, floors] : {std::pair(liu, 60), {guan, 50}}) {
        sendRequestAs(*player, Cmd::OPEN_DOWNCITY);
        descend(*player, floors);
    }
    const auto rankOfPlayer = [&](Player& player) {
        return sendRequestAs(player, Cmd::GET_PLAZA_ORDER)["self_list"]["self_order"].toInt();
    };
    EXPECT_EQ(rankOfPlayer(*liu), 1);
    EXPECT_EQ(rankOfPlayer(*guan), 2);
    server->switches.clockShiftSeconds += 7 * DAY;
    for (const auto& [player, rankText] : {std::pair(liu, "一"), {guan, "二"}}) {
        server->on.notifyEntered(*player);
        const Value letter = Mailbox(*player).letters()[0];
        EXPECT_NE(letter["text"].toText().find(rankText), std::string::npos) << letter["text"].toText();
    }
}
