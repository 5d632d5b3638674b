// Two friends on one server. Only one of them can have the first rank.
#include "localserver/people/Ranking.h"

#include "game/Connected.h"
#include "game/net/cmd/DownCityCmd.h"
#include "game/net/cmd/GoddessRockCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/SilverMinCmd.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/arena/Merits.h"
#include "localserver/arena/Periods.h"
#include "localserver/arena/Titles.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Stakes.h"

using namespace localserver;

namespace {

struct TwoFriends : game::Connected {
    static constexpr int DAY = 24 * 3600;
    const Ref<Player> liu = server->players.of("liu"), guan = server->players.of("guan");

    TwoFriends() {
        server->switches.setTimeOfDay(10 * 60);
        for (const auto& [player, name] : {std::pair(liu, "liu"), {guan, "guan"}}) {
            askAs(*player, game::LoginCmd::DEST, game::LoginCmd::CREATE_CHARACTER,
                  {{"userName", name}, {"sex_id", 1}});
            player->user().set("level", 40);
            player->user().set("gold", 100000);
            server->on.greet(*player);
        }
    }
    Value askAs(Player& player, int dest, int cmd, Fields request = {}) {
        return (*server->on.find(dest, cmd))(player, Value::object(request));
    }
    std::vector<std::string> names(const Value& rows, const char* field) {
        std::vector<std::string> all;
        for (const Value& row : rows)
            all.push_back(row[field].toText());
        return all;
    }
};

}  // namespace

TEST_F(TwoFriends, ShakeTheMoneyTreeForOneFirstPlace) {
    using game::SilverMinCmd, game::LevyActivityCmd;
    constexpr int LEVY = 21;
    wishForActivity(*server, LEVY);
    for (int shakes = 0; shakes < 2; ++shakes)
        askAs(*liu, SilverMinCmd::DEST, SilverMinCmd::TEN_MINE_COLLECTION);
    askAs(*guan, SilverMinCmd::DEST, SilverMinCmd::TEN_MINE_COLLECTION);
    const Value ranking = askAs(*guan, LevyActivityCmd::DEST, LevyActivityCmd::OPEN_COLL_COUNT);
    const std::vector<std::string> all = names(ranking["all_rank"], "nickname");
    const auto first = std::ranges::find(all, "liu"), second = std::ranges::find(all, "guan");
    ASSERT_LT(first, second);
    const int more = ranking["userdata"]["u_add"].toInt();

    // The first player who claims his bonus on the next day must not change the other's rank.
    server->switches.clockShift += DAY;
    const auto bonusOf = [&](Player& player) {
        return askAs(player, SilverMinCmd::DEST, SilverMinCmd::GET_MINE_SILVER)["add"].toInt();
    };
    EXPECT_GT(bonusOf(*liu), 0);
    EXPECT_EQ(second == all.end() ? 0 : more, bonusOf(*guan));
    server->switches.clockShift += DAY;
    EXPECT_EQ(bonusOf(*liu), 0);
}

TEST_F(TwoFriends, AreRankedTogetherAtTheRockAndPaidByTheirPlaces) {
    using Cmd = game::GoddessRockCmd;
    liu->spend("gold", 9000);
    guan->spend("gold", 8000);
    // An investment does not count as spending.
    stake(*guan, "gold", 5000);
    server->switches.setTimeOfDay(12 * 60 + 1);
    liu->spend("gold", 100);
    const auto placeAtNoon = [&](Player& player) {
        return askAs(player, Cmd::DEST, Cmd::OPEN_GODDESS_ROCK)["nvShenAwardListVO"][0]["num"].toInt();
    };
    EXPECT_EQ(placeAtNoon(*liu), 1);
    EXPECT_EQ(placeAtNoon(*guan), 2);
    const Value ranking = askAs(*guan, Cmd::DEST, Cmd::CHECK_ORDER);
    EXPECT_EQ(ranking["nvShenNameListVO"][0]["total_gold"].toInt(), 9100);
    EXPECT_EQ(ranking["nvShenNameListVO"][1]["user_name"].text(), "guan");
    EXPECT_EQ(ranking["nvShenOurOrderVO"]["total_gold"].toInt(), 8000);

    // Neither player claims his reward. They come back on different days.
    const auto lettersOf = [&](Player& player) {
        server->switches.clockShift += DAY;
        server->on.greet(player);
        std::string all;
        const Mailbox mailbox(player);
        for (const Value& letter : mailbox.letters())
            all += letter["text"].toText();
        return all;
    };
    EXPECT_NE(lettersOf(*liu).find("12点的排行中获得第1名"), std::string::npos);
    EXPECT_NE(lettersOf(*guan).find("12点的排行中获得第2名"), std::string::npos);
}

