// The blue-diamond race: at noon and in the evening, players dig for diamonds. During every third dig, a
// rival appears and fights the player for them.
#include "engine/core/Chance.h"
#include "engine/text/Characters.h"
#include "game/controls/OpenLevels.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/OnlineActivityCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/records/battle/BattleArenaRewardData.h"
#include "game/records/common/AdventureFlag.h"
#include "localserver/Calendar.h"
#include "localserver/Hours.h"
#include "localserver/Server.h"
#include "localserver/battle/Battle.h"
#include "localserver/battle/Fighters.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/Days.h"

namespace localserver {

using game::AdventureFlag;
using game::OnlineActivityCmd;

namespace {

constexpr int DIG_SECONDS = 30, DIGS = 10, DIGS_A_RIVAL = 3, RIVAL_COMES_AFTER = 10;
// A dig brings MIN_DIAMONDS in the first quarter of an hour, and a little more in each following quarter.
constexpr int LEAST = 60, MORE_EVERY_QUARTER = 20, SILVER_A_VICTORY = 2000;
constexpr std::size_t LINES = 30, LEADERS = 10;

std::string named(const std::string& name) {
    return "<font color='#7FD0FF'>" + escaped(name) + "</font>";
}

class Race {
public:
    explicit Race(Server& server) : server(server) {}

    /// Call this when a player enters the game. His client doesn't know of a dig that began earlier, so the
    /// dig ends, and he can repeat it.
    void greet(Player& player);
    /// Starts or ends the race if it is time.
    void watch();
    /// A random simulated player finds diamonds.
    void digOfOthers();

    /// The value for AdventureFlag::ONLINE_ACTIVITY: 1 shows a badge during the race. OVER hides the race
    /// from players whose level is too low.
    int adventureFlag(const Player& player) const;
    Value notice() const;
    Value state(Player& player);
    /// Begins to dig. If the player is already digging, he stops and gets nothing.
    Value dig(Player& player);

private:
    struct Digger {
        // How often the player has begun to dig in this race.
        int digs = 0;
        int diamonds = 0;
        // The number of fights that the player has won in a row.
        int victories = 0;
        /// The number that identifies the current dig; 0 while the player is not digging.
        int dig = 0;
        /// The diamonds that the current dig brings. The amount is fixed when the dig begins.
        int offered = 0;
    };

    bool isHeld() const;
    int secondsUntilNext() const;
    int onOffer() const;
    void tell(Player& player, bool isNews) const;
    void write(const std::string& line);
    Value leaders() const;
    void later(Player& player, double seconds, void (Race::*then)(Player&));
    void finish(Player& player);
    void meetRival(Player& player);
    void onFought(Player& player, int offered, const Fighter& rival, bool isWon);

