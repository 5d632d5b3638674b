// The rewards for playing on many days, and the rewards for reaching levels.
#include "game/net/cmd/LoginRawardCmd.h"
#include "game/records/loginRaward/CalendarRow.h"
#include "localserver/Server.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Experience.h"
#include "localserver/player/Rewards.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::CalendarRow;
using game::LevelRewardCmd;
using game::LoginRawardCmd;

namespace {

constexpr int DAYS_IN_WEEK = 7, DAYS_IN_MONTH = 30, LEVELS_PER_REWARD = 5;
constexpr const char* ALREADY_CLAIMED_MESSAGE = "奖励已经领取";

/// On this day of his first seven days in the game, the player gets a ticket for a gold pack. The guide
/// promises it on the day before.
constexpr int TICKET_DAY = 2;
// The card for each day of the week. Every tenth day of a month also brings one of the last three.
constexpr int WEEK_CARDS[DAYS_IN_WEEK] = {Card::CROSSBOWMAN, Card::WU_ARCHER, Card::ASSAULT_FOOTMAN,
                                          Card::HUANG_GAI,   Card::LU_MENG,   Card::TAISHI_CI,
                                          Card::GUO_JIA};

/// Returns on how many days the player has been in the game. The first call on a new day adds this day, and
/// records Deed::SignedIn.
int updateDaysPlayed(const Server& server, Player& player) {
    Value savedData = player.own("calendar");
    if (savedData["last"].toInt() != today(server)) {
        savedData.set("last", today(server));
        addToField(savedData, "days");
        player.recordDeed(Deed::SignedIn);
    }
    return savedData["days"].toInt();
}

/// The rewards of one player for seven or thirty days. Only days on which he has played count. Each player
/// has only one such week, but a new month begins after each month.
struct Calendar {
    int currentDay;
    int dayCount;
    Value claimedDays;
    /// An earlier day whose reward is not claimed gets the flag LATE if this is true, otherwise READY. The
    /// player can claim the reward in both cases.
    bool showsMissedDays;
};

Calendar updateWeek(Server& server, Player& player) {
    return {std::min(updateDaysPlayed(server, player), DAYS_IN_WEEK), DAYS_IN_WEEK,
            listIn(player.own("calendar"), "week"), false};
}

bool contains(const Value& numbers, int number) {
    return std::ranges::any_of(numbers, [&](const Value& candidate) { return candidate.toInt() == number; });
}

int flagOfDay(const Calendar& calendar, int day) {
    if (contains(calendar.claimedDays, day))
        return CalendarRow::CLAIMED;
    if (day > calendar.currentDay)
        return CalendarRow::NOT_REACHED;
    return day < calendar.currentDay && calendar.showsMissedDays ? CalendarRow::LATE : CalendarRow::READY;
}

// Returns whether the player can claim the reward of the current day.
bool hasRewardToday(const Calendar& calendar) {
    return flagOfDay(calendar, calendar.currentDay) == CalendarRow::READY;
}

Value calendarRewards(const Calendar& calendar, int day) {
    // The ids after SOUL_DUST and STONE_1 belong to better materials.
    if (calendar.dayCount == DAYS_IN_WEEK)
        return Value::array({createReward("card", 1, WEEK_CARDS[day - 1]),
                             day == TICKET_DAY
                                 ? createReward("item", 1, Item::GOLD_PACK_TICKET)
                                 : createReward("item", 2 + day, Item::SOUL_DUST + (day - 1) / 3),
                             createReward("item", 1 + day / 3, Item::STONE_1 + (day - 1) / 2)});
    Value rewards =
        Value::array({createReward("item", 1 + day / 10, day % 2 ? Item::RATION : Item::EXPERIENCE_PACK)});
    if (day % 5 == 0)
        rewards.append(createReward("item", 1, Item::GOLD_PACK_TICKET));
    if (day % 10 == 0)
        rewards.append(createReward("card", 1, WEEK_CARDS[day / 10 + 3]));
    return rewards;
}

Value calendarReply(const Calendar& calendar) {
    Value entries = Value::array();
    for (int day = 1; day <= calendar.dayCount; ++day)
        for (const Value& reward : calendarRewards(calendar, day))
            entries.append({{"type", reward["type"].text() == "card" ? "2" : "3"},
                            {"item_id", reward["id"]},
                            {"item_num", reward["num"]},
                            {"day", day},
                            {"flag", flagOfDay(calendar, day)}});
    return successReply({{"loginAwardVO", entries}, {"curDay", calendar.currentDay}});
}

void claimCalendarDay(Player& player, Calendar calendar, int day) {
    const int flag =
        day >= 1 && day <= calendar.dayCount ? flagOfDay(calendar, day) : CalendarRow::NOT_REACHED;
    refuseIf(flag == CalendarRow::CLAIMED || flag == CalendarRow::NOT_REACHED,
             flag == CalendarRow::CLAIMED ? ALREADY_CLAIMED_MESSAGE : "还没有到这一天");
    calendar.claimedDays.append(day);
    addRewards(player, calendarRewards(calendar, day));
}

// Returns the player's current month. When a new month has begun, the player first gets the rewards that he
// has not claimed in the last one.
Calendar updateMonth(Server& server, Player& player) {
    const int previousDays = updateDaysPlayed(server, player) - 1;
    Value savedData = player.own("calendar");
    if (savedData["round"].toInt() != previousDays / DAYS_IN_MONTH) {
        UnclaimedRewards unclaimed{"签到奖励", "上一轮签到中有{}天的奖励没有领取，现已全部发放。"};
        const Calendar lastMonth{DAYS_IN_MONTH, DAYS_IN_MONTH, listIn(savedData, "month"), true};
        for (int day = 1; day <= DAYS_IN_MONTH; ++day)
            if (flagOfDay(lastMonth, day) != CalendarRow::CLAIMED)
                unclaimed.addRewards(calendarRewards(lastMonth, day));
        savedData.set("round", previousDays / DAYS_IN_MONTH);
        savedData.set("month", Value::array());
        addUnclaimedRewards(server, player, unclaimed);
    }
    return {previousDays % DAYS_IN_MONTH + 1, DAYS_IN_MONTH, listIn(savedData, "month"), true};
}

// Levels --------------------------------------------------------------------------------------------------

Value rewardsOfLevel(int level) {
    Value rewards = Value::array(
        {createReward("S", 1000 * level), createReward("item", 1 + level / 10, Item::EXPERIENCE_PACK)});
    if (level % 10 == 0)
        rewards.append(createReward("G", 5 * level));
    return rewards;
}

int flagOfLevel(Player& player, int level) {
    if (contains(listIn(player.own("calendar"), "levels"), level))
        return CalendarRow::CLAIMED;
    return player.number("level") >= level ? CalendarRow::READY : CalendarRow::NOT_REACHED;
}

Value levelRewardsReply(Player& player) {
    Value levels = Value::array();
    for (int level = LEVELS_PER_REWARD; level <= MAX_LEVEL; level += LEVELS_PER_REWARD) {
        Value entries = Value::array();
        for (const Value& reward : rewardsOfLevel(level)) {
            const std::string type = reward["type"].toText();
            entries.append({{"type", type == "S"   ? "sliver"
                                     : type == "G" ? "gold"
                                                   : type},
                            {"item_id", reward["id"]},
                            {"item_num", reward["num"]},
                            {"level", level},
                            {"flag", flagOfLevel(player, level)}});
        }
        levels.append(entries);
    }
    return successReply({{"levelAwardVO", levels}, {"curDay", 1}});
}

Value claimLevelReward(Player& player, int level) {
    refuseIf(level < LEVELS_PER_REWARD || level > MAX_LEVEL || level % LEVELS_PER_REWARD != 0,
             "没有这个等级的礼包");
    if (const int flag = flagOfLevel(player, level); flag != CalendarRow::READY)
        refuse(flag == CalendarRow::CLAIMED ? ALREADY_CLAIMED_MESSAGE : "等级不足");
    listIn(player.own("calendar"), "levels").append(level);
    addRewards(player, rewardsOfLevel(level));
    return result(1, std::to_string(level) + "级礼包领取成功");
}

}  // namespace