TEST_F(TwoFriends, LeadTheArenaOneAfterTheOther) {
    using game::RankListVO;
    Merits(*server, *guan).count(RankListVO::SINGLES, true, 800);
    Merits(*server, *liu).count(RankListVO::SINGLES, true, 900);
    server->switches.clockShift += 32 * DAY;
    for (const auto& [player, place] : {std::pair(liu, "第1名"), {guan, "第2名"}}) {
        Merits(*server, *player).settle();
        const Mailbox mailbox(*player);
        ASSERT_GE(mailbox.letters().size(), 2u);
        for (const Value& letter : mailbox.letters()) {
            const std::string text = letter["text"].toText();
            EXPECT_TRUE(text.find("名列") == text.npos || text.find(place) != text.npos) << text;
        }
        EXPECT_EQ(Merits(*server, *player).of(RankListVO::SINGLES), 0);
    }
}

TEST_F(TwoFriends, CarryTheirTitlesInChatOnceSundayIsOver) {
    const auto titles = [&] { return titleOf(*server, liu->id) + titleOf(*server, guan->id); };
    EXPECT_EQ(titles(), "");
    Merits(*server, *liu).count(game::RankListVO::SINGLES, true, 900);
    Merits(*server, *guan).count(game::RankListVO::SINGLES, true, 800);
    constexpr int MONDAY = 0;
    do {
        EXPECT_EQ(titles(), "");
        server->switches.clockShift += DAY;
    } while (weekdayOf(localserver::today(*server)) != MONDAY);
    EXPECT_EQ(titles(), "12");
}

TEST_F(TwoFriends, ArePaidForTheirWeekThoughTheSeasonEndsWithinIt) {
    const auto isLastDay = [&](Period period) {
        return endOf(*server, period) - localserver::secondsNow(*server) <= DAY;
    };
    while (!isLastDay(MONTH) || isLastDay(WEEK))
        server->switches.clockShift += DAY;
    for (int fight = 0; fight < FIGHTS_FOR_THE_WEEK; ++fight)
        Merits(*server, *liu).count(game::RankListVO::SINGLES, true, 200);
    std::map<std::string, std::string> letters;
    for (int day = 0; day < 7; ++day) {
        server->switches.clockShift += DAY;
        Merits(*server, *liu).settle();
    }
    const Mailbox mailbox(*liu);
    for (const Value& letter : mailbox.letters())
        letters[letter["mtitle"].toText()] = letter["text"].toText();
    for (const char* title : {"每日竞技奖励", "每周竞技奖励", "每月竞技奖励"})
        EXPECT_NE(letters[title].find("第1名"), std::string::npos) << title << letters[title];
}

TEST_F(TwoFriends, DigForOneFirstPlaceBelowTheGround) {
    using Cmd = game::DownCityCmd;
    const auto descend = [&](Player& player, int floors) {
        for (int floor = 0; floor < floors; ++floor) {
            Value cells = player.own("underground")["today"]["cells"];
            for (Value cell : cells)
                cell.set("dug", true);
            askAs(player, Cmd::DEST, Cmd::ENTER_NEXT);
        }
    };
    for (const auto& [player, floors] : {std::pair(liu, 60), {guan, 50}}) {
        askAs(*player, Cmd::DEST, Cmd::OPEN_DOWNCITY);
        descend(*player, floors);
    }
    const auto placeOfHis = [&](Player& player) {
        return askAs(player, Cmd::DEST, Cmd::GET_PLAZA_ORDER)["self_list"]["self_order"].toInt();
    };
    EXPECT_EQ(placeOfHis(*liu), 1);
    EXPECT_EQ(placeOfHis(*guan), 2);
    server->switches.clockShift += 7 * DAY;
    for (const auto& [player, place] : {std::pair(liu, "一"), {guan, "二"}}) {
        server->on.greet(*player);
        const Value letter = Mailbox(*player).letters()[0];
        EXPECT_NE(letter["text"].toText().find(place), std::string::npos) << letter["text"].toText();
    }
}
