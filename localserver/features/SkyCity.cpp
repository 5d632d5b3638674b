// The sky city has 21 areas of three floors each. On each floor the player fights against guards. Every won
// floor raises his skill in its area. At 100 % he can sweep this area.
#include <algorithm>

#include "engine/core/RandomGenerator.h"
#include "game/controls/Adventures.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/net/cmd/SkyCityCmd.h"
#include "game/records/battle/BattleSkyCityRewardData.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"
#include "localserver/ObjectHandlers.h"
#include "localserver/battle/Battle.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Experience.h"

namespace localserver {

using game::DataManager;
using game::SkyCityCmd;
using SkyReward = game::BattleSkyCityRewardData;

namespace {

constexpr int FIRST_AREA = 1001, AREA_COUNT = 21, FLOORS_PER_AREA = 3;
/// The entries of one day: first the free ones, then some for gold. Together they are enough to enter every
/// area once.
constexpr int FREE_ENTRIES_PER_DAY = 3, PAID_ENTRIES_PER_DAY = AREA_COUNT - FREE_ENTRIES_PER_DAY,
              ENTRY_PRICE = 20;
// How often a player can repeat a lost fight each day, and the price of each additional time.
constexpr int REVIVALS_PER_DAY = 3, SKY_REVIVAL_PRICE = 10;
// A player can sweep an area when his skill in this area has reached MAX_SKILL. Each floor that he wins adds
// SKILL_PER_FLOOR.
constexpr int MAX_SKILL = 100, SKILL_PER_FLOOR = 34;
constexpr int SKY_SCENE = 3112, STONE_KINDS = 4;

struct Floor {
    int area;
    /// The number of the floor in its area, from 1.
    int number;

    int id() const { return area * 10 + number; }
    /// The number of floors below this one, in all areas together.
    int height() const { return (area - FIRST_AREA) * FLOORS_PER_AREA + number - 1; }
    int experience() const { return 200 + 40 * height(); }
    int silver() const { return 1000 + 100 * height(); }
    int stoneId() const { return Item::STONE_1 + height() * STONE_KINDS / (AREA_COUNT * FLOORS_PER_AREA); }
};

// Returns the cards that guard this floor. Higher floors have better cards. The same floor always has the
// same cards.
std::vector<int> guardsOf(const Floor& floor) {
    const int quality = 2 + floor.height() / 16;
    std::vector<int> cards;
    for (const auto& [id, card] : DataManager::cardMap)
        if (!card->isSkill && card->damage > 0 && card->lv == quality &&
            card->grade == 1 + floor.height() / 12 && isOriginalForm(*card))
            cards.push_back(id);
    std::shuffle(cards.begin(), cards.end(), std::minstd_rand(static_cast<unsigned>(floor.id())));
    cards.resize(std::min<std::size_t>(cards.size(), 3));
    return cards;
}

/// A player's progress in the sky city. The player's file keeps:
/// - stage: the area in which the player is; 0 if he is in none
/// - level: the number of the floor on which he is
/// - isFresh: 1 if the next fight needs no revival
/// - isFighting: true during a fight
/// - passed: the highest area that he has completed
/// - skill: his skill in each area
/// For the present day, it also keeps:
/// - free, storms: how many entries he has used without gold, and how many with gold
/// - revivals: how many revivals he has used
/// - bought: how many additional revivals he has bought
class SkyCityProgress {
public:
    SkyCityProgress(const Server& server, Player& player)
        : server(server),
          player(player),
          savedData(player.own("skyCity")),
          todayData(ownToday(server, player, "skyCity")) {}

    int freeEntries() const { return FREE_ENTRIES_PER_DAY - todayData["free"].toInt(); }

    Value stateReply() {
        // If the server was stopped during a fight, the player can repeat this fight without a revival.
        if (savedData["isFighting"].toBool() && !Battle::of(player)) {
            markFightEnded();
            savedData.set("isFresh", 1);
        }
        Value areas = Value::array();
        for (int area = FIRST_AREA; area < FIRST_AREA + AREA_COUNT; ++area)
            areas.append({{"id", area}, {"open", isAreaOpen(area) ? 1 : 0}});
        Value reply = replyWith(result(1));
        reply.set("free_time", freeEntries());
        reply.set("force_time", PAID_ENTRIES_PER_DAY - todayData["storms"].toInt());
        reply.set("reborn_time", revivalsLeft());
        reply.set("refresh_time", endOfDay(today(server)) + 1 - secondsNow(server));
        reply.set("army_info", areas);
        reply.set("force_consume", ENTRY_PRICE);
        reply.set("force_info", isInArea() ? describeArea() : Value::object({{"force_id", 0}}));
        return reply;
    }

