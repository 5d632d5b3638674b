// The goddess's rock. All gold that a player spends during a day counts as souls. At 12, 18 and 22 o'clock,
// the ten players with the most souls can claim rewards if they have enough souls. After the day, every
// player gets silver for his souls.
#include <ranges>

#include "game/net/cmd/GoddessRockCmd.h"
#include "game/records/goddessRock/GoddessRockRecords.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::GoddessRockCmd;
using SoulReward = game::NvShenAwardListVO;

namespace {

constexpr int REWARDED_SOUL_RANKS = 10, SILVER_PER_SOUL = 10, MIDNIGHT = 24;
/// The client says that the ranking is updated every 30 minutes.
constexpr int MINUTES_BETWEEN_UPDATES = 30;
constexpr const char* SOUL_CONTEST = "goddessRock";

// One of the three rankings of a day that bring rewards.
struct RankingHour {
    int hour;
    /// The number of souls that a player needs for a reward.
    int minSouls;
    int card, item;
    /// The share of his spent gold that the first player in the ranking gets back.
    double goldShare;
};
constexpr RankingHour RANKING_HOURS[] = {{12, 200, Card::HARPIST, Item::RATION, 0.1},
                                         {18, 500, Card::MA_CHAO, Item::FEAST, 0.15},
                                         {22, 1000, Card::GUAN_YU, Item::GOLD_PACK_TICKET, 0.25}};

// The souls of one player. The constructor begins a new day if necessary, and updates the player's rankings
// and his `nvshen_flag`.
class Rock {
public:
    /// `spentNow` is the gold that the player has just spent. It counts for today, even if a new day begins
    /// with this call.
    Rock(Server& server, Player& player, int spentNow = 0)
        : server(server),
          player(player),
          savedData(player.own("goddessRock")),
          totalSpent(player.own("spent")["gold"].toInt()) {
        if (savedData["day"].toInt() != today(server))
            beginDay(totalSpent - spentNow);
        if (savedData["update"].toInt() != lastUpdate()) {
            savedData.set("update", lastUpdate());
            savedData.set("shownSouls", souls() - spentNow);
        }
        // Each ranking counts the gold that was spent before its hour. So update only the rankings whose hour
        // has not come yet.
        for (const int hour : {RANKING_HOURS[0].hour, RANKING_HOURS[1].hour, RANKING_HOURS[2].hour, MIDNIGHT})
            if (!hasCome(hour) && souls() > 0)
                setScore(player, SOUL_CONTEST, roundOf(hour), souls());
        const bool hasReward = std::ranges::any_of(
            RANKING_HOURS, [&](const RankingHour& hour) { return stateOf(hour) == SoulReward::CLAIMABLE; });
        if (const int flag = hasReward ? GoddessRockCmd::REWARD_WAITS : GoddessRockCmd::PAGE_EXISTS;
            player.number("nvshen_flag") != flag)
            player.set("nvshen_flag", flag);
    }

    Value pageReply() const {
        Value entries = Value::array();
        for (const RankingHour& hour : RANKING_HOURS)
            entries.append({{"flag", stateOf(hour)},
                            {"curTime", hour.hour},
                            {"num", hasCome(hour.hour) ? rankAt(hour) : 0},
                            {"reward_data", rewardOf(hour, 1)}});
        return successReply({{"nvShenDescVO", {{"time_str", "每天 00:00 ~ 23:59"}, {"desc", ""}}},
                             {"nvShenAwardListVO", entries}});
    }

    Value rulesReply(int hourOfDay) const {
        const RankingHour* hour = findHour(hourOfDay);
        refuseIf(!hour, "没有这个时段");
        Value ranks = Value::array();
        for (int rank = 1; rank <= REWARDED_SOUL_RANKS; ++rank)
            ranks.append({{"order", rank}, {"reward", rewardOf(*hour, rank)}});
        return successReply({{"limit", hour->minSouls}, {"rewardListVO", ranks}});
    }

