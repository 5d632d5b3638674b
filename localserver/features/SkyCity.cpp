// The sky city has 21 areas of three floors each. On each floor the player fights against guards. When he has
// won all floors of an area, he can sweep this area.
#include <algorithm>

#include "engine/core/Chance.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/SkyCityCmd.h"
#include "game/records/common/AdventureFlag.h"
#include "game/records/common/CardData.h"
#include "localserver/Desk.h"
#include "localserver/battle/Battle.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Experience.h"

namespace localserver {

using Cmd = game::SkyCityCmd;
using game::DataManager;

namespace {

constexpr int FIRST_STAGE = 1001, STAGES = 21, LEVELS = 3;
/// The entries of one day: first the free ones, then some for gold. Together they are enough to enter every
/// area once.
constexpr int FREE_ENTRIES = 3, STORMS = STAGES - FREE_ENTRIES, STORM_PRICE = 20;
// How often a player can repeat a lost fight each day, and the price of each additional time.
constexpr int REVIVALS = 3, REVIVAL_PRICE = 10;
// A player can sweep an area when his skill in this area has reached MAX_SKILL. Each floor that he wins adds
// SKILL_PER_FLOOR.
constexpr int FULL_SKILL = 100, SKILL_A_LEVEL = 34;
constexpr int SCENE = 3112, FIRST_STONE = 1111057, STONES = 4, SWEEP_ITEM = 1111097;
// The client's numbers for the kinds of rewards.
enum AwardType { ITEM = 3, BADGES };

struct Level {
    int stage;
    /// The number of the floor in its area, from 1.
    int no;

    int id() const { return stage * 10 + no; }
    /// The number of floors below this one, in all areas together.
    int height() const { return (stage - FIRST_STAGE) * LEVELS + no - 1; }
    int experience() const { return 200 + 40 * height(); }
    int silver() const { return 1000 + 100 * height(); }
    int stone() const { return FIRST_STONE + height() * STONES / (STAGES * LEVELS); }
};

// Returns the cards that guard this floor. Higher floors have better cards. The same floor always has the
// same cards.
std::vector<int> guardsOf(const Level& level) {
    const int quality = 2 + level.height() / 16;
    std::vector<int> cards;
    for (const auto& [id, card] : DataManager::cardMap)
        if (!card->isSkill && card->damage > 0 && card->lv == quality &&
            card->grade == 1 + level.height() / 12 && isFound(*card))
            cards.push_back(id);
    std::shuffle(cards.begin(), cards.end(), std::minstd_rand(static_cast<unsigned>(level.id())));
    cards.resize(std::min<std::size_t>(cards.size(), 3));
    return cards;
}

/// A player's progress in the sky city. The player's file keeps {stage: the area that he is in, or 0, level:
/// the floor there, isFresh: whether the next fight needs no revival, isFighting, passed: the last completed
/// area, skill: the skill in each area}. For the present day, it keeps {free, storms: the entries without and
/// with gold, revivals: the used ones, bought: the additional ones}.
class City {
public:
    City(const Server& server, Player& player)
        : server(server),
          player(player),
          kept(player.own("skyCity")),
          day(ownToday(server, player, "skyCity")) {}

    int freeEntries() const { return FREE_ENTRIES - day["free"].toInt(); }

    Value open() {
        // If the server was stopped during a fight, the player can repeat this fight without a revival.
        if (kept["isFighting"].toBool() && !Battle::of(player)) {
            endFight();
            kept.set("isFresh", 1);
        }
        Value stages = Value::array();
        for (int stage = FIRST_STAGE; stage < FIRST_STAGE + STAGES; ++stage)
            stages.append(Value::object({{"id", stage}, {"open", isOpen(stage) ? 1 : 0}}));
        Value city = answer(result(1));
        city.set("free_time", freeEntries());
        city.set("force_time", STORMS - day["storms"].toInt());
        city.set("reborn_time", revivals());
        city.set("refresh_time", endOfDay(today(server)) + 1 - secondsNow(server));
        city.set("army_info", stages);
        city.set("force_consume", STORM_PRICE);
        city.set("force_info", isInside() ? describe() : Value::object({{"force_id", 0}}));
        return city;
    }