    Value enterArea(int area) {
        refuseIf(isInArea(), "请先结束当前挑战");
        refuseIf(!isAreaOpen(area), "该重尚未开放");
        if (freeEntries() > 0) {
            addToField(todayData, "free");
        } else {
            refuseIf(todayData["storms"].toInt() >= PAID_ENTRIES_PER_DAY, "今天的次数已用完");
            player.pay("gold", ENTRY_PRICE);
            addToField(todayData, "storms");
        }
        savedData.set("stage", area);
        savedData.set("level", 1);
        savedData.set("isFresh", 1);
        Value reply = describeArea();
        reply.set("actionresult", result(1));
        return reply;
    }

    /// Prepares a fight. If the player repeats a lost fight, this uses up a revival.
    void prepareFight(int id) {
        const Floor floor = currentFloor();
        refuseIf(!isInArea() || id != floor.id(), "请先通过下面的关卡");
        Battle::refuseUnlessReady(player);
        refuseIf(!savedData["isFresh"].toBool() && revivalsLeft() <= 0, "复活次数已用完");
        if (!savedData["isFresh"].toBool())
            addToField(todayData, "revivals");
        savedData.set("isFresh", 0);
        savedData.set("isFighting", true);
    }
    void markFightEnded() { savedData.set("isFighting", false); }

    Floor currentFloor() const { return {savedData["stage"].toInt(), savedData["level"].toInt()}; }

    /// Gives the player the rewards of the floor that he has won, and moves him to the next floor. After the
    /// last floor, he leaves the area. Returns the fields of the push that ends the battle.
    Value completeFloor() {
        const Floor floor = currentFloor();
        const int medals = giveFloorRewards(floor);
        player.addItem(floor.stoneId(), 1);
        goToNextFloor();
        return rewardFields(floor.silver(), floor.experience(),
                            {{{"award_type", SkyReward::ITEM}, {"award_id", floor.stoneId()}},
                             {{"award_type", SkyReward::MEDALS}, {"award_id", medals}}});
    }

    /// Completes all remaining floors of the area without fights. The client can't show stones after a sweep,
    /// so the player gets their price. Returns the same fields as completeFloor().
    Value completeArea() {
        std::vector<Value> items;
        int silver = 0, experience = 0;
        while (isInArea()) {
            const Floor floor = currentFloor();
            const int medals = giveFloorRewards(floor),
                      stonePrice = DataManager::getItemByID(floor.stoneId())->sell_price;
            player.add("silver", stonePrice);
            player.addItem(Item::SWEEP_INSIGNIA, 1);
            silver += floor.silver() + stonePrice;
            experience += floor.experience();
            items.push_back({{"award_type", SkyReward::ITEM}, {"award_id", Item::SWEEP_INSIGNIA}});
            // After a sweep, the client counts these entries. Each one stands for one medal.
            items.insert(items.end(), medals, {{"award_type", SkyReward::MEDALS}, {"award_id", 1}});
            goToNextFloor();
        }
        return rewardFields(silver, experience, items);
    }

    void refuseUnlessSweepable(int area) const {
        refuseIf(!isInArea() || area != savedData["stage"].toInt(), "您不在这一重");
        refuseIf(skill() < MAX_SKILL, "本重熟练度达到100%后才能扫荡");
    }

    void endChallenge() {
        refuseIf(!isInArea(), "没有进行中的挑战");
        leaveArea();
    }

    void buyRevival() {
        refuseIf(!isInArea(), "没有进行中的挑战");
        player.pay("gold", SKY_REVIVAL_PRICE);
        addToField(todayData, "bought");
    }

private:
    static Value replyWith(const Value& result) { return {{"actionresult", result}}; }
    static Value rewardFields(int silver, int experience, const std::vector<Value>& items) {
        return {{"silver_award", silver}, {"exp_award", experience}, {"ext_award", items}};
    }

    bool isInArea() const { return savedData["stage"].toInt() != 0; }
    bool isAreaOpen(int area) const {
        return area >= FIRST_AREA && area < FIRST_AREA + AREA_COUNT &&
               area <= std::max(FIRST_AREA, savedData["passed"].toInt() + 1);
    }
    int revivalsLeft() const {
        return REVIVALS_PER_DAY + todayData["bought"].toInt() - todayData["revivals"].toInt();
    }
    int skill() const { return std::min(MAX_SKILL, savedData["skill"][savedData["stage"].toText()].toInt()); }