    /// The ranking is that of the last full or half hour. Only the player's own souls are those of this moment.
    Value rankingReply() const {
        std::vector<RankedPerson> ranked =
            rankingAt(server.minutesOfDay() / MINUTES_BETWEEN_UPDATES * MINUTES_BETWEEN_UPDATES,
                      [this](Player& other) { return shownSoulsOf(other); });
        std::erase_if(ranked, [](const RankedPerson& person) { return person.score == 0; });
        const int playerRank = rankOf(player.id, ranked);
        Value rows = Value::array();
        for (const RankedPerson& person : ranked | std::views::take(2 * REWARDED_SOUL_RANKS))
            rows.append({{"order", std::to_string(rows.size() + 1)},
                         {"user_name", person.name},
                         {"career_id", person.career},
                         {"total_gold", person.score}});
        const Value playerRow = {
            {"order", playerRank <= std::ssize(ranked) ? std::to_string(playerRank) : "-"},
            {"user_name", player.name()},
            {"career_id", player.number("career_id")},
            {"total_gold", souls()}};
        return successReply({{"nvShenOurOrderVO", playerRow}, {"nvShenNameListVO", rows}});
    }

    Value claim(int hourOfDay) {
        const RankingHour* hour = findHour(hourOfDay);
        refuseIf(!hour || stateOf(*hour) != SoulReward::CLAIMABLE, "没有可以领取的奖励");
        savedData.set(keyOf(*hour), true);
        addRewards(player, rewardsEarnedAt(*hour));
        return result(1, "领取成功");
    }

    /// Converts the data of old save files. They contain the souls at each hour, and whether the reward was
    /// claimed, but no rankings.
    static void convertOldData(Player& player) {
        Value savedData = player.own("goddessRock");
        const int souls = player.own("spent")["gold"].toInt() - savedData["start"].toInt();
        const int firstRound = savedData["day"].toInt() * MIDNIGHT;
        if (!savedData.has("start") || souls <= 0 || scoreOf(player, SOUL_CONTEST, firstRound + MIDNIGHT) > 0)
            return;
        for (const RankingHour& hour : RANKING_HOURS) {
            const std::string soulsKey = "souls" + std::to_string(hour.hour);
            setScore(player, SOUL_CONTEST, firstRound + hour.hour,
                     savedData.has(soulsKey) ? savedData[soulsKey].toInt() : souls);
            if (savedData["claimed" + soulsKey].toBool())
                savedData.set(keyOf(hour), true);
            savedData.remove(soulsKey);
            savedData.remove("claimed" + soulsKey);
        }
        setScore(player, SOUL_CONTEST, firstRound + MIDNIGHT, souls);
    }

private:
    static std::string keyOf(const RankingHour& hour) { return "claimed" + std::to_string(hour.hour); }
    static const RankingHour* findHour(int hourOfDay) {
        const auto found = std::ranges::find(RANKING_HOURS, hourOfDay, &RankingHour::hour);
        return found == std::end(RANKING_HOURS) ? nullptr : found;
    }

    // Returns the rewards that the player has earned. Unlike in rewardOf(), `num` of the gold is the amount,
    // not the share.
    Value rewardsEarnedAt(const RankingHour& hour) const {
        Value rewards = rewardOf(hour, rankAt(hour));
        for (Value reward : rewards)
            if (reward["type"].text() == "G")
                reward.set("num", static_cast<int>(reward["num"].toReal() * soulsAt(hour)));
        return rewards;
    }

    std::vector<UnclaimedRewards> unclaimedRewards() const {
        std::vector<UnclaimedRewards> list;
        for (const RankingHour& hour : RANKING_HOURS)
            if (hasEarnedReward(hour) && !isClaimed(hour))
                list.push_back({"女神石",
                                "你在" + std::to_string(hour.hour) + "点的排行中获得第" +
                                    std::to_string(rankAt(hour)) + "名，奖励已经发放。",
                                rewardsEarnedAt(hour)});
        return list;
    }

    // Begins a new day. Gives the player the unclaimed rewards of his last day, and mails him silver for the
    // souls of that day. `spentBefore` is all gold that he has spent before the new day.
    void beginDay(int spentBefore) {
        const bool isFirst = !savedData.has("start");
        const auto rewardsOfLastDay = isFirst ? std::vector<UnclaimedRewards>() : unclaimedRewards();
        const int silver = isFirst ? 0 : (spentBefore - savedData["start"].toInt()) * SILVER_PER_SOUL;
        savedData.set("day", today(server));
        savedData.set("start", spentBefore);
        for (const RankingHour& hour : RANKING_HOURS)
            savedData.remove(keyOf(hour));
        for (const UnclaimedRewards& rewards : rewardsOfLastDay)
            addUnclaimedRewards(server, player, rewards);
        if (silver > 0)
            sendLetter(server, player,
                       {.title = "女神石",
                        .text = "女神石中的灵魂已化为银币。",
                        .attachment = {AttachmentKind::Silver, silver}});
    }