    Server& server;
    bool isOn = false;
    std::map<int, Digger> diggers;
    int lastDig = 0;
    /// The diamonds that simulated players have found, by player id.
    std::map<int, int> rivals;
    std::deque<std::string> log;
};

// The time of the race --------------------------------------------------------------------------------------

bool Race::isHeld() const {
    const int minute = server.minutesOfDay();
    return secondsNow(server) < server.switches.raceUntil ||
           std::ranges::any_of(RACE_HOURS, [minute](const auto& hours) {
               return minute >= hours.first && minute < hours.second;
           });
}

int Race::secondsUntilNext() const {
    const int minute = server.minutesOfDay(), second = secondsNow(server) % 60;
    for (const auto& [first, last] : RACE_HOURS)
        if (minute < first)
            return (first - minute) * 60 - second;
    return (24 * 60 - minute + RACE_HOURS[0].first) * 60 - second;
}

int Race::onOffer() const {
    return LEAST + server.minutesOfDay() % 60 / 15 * MORE_EVERY_QUARTER;
}

void Race::watch() {
    if (std::exchange(isOn, isHeld()) == isHeld())
        return;
    // A player who began to dig before the end of the race still gets his diamonds.
    for (const auto& [id, digger] : diggers)
        if (digger.dig != 0)
            finish(*server.players.byId(id));
    diggers.clear();
    rivals.clear();
    log.clear();
    // Fill the ranking at the beginning. Some simulated players may dig several times before it is full.
    while (isOn && rivals.size() < LEADERS)
        digOfOthers();
    for (const Ref<Player>& player : server.players.all())
        tell(*player, true);
}

void Race::greet(Player& player) {
    Digger& digger = diggers[player.id];
    if (std::exchange(digger.dig, 0) != 0)
        --digger.digs;
    tell(player, false);
}

int Race::adventureFlag(const Player& player) const {
    return player.number("level") < game::openLevel("在线活动") ? AdventureFlag::OVER : isOn ? 1 : 0;
}

void Race::tell(Player& player, bool isNews) const {
    const int flag = isOn ? OnlineActivityCmd::RACE : 0;
    player.user().set("online_activity_flag", flag);
    if (isNews)
        player.push(
            game::SceneCmd::PUSH_DEST, game::SceneCmd::ONLINE_ACTIVITY_FLAG,
            Value::object(
                {{"list", Value::array({Value::object({{"type", isOn ? 1 : 0}, {"value", flag}})})}}));
}

Value Race::notice() const {
    const Value hours = Value::object({{"time_str1", "12:00--13:00"},
                                       {"time_str2", "19:00--20:00"},
                                       {"awardB", 1},
                                       {"awardE", 0},
                                       {"awardG", 0},
                                       {"award_right", ""}});
    return done({{"activityVO", Value::object({{"flag", isOn ? 1 : 0}, {"type", OnlineActivityCmd::RACE}})},
                 {"listVO", Value::array({Value::object({{"left_time", secondsUntilNext()},
                                                         {"reward_desc", Value::array({hours})}})})}});
}

// The state of the race -------------------------------------------------------------------------------------

Value Race::leaders() const {
    Value list = Value::array();
    for (const Ranked& one : rankEverybody(
             server,
             [this](Player& player) {
                 const auto digger = diggers.find(player.id);
                 return digger == diggers.end() ? 0 : digger->second.diamonds;
             },
             [this](const Other& other) {
                 const auto rival = rivals.find(other.id);
                 return rival == rivals.end() ? 0 : rival->second;
             }))
        if (one.merit > 0 && list.size() < LEADERS)
            list.append(Value::object({{"userName", one.name}, {"bluePoint", one.merit}}));
    return list;
}

Value Race::state(Player& player) {
    if (!isOn)
        return Value::object({{"bulePoint", 0}, {"readyTime", 0}, {"leftTimes", 0}});
    Value lines = Value::array();
    for (const std::string& line : log)
        lines.append(Value::object({{"logStr", line}}));
    return Value::object({{"bulePoint", onOffer()},
                          {"readyTime", DIG_SECONDS},
                          {"leftTimes", DIGS - diggers[player.id].digs},
                          {"blueUsers", leaders()},
                          {"blueLogs", lines}});
}

void Race::write(const std::string& line) {
    log.push_front(line);
    if (log.size() > LINES)
        log.pop_back();
}

void Race::digOfOthers() {
    if (!isOn)
        return;
    const Other& other = others()[chance()() % others().size()];
    rivals[other.id] += onOffer();
    write(named(other.name) + " 挖到了 " + std::to_string(onOffer()) + " 颗蓝钻！");
}

// Digging -----------------------------------------------------------------------------------------------------

// Calls `action` after some seconds, unless the race or this dig has ended before.
void Race::later(Player& player, double seconds, void (Race::*then)(Player&)) {
    player.later(seconds, [this, &player, then, dig = diggers[player.id].dig] {
        if (isOn && diggers[player.id].dig == dig)
            (this->*then)(player);
    });
}

Value Race::dig(Player& player) {
    Digger& digger = diggers[player.id];
    if (!isOn)
        return result(0, "钻石争夺战还没有开始");
    if (std::exchange(digger.dig, 0) != 0)
        return result(1, "已取消挖掘");
    if (digger.digs >= DIGS)
        return result(0, "挖掘次数已用完");
    if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
        return refusal.has("actionResult") ? refusal["actionResult"] : refusal;
    ++digger.digs;
    digger.dig = ++lastDig;
    digger.offered = onOffer();
    later(player, DIG_SECONDS, &Race::finish);
    if (digger.digs % DIGS_A_RIVAL == 0)
        later(player, RIVAL_COMES_AFTER, &Race::meetRival);
    return result(1, "开始挖掘");
}

void Race::finish(Player& player) {
    Digger& digger = diggers[player.id];
    digger.dig = 0;
    digger.diamonds += digger.offered;
    player.add("gold_ticket", digger.offered);
    write(named(player.name()) + " 挖到了 " + std::to_string(digger.offered) + " 颗蓝钻！");
    server.players.save(player);
}

void Race::meetRival(Player& player) {
    if (!player.isOnline() || !Battle::refusalFor(player).isNone())
        return;
    Digger& digger = diggers[player.id];
    digger.dig = 0;
    const int level = player.number("level");
    const auto match = std::ranges::min_element(
        others(), {}, [level](const Other& other) { return std::abs(other.strength - level); });
    Fighter own = fighterOf(player), rival = computer(*match);
    own.diamonds = rival.diamonds = digger.offered;
    Battle::start(server, {.key = "BTBLUE",
                           .attackers = {own},
                           .defenders = {rival},
                           .reward = [this, offered = digger.offered, rival](Player& player, bool isWon) {
                               onFought(player, offered, rival, isWon);
                           }});
}

// The winner keeps all of his diamonds and gets half of the loser's diamonds.
void Race::onFought(Player& player, int offered, const Fighter& rival, bool isWon) {
    Digger& digger = diggers[player.id];
    const int gained = isWon ? offered * 3 / 2 : offered / 2;
    digger.diamonds += gained;
    digger.victories = isWon ? digger.victories + 1 : 0;
    player.add("gold_ticket", gained);
    if (digger.victories >= 2)
        player.add("silver", SILVER_A_VICTORY * digger.victories);
    write(named(isWon ? player.name() : rival.name) + " 击败 " + named(isWon ? rival.name : player.name()) +
          (digger.victories >= 2 ? "，" + std::to_string(digger.victories) + "连胜！" : "！"));
    player.push(game::BattleFinishCmd::DEST, game::BattleFinishCmd::ARENA_FIGHT_FINISH,
                Value::object({{"isWin", isWon ? 1 : 0},
                               {"battleType", game::BattleArenaRewardData::PLAIN},
                               {"getPoint", gained}}));
}

}  // namespace

void diamondRace(Server& server) {
    const auto race = std::make_shared<Race>(server);
    server.on.enter([race](Player& player) {
        race->watch();
        race->greet(player);
    });
    server.on(OnlineActivityCmd::ONLINE_ACTIVITY_DEST, OnlineActivityCmd::OPEN_ONLINE_ACTIVITY, [race] {
        race->watch();
        return race->notice();
    });
    server.on(OnlineActivityCmd::BLUE_RACE_DEST, OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE,
              [race](Player& player) { return race->state(player); });
    server.on(OnlineActivityCmd::BLUE_RACE_DEST, OnlineActivityCmd::BEGAN_TO_DIG,
              [race](Player& player) { return race->dig(player); });
    flagAdventure(server, AdventureFlag::ONLINE_ACTIVITY,
                  [race](const Player& player, int) { return race->adventureFlag(player); });
    server.every(5, [race] { race->watch(); });
    if (server.isLively())
        server.every(12, [race] { race->digOfOthers(); });
}

}  // namespace localserver