    Value enter(int stage) {
        if (isInside())
            return answer(result(0, "请先结束当前挑战"));
        if (!isOpen(stage))
            return answer(result(0, "该重尚未开放"));
        if (freeEntries() > 0)
            addTo(day, "free");
        else if (day["storms"].toInt() >= STORMS)
            return answer(result(0, "今天的次数已用完"));
        else if (!player.spend("gold", STORM_PRICE))
            return answer(result(0, tooLittle("gold")));
        else
            addTo(day, "storms");
        kept.set("stage", stage);
        kept.set("level", 1);
        kept.set("isFresh", 1);
        Value inside = describe();
        inside.set("actionresult", result(1));
        return inside;
    }

    Value fight(int id) {
        const Level level = next();
        if (!isInside() || id != level.id())
            return result(0, "请先通过下面的关卡");
        if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
            return refusal;
        if (!kept["isFresh"].toBool() && revivals() <= 0)
            return result(0, "复活次数已用完");
        if (!kept["isFresh"].toBool())
            addTo(day, "revivals");
        kept.set("isFresh", 0);
        kept.set("isFighting", true);
        return result(1);
    }
    void endFight() { kept.set("isFighting", false); }

    Level next() const { return {kept["stage"].toInt(), kept["level"].toInt()}; }

    /// Gives the player the rewards of the floor that he has won, and moves him to the next floor. Returns
    /// the fields of the push that ends the battle.
    Value win() {
        const Level level = next();
        const int badges = 1 + static_cast<int>(chance()() % 5);
        give(level, badges);
        player.addItem(level.stone(), 1);
        step();
        return reward(level.silver(), level.experience(),
                      {Value::object({{"award_type", ITEM}, {"award_id", level.stone()}}),
                       Value::object({{"award_type", BADGES}, {"award_id", badges}})});
    }

    /// Completes all remaining floors of the area without fights. Returns the fields of the same push.
    Value sweep() {
        std::vector<Value> things;
        int silver = 0, experience = 0;
        while (isInside()) {
            const Level level = next();
            silver += level.silver();
            experience += level.experience();
            give(level, 1);
            player.addItem(SWEEP_ITEM, 1);
            things.push_back(Value::object({{"award_type", ITEM}, {"award_id", SWEEP_ITEM}}));
            things.push_back(Value::object({{"award_type", BADGES}, {"award_id", 1}}));
            step();
        }
        return reward(silver, experience, things);
    }

    Value refusalToSweep(int stage) const {
        if (!isInside() || stage != kept["stage"].toInt())
            return result(0, "您不在这一重");
        return skill() < FULL_SKILL ? result(0, "本重熟练度达到100%后才能扫荡") : Value();
    }

    Value end() {
        if (!isInside())
            return result(0, "没有进行中的挑战");
        leave();
        return result(1);
    }

    Value revive() {
        if (!isInside())
            return result(0, "没有进行中的挑战");
        if (!player.spend("gold", REVIVAL_PRICE))
            return result(0, tooLittle("gold"));
        addTo(day, "bought");
        return result(1);
    }

private:
    static Value answer(const Value& result) { return Value::object({{"actionresult", result}}); }
    static Value reward(int silver, int experience, const std::vector<Value>& things) {
        return Value::object({{"silver_award", silver}, {"exp_award", experience}, {"ext_award", things}});
    }

    bool isInside() const { return kept["stage"].toInt() != 0; }
    bool isOpen(int stage) const {
        return stage >= FIRST_STAGE && stage < FIRST_STAGE + STAGES &&
               stage <= std::max(FIRST_STAGE, kept["passed"].toInt() + 1);
    }
    int revivals() const { return REVIVALS + day["bought"].toInt() - day["revivals"].toInt(); }
    int skill() const { return std::min(FULL_SKILL, kept["skill"][kept["stage"].toText()].toInt()); }