    Value describeArea() const {
        const int currentNumber = savedData["level"].toInt();
        Value floors = Value::array();
        for (int number = 1; number <= FLOORS_PER_AREA; ++number) {
            const Floor floor{savedData["stage"].toInt(), number};
            const int progress = number == currentNumber ? 1 : number > currentNumber ? 2 : 3;
            floors.append(Value::object(
                {{"id", floor.id()},
                 {"name", "第" + std::to_string(number) + "关"},
                 {"proc_flag", progress},
                 {"card_desc", guardsOf(floor)},
                 {"exp", floor.experience()},
                 {"silver", floor.silver()},
                 {"ext_award",
                  Value::array(
                      {Value::object({{"award_type", SkyReward::ITEM}, {"award_id", floor.stoneId()}}),
                       Value::object({{"award_type", SkyReward::MEDALS}, {"award_id", 0}})})}}));
        }
        return {{"force_id", savedData["stage"]},
                {"force_list", floors},
                {"reborn_time", revivalsLeft()},
                {"default_reborn", savedData["isFresh"].toInt()},
                {"reborn_consume", SKY_REVIVAL_PRICE},
                {"force_exp", skill()},
                {"raids_consume", 0}};
    }

    // Returns the number of medals, which is random.
    int giveFloorRewards(const Floor& floor) {
        const int medals = 1 + static_cast<int>(randomGenerator()() % 5);
        player.add("silver", floor.silver());
        player.add("medal", medals);
        addExperience(player, floor.experience());
        return medals;
    }

    void goToNextFloor() {
        if (!savedData.has("skill"))
            savedData.set("skill", Value::object({}));
        addToField(savedData["skill"], savedData["stage"].toText(), SKILL_PER_FLOOR);
        savedData.set("isFresh", 1);
        player.recordDeed(Deed::ClimbedSkyCity, currentFloor().height() + 1);
        // For players, the sky city is a tower too, so its floors also count for the deeds in the tower.
        player.recordDeed(Deed::ClimbedTower, currentFloor().height() + 1);
        if (addToField(savedData, "level") <= FLOORS_PER_AREA)
            return;
        savedData.set("passed", std::max(savedData["passed"].toInt(), savedData["stage"].toInt()));
        leaveArea();
    }

    void leaveArea() {
        savedData.set("stage", 0);
        savedData.set("level", 0);
    }

    const Server& server;
    Player& player;
    Value savedData, todayData;
};

void startSkyFight(Server& server, Player& player, int id) {
    SkyCityProgress progress(server, player);
    progress.prepareFight(id);
    const Floor floor = progress.currentFloor();
    Fighter guard = simulatedFighter("天空守卫", 24 + floor.height() * 4 / 5);
    const auto cards = guardsOf(floor);
    guard.deck.insert(guard.deck.begin(), cards.begin(), cards.end());
    Battle::start(server, {.key = "BTSKY",
                           .attackers = {fighterOf(player)},
                           .defenders = {std::move(guard)},
                           .scene = SKY_SCENE,
                           .giveReward = [&server, id](Player& fighter, bool hasWon) {
                               // During the fight, the player may have left the area, or entered another one.
                               // Then the victory brings nothing.
                               SkyCityProgress progress(server, fighter);
                               progress.markFightEnded();
                               if (hasWon && progress.currentFloor().id() == id)
                                   fighter.push(game::BattleFinishCmd::SKY_CITY_FINISH,
                                                progress.completeFloor());
                           }});
}

void sweepArea(const Server& server, Player& player, int area) {
    SkyCityProgress progress(server, player);
    progress.refuseUnlessSweepable(area);
    player.push(game::BattleFinishCmd::SKY_CITY_FINISH, progress.completeArea());
}

}  // namespace

void skyCity(Server& server) {
    const auto on = objectHandlers<SkyCityProgress>(server);
    on(SkyCityCmd::OPEN_SKYTOWER, &SkyCityProgress::stateReply);
    on(SkyCityCmd::OPEN_FORCEINFO, &SkyCityProgress::enterArea, "force_id");
    on(SkyCityCmd::END_FIGHT, &SkyCityProgress::endChallenge);
    on(SkyCityCmd::BUG_REBORN, &SkyCityProgress::buyRevival);
    server.on(SkyCityCmd::OPEN_FIGHT, startSkyFight, "id");
    server.on(SkyCityCmd::RAIDS_PROC, sweepArea, "force_id");
    addAdventureBadge(server, game::AdventureFlag::SKY_CITY,
                      [&](Player& player) { return SkyCityProgress(server, player).freeEntries() > 0; });
}

}  // namespace localserver
