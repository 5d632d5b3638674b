// The blue-diamond race: at noon and in the evening, players dig for diamonds. During every third dig, a
// rival appears and fights against the player for the diamonds.
#include "engine/core/RandomGenerator.h"
#include "engine/text/Characters.h"
#include "game/controls/Adventures.h"
#include "game/controls/OpenLevels.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/OnlineActivityCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/records/battle/BattleArenaRewardData.h"
#include "localserver/Calendar.h"
#include "localserver/Hours.h"
#include "localserver/Server.h"
#include "localserver/battle/Battle.h"
#include "localserver/battle/Fighters.h"
#include "localserver/people/Friends.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/DailyData.h"

namespace localserver {

using game::AdventureFlag;
using game::OnlineActivityCmd;

namespace {

constexpr int DIAMOND_DIG_SECONDS = 30, MAX_DIGS = 10, DIGS_PER_RIVAL = 3, RIVAL_DELAY_SECONDS = 10;
// A dig brings MIN_DIAMONDS in the first quarter of each hour, and a little more in each following quarter.
constexpr int MIN_DIAMONDS = 60, EXTRA_DIAMONDS_PER_QUARTER = 20, SILVER_PER_VICTORY = 2000;
constexpr std::size_t MAX_LOG_LINES = 30, MAX_LEADERS = 10;

std::string colouredName(const std::string& name) {
    return "<font color='#7FD0FF'>" + escaped(name) + "</font>";
}

class Race {
public:
    explicit Race(Server& server) : server(server) {}

    /// Call this when a player enters the game. His client doesn't know of a dig that began earlier, so the
    /// dig ends, and he can repeat it. Also tells the client whether a race is running.
    void restoreLostDig(Player& player);
    /// Starts or ends the race if it is time.
    void startOrEnd();
    /// If a race is running, lets a random simulated player find diamonds.
    void digAsSimulatedPlayer();

    /// Returns the value for AdventureFlag::ONLINE_ACTIVITY: OVER if the player's level is too low, 1 if he can
    /// dig now, otherwise 0.
    int adventureFlag(const Player& player) const;
    Value announcement() const;
    Value raceReply(Player& player);
    /// Begins to dig. If the player is already digging, he stops and gets nothing, but the dig counts as
    /// used.
    Value startOrStopDig(Player& player);

private:
    struct Digger {
        int usedDigs = 0;
        int diamonds = 0;
        // The number of fights that the player has won in a row.
        int winStreak = 0;
        /// The number that identifies the current dig; 0 while the player is not digging.
        int currentDig = 0;
        /// The diamonds that the current dig brings. The amount is fixed when the dig begins.
        int digDiamonds = 0;
    };

    bool isRaceTime() const;
    int secondsUntilNextRace() const;
    int diamondsPerDig() const;
    void updateRaceFlag(Player& player, bool isPushed) const;
    void addLogLine(const std::string& line);
    Value leaders() const;
    void callDuringDig(Player& player, double seconds, void (Race::*action)(Player&));
    void finishDig(Player& player);
    void startRivalFight(Player& player);
    void onRivalFightEnded(Player& player, int digDiamonds, const Fighter& rival, bool hasWon);

