// The rewards for playing on many days, and the rewards for reaching levels.
#include "game/net/cmd/LoginRawardCmd.h"
#include "game/records/loginRaward/CalendarRow.h"
#include "localserver/Server.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Experience.h"
#include "localserver/player/Gifts.h"
#include "localserver/player/Kept.h"

namespace localserver {

using game::CalendarRow;
using game::LevelRewardCmd;
using game::LoginRawardCmd;

namespace {

// Every fifth level brings a reward.
constexpr int WEEK = 7, MONTH = 30, LEVELS_APART = 5;
constexpr const char* TAKEN = "奖励已经领取";

// Items. The next ids after STRENGTHENING_STONE and SOUL_DUST are better items of the same kind.
constexpr int PILL = 1111089, TICKET = 1111078, RATIONS = 1111071, STONE = 1111057, ESSENCE = 1111061;
/// The day on which the player gets the ticket that the guide promises him for tomorrow.
constexpr int DAY_OF_THE_TICKET = 2;
// The card for each day of the week.
constexpr int WEEK_CARDS[WEEK] = {21, 218, 425, 298, 287, 288, 545};

/// Returns on how many days the player has been in the game. The first call on a new day adds this day.
int daysPlayed(const Server& server, Player& player) {
    Value kept = player.own("calendar");
    if (kept["last"].toInt() != today(server)) {
        kept.set("last", today(server));
        addTo(kept, "days");
        player.did(Deed::SignedIn);
    }
    return kept["days"].toInt();
}

/// The rewards of one player for a week or a month. He gets the week's rewards only once, but a new month
/// follows each month. The days are those on which he has played.
struct Calendar {
    const char* name;
    int day;
    int length;
    Value taken;
    /// True if days that the player has missed get the flag LATE. In both cases, he can still claim their
    /// rewards.
    bool tellsLate;
};

Calendar weekOf(Server& server, Player& player) {
    return {"week", std::min(daysPlayed(server, player), WEEK), WEEK, listIn(player.own("calendar"), "week"),
            false};
}

bool holds(const Value& taken, int number) {
    return std::ranges::any_of(taken, [&](const Value& one) { return one.toInt() == number; });
}

int flagOf(const Calendar& calendar, int day) {
    if (holds(calendar.taken, day))
        return CalendarRow::CLAIMED;
    if (day > calendar.day)
        return CalendarRow::AHEAD;
    return day < calendar.day && calendar.tellsLate ? CalendarRow::LATE : CalendarRow::READY;
}

// Returns whether the player can claim the reward of the current day.
bool isDue(const Calendar& calendar) {
    return flagOf(calendar, calendar.day) == CalendarRow::READY;
}

Value giftsOf(const Calendar& calendar, int day) {
    if (calendar.length == WEEK)
        return Value::array({gift("card", 1, WEEK_CARDS[day - 1]),
                             day == DAY_OF_THE_TICKET ? gift("item", 1, TICKET)
                                                      : gift("item", 2 + day, ESSENCE + (day - 1) / 3),
                             gift("item", 1 + day / 3, STONE + (day - 1) / 2)});
    Value gifts = Value::array({gift("item", 1 + day / 10, day % 2 ? RATIONS : PILL)});
    if (day % 5 == 0)
        gifts.append(gift("item", 1, TICKET));
    if (day % 10 == 0)
        gifts.append(gift("card", 1, WEEK_CARDS[day / 10 + 3]));
    return gifts;
}

Value show(const Calendar& calendar) {
    Value entries = Value::array();
    for (int day = 1; day <= calendar.length; ++day)
        for (const Value& gift : giftsOf(calendar, day))
            entries.append(Value::object({{"type", gift["type"].text() == "card" ? "2" : "3"},
                                          {"item_id", gift["id"]},
                                          {"item_num", gift["num"]},
                                          {"day", day},
                                          {"flag", flagOf(calendar, day)}}));
    return done({{"loginAwardVO", entries}, {"curDay", calendar.day}});
}

Value take(Player& player, Calendar calendar, int day) {
    const int flag = day >= 1 && day <= calendar.length ? flagOf(calendar, day) : CalendarRow::AHEAD;
    if (flag == CalendarRow::CLAIMED || flag == CalendarRow::AHEAD)
        return result(0, flag == CalendarRow::CLAIMED ? TAKEN : "还没有到这一天");
    calendar.taken.append(day);
    give(player, giftsOf(calendar, day));
    return result(1);
}

// Returns the player's current month. When a new month has begun, the player first gets the rewards that he
// has not claimed in the last one.
Calendar monthOf(Server& server, Player& player) {
    const int days = daysPlayed(server, player) - 1;
    Value kept = player.own("calendar");
    if (kept["round"].toInt() != days / MONTH) {
        Unclaimed unclaimed{"签到奖励", "上一轮签到中有{}天的奖励没有领取，现已全部发放。"};
        const Calendar last{"month", MONTH, MONTH, listIn(kept, "month"), true};
        for (int day = 1; day <= MONTH; ++day)
            if (flagOf(last, day) != CalendarRow::CLAIMED)
                unclaimed.add(giftsOf(last, day));
        kept.set("round", days / MONTH);
        kept.set("month", Value::array());
        pay(server, player, unclaimed);
    }
    return {"month", days % MONTH + 1, MONTH, listIn(kept, "month"), true};
}

// Levels --------------------------------------------------------------------------------------------------

Value giftsOfLevel(int level) {
    Value gifts = Value::array({gift("S", 1000 * level), gift("item", 1 + level / 10, PILL)});
    if (level % 10 == 0)
        gifts.append(gift("G", 5 * level));
    return gifts;
}

int flagOfLevel(Player& player, int level) {
    if (holds(listIn(player.own("calendar"), "levels"), level))
        return CalendarRow::CLAIMED;
    return player.number("level") >= level ? CalendarRow::READY : CalendarRow::AHEAD;
}

Value showLevels(Player& player) {
    Value levels = Value::array();
    for (int level = LEVELS_APART; level <= HIGHEST_LEVEL; level += LEVELS_APART) {
        Value entries = Value::array();
        for (const Value& gift : giftsOfLevel(level)) {
            const std::string type = gift["type"].toText();
            entries.append(Value::object({{"type", type == "S"   ? "sliver"
                                                   : type == "G" ? "gold"
                                                                 : type},
                                          {"item_id", gift["id"]},
                                          {"item_num", gift["num"]},
                                          {"level", level},
                                          {"flag", flagOfLevel(player, level)}}));
        }
        levels.append(entries);
    }
    return done({{"levelAwardVO", levels}, {"curDay", 1}});
}

Value takeLevel(Player& player, int level) {
    if (level < LEVELS_APART || level > HIGHEST_LEVEL || level % LEVELS_APART != 0)
        return result(0, "没有这个等级的礼包");
    if (const int flag = flagOfLevel(player, level); flag != CalendarRow::READY)
        return result(0, flag == CalendarRow::CLAIMED ? TAKEN : "等级不足");
    listIn(player.own("calendar"), "levels").append(level);
    give(player, giftsOfLevel(level));
    return result(1, std::to_string(level) + "级礼包领取成功");
}

}  // namespace

void calendars(Server& server) {
    using Days = LoginRawardCmd;
    const auto dueToday = [&server](Player& player) {
        return isDue(weekOf(server, player)) + isDue(monthOf(server, player));
    };
    // While `login_award_flag` is 0, the notice board opens the activities, where the player can claim the
    // rewards.
    server.on.enter([dueToday](Player& player) {
        const int due = dueToday(player);
        player.user().set("login_award_flag", due > 0 ? 0 : 1);
        player.user().set("activity_flag", player.number("activity_flag") + due);
    });
    // A new day brings new rewards: show the badge on the button of the activities, also to players who are
    // already in the game.
    server.every(10, [&server, dueToday, last = today(server)]() mutable {
        if (const int day = today(server); std::exchange(last, day) == day)
            return;
        for (const Ref<Player>& player : std::vector(server.players.all()))
            if (player->isOnline())
                player->set("activity_flag", player->number("activity_flag") + dueToday(*player));
    });
    for (const auto& [info, claim, calendarOf] :
         {std::tuple(Days::LOGIN_AWARD7DAY_INFO, Days::LOGIN_AWARD7DAY_GIVE, &weekOf),
          {Days::LOGIN_AWARD30DAY_INFO, Days::LOGIN_AWARD30DAY_GIVE, &monthOf}}) {
        server.on(Days::DEST, info, [&server, calendarOf = calendarOf](Player& player) {
            return show(calendarOf(server, player));
        });
        server.on(Days::DEST, claim,
                  [&server, calendarOf = calendarOf](Player& player, const Value& request) {
                      return take(player, calendarOf(server, player), request["day"].toInt());
                  });
    }
    server.on(LevelRewardCmd::DEST, LevelRewardCmd::LEVEL_AWARD_INFO, showLevels);
    server.on(
        LevelRewardCmd::DEST, LevelRewardCmd::LEVEL_AWARD_GIVE,
        [](Player& player, const Value& request) { return takeLevel(player, request["level"].toInt()); });
}

}  // namespace localserver