    Value describe() const {
        const int current = kept["level"].toInt();
        Value levels = Value::array();
        for (int no = 1; no <= LEVELS; ++no) {
            const Level level{kept["stage"].toInt(), no};
            const int progress = no == current ? 1 : no > current ? 2 : 3;
            levels.append(Value::object(
                {{"id", level.id()},
                 {"name", "第" + std::to_string(no) + "关"},
                 {"proc_flag", progress},
                 {"card_desc", guardsOf(level)},
                 {"exp", level.experience()},
                 {"silver", level.silver()},
                 {"ext_award",
                  Value::array({Value::object({{"award_type", ITEM}, {"award_id", level.stone()}}),
                                Value::object({{"award_type", BADGES}, {"award_id", 0}})})}}));
        }
        return Value::object({{"force_id", kept["stage"]},
                              {"force_list", levels},
                              {"reborn_time", revivals()},
                              {"default_reborn", kept["isFresh"].toInt()},
                              {"reborn_consume", REVIVAL_PRICE},
                              {"force_exp", skill()},
                              {"raids_consume", 0}});
    }

    void give(const Level& level, int badges) {
        player.add("silver", level.silver());
        player.add("medal", badges);
        gainExperience(player, level.experience());
    }

    void step() {
        if (!kept.has("skill"))
            kept.set("skill", Value::object({}));
        addTo(kept["skill"], kept["stage"].toText(), SKILL_A_LEVEL);
        kept.set("isFresh", 1);
        player.did(Deed::ClimbedSkyCity, next().height() + 1);
        // For players, the sky city is a tower too, so its floors also count for the deeds in the tower.
        player.did(Deed::ClimbedTower, next().height() + 1);
        if (addTo(kept, "level") <= LEVELS)
            return;
        kept.set("passed", std::max(kept["passed"].toInt(), kept["stage"].toInt()));
        leave();
    }

    void leave() {
        kept.set("stage", 0);
        kept.set("level", 0);
    }

    const Server& server;
    Player& player;
    Value kept, day;
};

Value fight(Server& server, Player& player, int id) {
    City city(server, player);
    const Value answer = city.fight(id);
    if (answer["result"].toInt() != 1)
        return answer;
    const Level level = city.next();
    Fighter guard = computer("天空守卫", 24 + level.height() * 4 / 5);
    const auto cards = guardsOf(level);
    guard.deck.insert(guard.deck.begin(), cards.begin(), cards.end());
    Battle::start(server, {.key = "BTSKY",
                           .attackers = {fighterOf(player)},
                           .defenders = {std::move(guard)},
                           .scene = SCENE,
                           .reward = [&server, id](Player& who, bool won) {
                               // During the fight, the player may have left the area, or entered another one.
                               // Then the victory brings nothing.
                               City city(server, who);
                               city.endFight();
                               if (won && city.next().id() == id)
                                   who.push(game::BattleFinishCmd::DEST,
                                            game::BattleFinishCmd::SKY_CITY_FINISH, city.win());
                           }});
    return answer;
}

// Push the reward before the reply, because the client shows it as soon as the reply arrives.
Value sweep(const Server& server, Player& player, int stage) {
    City city(server, player);
    if (const Value refusal = city.refusalToSweep(stage); !refusal.isNone())
        return refusal;
    player.push(game::BattleFinishCmd::DEST, game::BattleFinishCmd::SKY_CITY_FINISH, city.sweep());
    return result(1);
}

}  // namespace

void skyCity(Server& server) {
    const auto on = desk(server, Cmd::DEST, [&server](Player& player) { return City(server, player); });
    on(Cmd::OPEN_SKYTOWER, &City::open);
    on(Cmd::OPEN_FORCEINFO, &City::enter, "force_id");
    on(Cmd::END_FIGHT, &City::end);
    on(Cmd::BUG_REBORN, &City::revive);
    server.on(Cmd::DEST, Cmd::OPEN_FIGHT, [&](Player& player, const Value& request) {
        return fight(server, player, request["id"].toInt());
    });
    server.on(Cmd::DEST, Cmd::RAIDS_PROC, [&](Player& player, const Value& request) {
        return sweep(server, player, request["force_id"].toInt());
    });
    markAdventure(server, game::AdventureFlag::SKY_CITY,
                  [&](Player& player) { return City(server, player).freeEntries() > 0; });
}

}  // namespace localserver