    Server& server;
    bool isRunning = false;
    std::map<int, Digger> diggers;
    int lastDigNumber = 0;
    /// The diamonds that simulated players have found, by player id.
    std::map<int, int> simulatedDiamonds;
    std::deque<std::string> log;
};

// The time of the race --------------------------------------------------------------------------------------

bool Race::isRaceTime() const {
    const int minute = server.minutesOfDay();
    return secondsNow(server) < server.switches.diamondRaceEnd ||
           std::ranges::any_of(DIAMOND_RACE_HOURS, [minute](const auto& hours) {
               return minute >= hours.first && minute < hours.second;
           });
}

int Race::secondsUntilNextRace() const {
    int nextStart = DIAMOND_RACE_HOURS[0].first + MINUTES_PER_DAY;
    for (const auto& [first, last] : DIAMOND_RACE_HOURS)
        if (server.minutesOfDay() < first)
            nextStart = std::min(nextStart, first);
    return momentAt(today(server), nextStart) - secondsNow(server);
}

int Race::diamondsPerDig() const {
    return MIN_DIAMONDS + server.minutesOfDay() % 60 / 15 * EXTRA_DIAMONDS_PER_QUARTER;
}

void Race::startOrEnd() {
    if (std::exchange(isRunning, isRaceTime()) == isRaceTime())
        return;
    // A player who began to dig before the end of the race still gets his diamonds.
    for (const auto& [id, digger] : diggers)
        if (digger.currentDig != 0)
            finishDig(*server.players.byId(id));
    diggers.clear();
    simulatedDiamonds.clear();
    log.clear();
    // Fill the ranking at the beginning. Some simulated players may dig several times before it is full.
    while (isRunning && simulatedDiamonds.size() < MAX_LEADERS)
        digAsSimulatedPlayer();
    for (const Ref<Player>& player : server.players.all())
        updateRaceFlag(*player, true);
}

void Race::restoreLostDig(Player& player) {
    Digger& digger = diggers[player.id];
    if (std::exchange(digger.currentDig, 0) != 0)
        --digger.usedDigs;
    updateRaceFlag(player, false);
}

int Race::adventureFlag(const Player& player) const {
    if (player.number("level") < game::requiredLevel("在线活动"))
        return AdventureFlag::OVER;
    const auto digger = diggers.find(player.id);
    return isRunning && (digger == diggers.end() || digger->second.usedDigs < MAX_DIGS) ? 1 : 0;
}

void Race::updateRaceFlag(Player& player, bool isPushed) const {
    const int flag = isRunning ? OnlineActivityCmd::RACE : 0;
    player.userData().set("online_activity_flag", flag);
    if (isPushed)
        player.push(
            game::SceneCmd::ONLINE_ACTIVITY_FLAG,
            Value::object(
                {{"list", Value::array({Value::object({{"type", isRunning ? 1 : 0}, {"value", flag}})})}}));
}

Value Race::announcement() const {
    const Value hours = {{"time_str1", "12:00--13:00"},
                         {"time_str2", "19:00--20:00"},
                         {"awardB", 1},
                         {"awardE", 0},
                         {"awardG", 0},
                         {"award_right", ""}};
    return successReply(
        {{"activityVO", {{"flag", isRunning ? 1 : 0}, {"type", OnlineActivityCmd::RACE}}},
         {"listVO", Value::array({Value::object(
                        {{"left_time", secondsUntilNextRace()}, {"reward_desc", Value::array({hours})}})})}});
}

// The state of the race -------------------------------------------------------------------------------------

Value Race::leaders() const {
    Value list = Value::array();
    for (const RankedPerson& ranked : rankEverybody(
             server,
             [this](Player& player) {
                 const auto digger = diggers.find(player.id);
                 return digger == diggers.end() ? 0 : digger->second.diamonds;
             },
             [this](const SimulatedPlayer& simulatedPlayer) {
                 const auto found = simulatedDiamonds.find(simulatedPlayer.id);
                 return found == simulatedDiamonds.end() ? 0 : found->second;
             }))
        if (ranked.score > 0 && list.size() < MAX_LEADERS)
            list.append({{"userName", ranked.name}, {"bluePoint", ranked.score}});
    return list;
}

Value Race::raceReply(Player& player) {
    if (!isRunning)
        return {{"bulePoint", 0}, {"readyTime", 0}, {"leftTimes", 0}};
    Value lines = Value::array();
    for (const std::string& line : log)
        lines.append({{"logStr", line}});
    return {{"bulePoint", diamondsPerDig()},
            {"readyTime", DIAMOND_DIG_SECONDS},
            {"leftTimes", MAX_DIGS - diggers[player.id].usedDigs},
            {"blueUsers", leaders()},
            {"blueLogs", lines}};
}

void Race::addLogLine(const std::string& line) {
    log.push_front(line);
    if (log.size() > MAX_LOG_LINES)
        log.pop_back();
}

void Race::digAsSimulatedPlayer() {
    if (!isRunning)
        return;
    const SimulatedPlayer& simulatedPlayer =
        simulatedPlayers()[randomGenerator()() % simulatedPlayers().size()];
    if (!personById(server, simulatedPlayer.id)->isOnline)
        return;
    simulatedDiamonds[simulatedPlayer.id] += diamondsPerDig();
    addLogLine(colouredName(simulatedPlayer.name) + " 挖到了 " + std::to_string(diamondsPerDig()) +
               " 颗蓝钻！");
}

// Digging ---------------------------------------------------------------------------------------------------

// Calls `action` after some seconds, unless the race or this dig has ended before.
void Race::callDuringDig(Player& player, double seconds, void (Race::*action)(Player&)) {
    player.callLater(seconds, [this, &player, action, dig = diggers[player.id].currentDig] {
        if (isRunning && diggers[player.id].currentDig == dig)
            (this->*action)(player);
    });
}

Value Race::startOrStopDig(Player& player) {
    Digger& digger = diggers[player.id];
    refuseIf(!isRunning, "钻石争夺战还没有开始");
    if (std::exchange(digger.currentDig, 0) != 0)
        return result(1, "已取消挖掘");
    refuseIf(digger.usedDigs >= MAX_DIGS, "挖掘次数已用完");
    Battle::refuseUnlessReady(player);
    ++digger.usedDigs;
    digger.currentDig = ++lastDigNumber;
    digger.digDiamonds = diamondsPerDig();
    callDuringDig(player, DIAMOND_DIG_SECONDS, &Race::finishDig);
    if (digger.usedDigs % DIGS_PER_RIVAL == 0)
        callDuringDig(player, RIVAL_DELAY_SECONDS, &Race::startRivalFight);
    return result(1, "开始挖掘");
}

void Race::finishDig(Player& player) {
    Digger& digger = diggers[player.id];
    digger.currentDig = 0;
    digger.diamonds += digger.digDiamonds;
    player.add("gold_ticket", digger.digDiamonds);
    addLogLine(colouredName(player.name()) + " 挖到了 " + std::to_string(digger.digDiamonds) + " 颗蓝钻！");
    server.players.save(player);
}

void Race::startRivalFight(Player& player) {
    if (!player.isOnline() || !Battle::canFight(player))
        return;
    Digger& digger = diggers[player.id];
    digger.currentDig = 0;
    const int level = player.number("level");
    const auto match =
        std::ranges::min_element(simulatedPlayers(), {}, [&](const SimulatedPlayer& simulatedPlayer) {
            return std::pair(!personById(server, simulatedPlayer.id)->isOnline,
                             std::abs(simulatedPlayer.strength - level));
        });
    Fighter playerFighter = fighterOf(player), rival = simulatedFighter(*match);
    playerFighter.diamonds = rival.diamonds = digger.digDiamonds;
    Battle::start(
        server, {.key = "BTBLUE",
                 .attackers = {playerFighter},
                 .defenders = {rival},
                 .giveReward = [this, digDiamonds = digger.digDiamonds, rival](Player& player, bool hasWon) {
                     onRivalFightEnded(player, digDiamonds, rival, hasWon);
                 }});
}

// The winner keeps all of his diamonds and gets half of the loser's diamonds. From his second victory in a
// row, the player also gets silver.
void Race::onRivalFightEnded(Player& player, int digDiamonds, const Fighter& rival, bool hasWon) {
    Digger& digger = diggers[player.id];
    const int gained = hasWon ? digDiamonds * 3 / 2 : digDiamonds / 2;
    digger.diamonds += gained;
    digger.winStreak = hasWon ? digger.winStreak + 1 : 0;
    player.add("gold_ticket", gained);
    if (digger.winStreak >= 2)
        player.add("silver", SILVER_PER_VICTORY * digger.winStreak);
    addLogLine(colouredName(hasWon ? player.name() : rival.name) + " 击败 " +
               colouredName(hasWon ? rival.name : player.name()) +
               (digger.winStreak >= 2 ? "，" + std::to_string(digger.winStreak) + "连胜！" : "！"));
    if (digger.winStreak >= 2)
        addLogLine(colouredName(player.name()) + " 的连胜奖励：" +
                   std::to_string(SILVER_PER_VICTORY * digger.winStreak) + " 银币！");
    player.push(game::BattleFinishCmd::ARENA_FIGHT_FINISH,
                {{"isWin", hasWon ? 1 : 0},
                 {"battleType", game::BattleArenaRewardData::DIAMOND_RACE},
                 {"getPoint", gained}});
}

}  // namespace

void diamondRace(Server& server) {
    const auto race = std::make_shared<Race>(server);
    server.on.onEnter([race](Player& player) {
        race->startOrEnd();
        race->restoreLostDig(player);
    });
    server.on(OnlineActivityCmd::OPEN_ONLINE_ACTIVITY, [race] {
        race->startOrEnd();
        return race->announcement();
    });
    server.on(OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE,
              [race](Player& player) { return race->raceReply(player); });
    server.on(OnlineActivityCmd::BEGAN_TO_DIG,
              [race](Player& player) { return race->startOrStopDig(player); });
    decideAdventureFlag(server, AdventureFlag::ONLINE_ACTIVITY, [race](const Player& player, int) {
        race->startOrEnd();
        return race->adventureFlag(player);
    });
    server.callEvery(5, [race] { race->startOrEnd(); });
    if (server.hasActiveSimulatedPlayers())
        server.callEvery(12, [race] { race->digAsSimulatedPlayer(); });
}

}  // namespace localserver
