// The goddess's rock. All gold that a player spends during a day counts as souls. At 12, 18 and 22 o'clock,
// the ten players with the most souls get rewards.
#include "game/net/cmd/GoddessRockCmd.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Gifts.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

using game::GoddessRockCmd;

namespace {

constexpr int PLACES = 10, SILVER_A_SOUL = 10, MIDNIGHT = 24;
constexpr const char* RANKING = "goddessRock";
/// The values of `nvshen_flag`: 1 shows the page, 2 also opens the ranking on it.
constexpr int IS_ON = 1, HAS_REWARD = 2;
enum Flag { CLAIMABLE, CLAIMED, NOT_EARNED };

// One of the three rankings of a day.
struct Hour {
    int hour;
    /// The number of souls that a player needs for a reward.
    int limit;
    int card, item;
    /// The share of his spent gold that the first player in the ranking gets back.
    double back;
};
constexpr Hour HOURS[] = {
    {12, 200, 61, 1111071, 0.1}, {18, 500, 71, 1111072, 0.15}, {22, 1000, 141, 1111078, 0.25}};

// The souls of one player. The constructor begins a new day if necessary, and updates the player's rankings
// and his `nvshen_flag`.
class Rock {
public:
    /// `spentNow` is the gold that the player has just spent. It counts for today, even if a new day begins
    /// with this call.
    Rock(Server& server, Player& player, int spentNow = 0)
        : server(server),
          player(player),
          kept(player.own("goddessRock")),
          total(player.own("spent")["gold"].toInt()) {
        if (kept["day"].toInt() != today(server))
            beginDay(total - spentNow);
        // Each ranking counts the gold that was spent before its hour, so only those that are still open
        // change.
        for (const int hour : {HOURS[0].hour, HOURS[1].hour, HOURS[2].hour, MIDNIGHT})
            if (!isOver(hour) && souls() > 0)
                setMerit(player, RANKING, roundOf(hour), souls());
        const bool isOwed =
            std::ranges::any_of(HOURS, [&](const Hour& hour) { return flagOf(hour) == CLAIMABLE; });
        if (const int flag = isOwed ? HAS_REWARD : IS_ON; player.number("nvshen_flag") != flag)
            player.set("nvshen_flag", flag);
    }

    Value page() const {
        Value slots = Value::array();
        for (const Hour& hour : HOURS)
            slots.append(Value::object({{"flag", flagOf(hour)},
                                        {"curTime", hour.hour},
                                        {"num", isOver(hour.hour) ? placeAt(hour) : 0},
                                        {"reward_data", rewardOf(hour, 1)}}));
        return done({{"nvShenDescVO", Value::object({{"time_str", "每天 00:00 ~ 23:59"}, {"desc", ""}})},
                     {"nvShenAwardListVO", slots}});
    }

    Value rules(int which) const {
        const Hour* hour = find(which);
        if (!hour)
            return refused("没有这个时段");
        Value places = Value::array();
        for (int place = 1; place <= PLACES; ++place)
            places.append(Value::object({{"order", place}, {"reward", rewardOf(*hour, place)}}));
        return done({{"limit", hour->limit}, {"rewardListVO", places}});
    }

    Value ranking() const {
        const std::vector<Ranked> all = rankingAt(nextHour(), server.minutesOfDay());
        const auto lineOf = [&](std::size_t place) {
            return Value::object({{"order", std::to_string(place + 1)},
                                  {"user_name", all[place].name},
                                  {"career_id", all[place].career},
                                  {"total_gold", all[place].merit}});
        };
        Value lines = Value::array();
        for (std::size_t place = 0; place < 2 * PLACES; ++place)
            lines.append(lineOf(place));
        return done({{"nvShenOurOrderVO", lineOf(placeOf(player.id, all) - 1)}, {"nvShenNameListVO", lines}});
    }

    Value claim(int which) {
        const Hour* hour = find(which);
        if (!hour || flagOf(*hour) != CLAIMABLE)
            return result(0, "没有可以领取的奖励");
        kept.set(keyOf(*hour), true);
        give(player, earnedAt(*hour));
        return result(1, "领取成功");
    }

    /// Converts the data of old save files. They contain the souls at each hour, and whether the reward was
    /// claimed, but no rankings.
    static void takeOver(Player& player) {
        Value kept = player.own("goddessRock");
        const int all = player.own("spent")["gold"].toInt() - kept["start"].toInt();
        const int morning = kept["day"].toInt() * MIDNIGHT;
        if (!kept.has("start") || all <= 0 || meritOf(player, RANKING, morning + MIDNIGHT) > 0)
            return;
        for (const Hour& hour : HOURS) {
            const std::string seen = "souls" + std::to_string(hour.hour);
            setMerit(player, RANKING, morning + hour.hour, kept.has(seen) ? kept[seen].toInt() : all);
            if (kept["claimed" + seen].toBool())
                kept.set(keyOf(hour), true);
            kept.remove(seen);
            kept.remove("claimed" + seen);
        }
        setMerit(player, RANKING, morning + MIDNIGHT, all);
    }

private:
    static std::string keyOf(const Hour& hour) { return "claimed" + std::to_string(hour.hour); }
    static const Hour* find(int which) {
        const auto found = std::ranges::find(HOURS, which, &Hour::hour);
        return found == std::end(HOURS) ? nullptr : found;
    }