void calendars(Server& server) {
    using Cmd = LoginRawardCmd;
    const auto countRewardsDueToday = [&server](Player& player) {
        return hasRewardToday(updateWeek(server, player)) + hasRewardToday(updateMonth(server, player));
    };
    // If `login_award_flag` is 0, the client opens the activities after the notice board. The player can
    // claim the rewards in the activities.
    server.on.onEnter([countRewardsDueToday](Player& player) {
        const int due = countRewardsDueToday(player);
        player.userData().set("login_award_flag", due > 0 ? 0 : 1);
        player.userData().set("activity_flag", player.number("activity_flag") + due);
    });
    // A new day brings new rewards: make the button of the activities glow for players who are
    // already in the game.
    server.callEvery(10, [&server, countRewardsDueToday, lastDay = today(server)]() mutable {
        if (const int day = today(server); std::exchange(lastDay, day) == day)
            return;
        for (const Ref<Player>& player : std::vector(server.players.all()))
            if (player->isOnline())
                player->set("activity_flag", player->number("activity_flag") + countRewardsDueToday(*player));
    });
    for (const auto& [info, claim, updateCalendar] :
         {std::tuple(Cmd::LOGIN_AWARD7DAY_INFO, Cmd::LOGIN_AWARD7DAY_GIVE, &updateWeek),
          {Cmd::LOGIN_AWARD30DAY_INFO, Cmd::LOGIN_AWARD30DAY_GIVE, &updateMonth}}) {
        server.on(info, [&server, updateCalendar = updateCalendar](Player& player) {
            return calendarReply(updateCalendar(server, player));
        });
        server.on(claim, [&server, updateCalendar = updateCalendar](Player& player, const Value& request) {
            return claimCalendarDay(player, updateCalendar(server, player), request["day"].toInt());
        });
    }
    server.on(LevelRewardCmd::LEVEL_AWARD_INFO, levelRewardsReply);
    server.on(LevelRewardCmd::LEVEL_AWARD_GIVE, claimLevelReward, "level");
}

}  // namespace localserver