    int souls() const { return totalSpent - savedData["start"].toInt(); }
    // Returns the number of a ranking. Each hour of each day has a different number.
    int roundOf(int hour) const { return savedData["day"].toInt() * MIDNIGHT + hour; }
    int soulsAt(const RankingHour& hour) const { return scoreOf(player, SOUL_CONTEST, roundOf(hour.hour)); }
    bool hasCome(int hour) const { return server.minutesOfDay() >= hour * 60; }
    int rankAt(const RankingHour& hour) const {
        const auto soulsThen = [round = roundOf(hour.hour)](Player& other) {
            return scoreOf(other, SOUL_CONTEST, round);
        };
        return rankOf(player.id, rankingAt(hour.hour * 60, soulsThen));
    }
    bool hasEarnedReward(const RankingHour& hour) const {
        return soulsAt(hour) >= hour.minSouls && rankAt(hour) <= REWARDED_SOUL_RANKS;
    }
    bool isClaimed(const RankingHour& hour) const { return savedData[keyOf(hour)].toBool(); }
    SoulReward::Flag stateOf(const RankingHour& hour) const {
        if (!hasCome(hour.hour) || !hasEarnedReward(hour))
            return SoulReward::NOT_EARNED;
        return isClaimed(hour) ? SoulReward::CLAIMED : SoulReward::CLAIMABLE;
    }

    // Returns the number of the last update of the ranking. Each update has a different one.
    int lastUpdate() const {
        return (today(server) * MIDNIGHT * 60 + server.minutesOfDay()) / MINUTES_BETWEEN_UPDATES;
    }
    // Returns the souls that a real player had at the last update.
    int shownSoulsOf(const Player& other) const {
        const Value& othersData = other.savedData()["goddessRock"];
        return othersData["update"].toInt() == lastUpdate() ? othersData["shownSouls"].toInt()
                                                            : scoreOf(other, SOUL_CONTEST, roundOf(MIDNIGHT));
    }

    // Returns the ranking at this minute of the day. `soulsOf` returns the souls that a real player had then.
    // Simulated players spend a little at a time, and each day different ones spend most.
    std::vector<RankedPerson> rankingAt(int minute, const std::function<int(Player&)>& soulsOf) const {
        return rankEverybody(
            server, soulsOf,
            [minute, day = savedData["day"].toInt()](const SimulatedPlayer& simulatedPlayer) {
                return 3600 / ((positionAmongSimulated(simulatedPlayer) * 7 + day) % 61 + 1) * minute /
                       (24 * 60);
            });
    }

    // Returns the rewards for a rank. In the entry for gold, `num` is not an amount, but the share of the
    // spent gold that the player gets back.
    static Value rewardOf(const RankingHour& hour, int rank) {
        const double goldShare =
            std::round(hour.goldShare * 100 * (REWARDED_SOUL_RANKS + 1 - rank) / REWARDED_SOUL_RANKS) / 100;
        Value rewards = Value::array();
        if (rank <= 3)
            rewards.append(createReward("card", 4 - rank, hour.card));
        rewards.append(createReward("item", REWARDED_SOUL_RANKS + 1 - rank, hour.item));
        rewards.append({{"type", "G"}, {"id", 0}, {"num", goldShare}});
        return rewards;
    }

    Server& server;
    Player& player;
    Value savedData;
    /// All gold that the player has ever spent.
    const int totalSpent;
};

}  // namespace

void goddessRock(Server& server) {
    server.on(GoddessRockCmd::OPEN_GODDESS_ROCK,
              [&server](Player& player) { return Rock(server, player).pageReply(); });
    server.on(GoddessRockCmd::OPEN_RULE, [&server](Player& player, const Value& request) {
        return Rock(server, player).rulesReply(request["cur_time"].toInt());
    });
    server.on(GoddessRockCmd::CHECK_ORDER,
              [&server](Player& player) { return Rock(server, player).rankingReply(); });
    server.on(GoddessRockCmd::GET_REWARD, [&server](Player& player, const Value& request) {
        return Rock(server, player).claim(request["cur_time"].toInt());
    });
    server.on.onEnter([&server](Player& player) {
        Rock::convertOldData(player);
        Rock(server, player);
    });
    server.players.addDeedListener([&server](Player& player, const DeedEvent& done) {
        if (done.deed == Deed::SpentGold)
            Rock(server, player, done.times);
    });
    // When the hour of a ranking has come, the constructor of Rock shows the player that he can claim a
    // reward.
    server.callEvery(10, [&server] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline())
                Rock(server, *player);
    });
}

}  // namespace localserver