    // Returns the player's rewards, with the amount of gold that he gets back.
    Value earnedAt(const Hour& hour) const {
        Value rewards = rewardOf(hour, placeAt(hour));
        for (Value reward : rewards)
            if (reward["type"].text() == "G")
                reward.set("num", static_cast<int>(reward["num"].toReal() * soulsAt(hour)));
        return rewards;
    }

    std::vector<Unclaimed> unclaimed() const {
        std::vector<Unclaimed> all;
        for (const Hour& hour : HOURS)
            if (hasEarned(hour) && !isClaimed(hour))
                all.push_back({"女神石",
                               "你在" + std::to_string(hour.hour) + "点的排行中获得第" +
                                   std::to_string(placeAt(hour)) + "名，奖励已经发放。",
                               earnedAt(hour)});
        return all;
    }

    // Begins a new day. First, the player gets yesterday's unclaimed rewards, and silver for yesterday's
    // souls.
    void beginDay(int spentSoFar) {
        const bool isFirst = !kept.has("start");
        const auto ofYesterday = isFirst ? std::vector<Unclaimed>() : unclaimed();
        const int silver = isFirst ? 0 : (spentSoFar - kept["start"].toInt()) * SILVER_A_SOUL;
        kept.set("day", today(server));
        kept.set("start", spentSoFar);
        for (const Hour& hour : HOURS)
            kept.remove(keyOf(hour));
        for (const Unclaimed& one : ofYesterday)
            pay(server, player, one);
        if (silver > 0)
            post(server, player,
                 {.title = "女神石",
                  .text = "昨日的灵魂已化为银币。",
                  .attachment = {Attached::Silver, silver}});
    }

    int souls() const { return total - kept["start"].toInt(); }
    // Returns the number of a ranking. Each hour of each day has a different number.
    int roundOf(int hour) const { return kept["day"].toInt() * MIDNIGHT + hour; }
    int soulsAt(const Hour& hour) const { return meritOf(player, RANKING, roundOf(hour.hour)); }
    bool isOver(int hour) const { return server.minutesOfDay() >= hour * 60; }
    int nextHour() const {
        const auto next = std::ranges::find_if(HOURS, [&](const Hour& hour) { return !isOver(hour.hour); });
        return next == std::end(HOURS) ? MIDNIGHT : next->hour;
    }
    int placeAt(const Hour& hour) const { return placeOf(player.id, rankingAt(hour.hour, hour.hour * 60)); }
    bool hasEarned(const Hour& hour) const { return soulsAt(hour) >= hour.limit && placeAt(hour) <= PLACES; }
    bool isClaimed(const Hour& hour) const { return kept[keyOf(hour)].toBool(); }
    Flag flagOf(const Hour& hour) const {
        if (!isOver(hour.hour) || !hasEarned(hour))
            return NOT_EARNED;
        return isClaimed(hour) ? CLAIMED : CLAIMABLE;
    }

    // Returns a ranking as it is at this minute of its day. Simulated players spend a little at a time, and
    // each day different ones spend most.
    std::vector<Ranked> rankingAt(int hour, int minute) const {
        return rankEverybody(
            server, [round = roundOf(hour)](Player& one) { return meritOf(one, RANKING, round); },
            [minute, day = kept["day"].toInt()](const Other& other) {
                return 3600 / ((orderOf(other) * 7 + day) % 61 + 1) * minute / (24 * 60);
            });
    }

    // Returns the rewards for a rank. Here, the number of gold is the share of the spent gold that the player
    // gets back.
    static Value rewardOf(const Hour& hour, int place) {
        const double back = std::round(hour.back * 100 * (PLACES + 1 - place) / PLACES) / 100;
        Value rewards = Value::array();
        if (place <= 3)
            rewards.append(gift("card", 4 - place, hour.card));
        rewards.append(gift("item", PLACES + 1 - place, hour.item));
        rewards.append(Value::object({{"type", "G"}, {"id", 0}, {"num", back}}));
        return rewards;
    }

    Server& server;
    Player& player;
    Value kept;
    /// All gold that the player has ever spent.
    const int total;
};

}  // namespace

void goddessRock(Server& server) {
    using Cmd = GoddessRockCmd;
    server.on(Cmd::DEST, Cmd::OPEN_GODDESS_ROCK,
              [&server](Player& player) { return Rock(server, player).page(); });
    server.on(Cmd::DEST, Cmd::OPEN_RULE, [&server](Player& player, const Value& request) {
        return Rock(server, player).rules(request["cur_time"].toInt());
    });
    server.on(Cmd::DEST, Cmd::CHECK_ORDER,
              [&server](Player& player) { return Rock(server, player).ranking(); });
    server.on(Cmd::DEST, Cmd::GET_REWARD, [&server](Player& player, const Value& request) {
        return Rock(server, player).claim(request["cur_time"].toInt());
    });
    server.on.enter([&server](Player& player) {
        Rock::takeOver(player);
        Rock(server, player);
    });
    server.players.hearDeeds([&server](Player& player, const Done& done) {
        if (done.deed == Deed::SpentGold)
            Rock(server, player, done.times);
    });
    // A ranking may have ended, with a reward for the player.
    server.every(10, [&server] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline())
                Rock(server, *player);
    });
}

}  // namespace localserver
