/*
 * Pays out victories over guardians and works out the levels, limits and treasures behind the
 * rewards. Dungeons take their level and first item from `copyMap`, while the grade and level of a
 * treasure map follow from its id. Both reward functions end in giveAndPushRewards(), which pays
 * silver and experience and tells the client what was won. The day's count of runs and the set of
 * cleared dungeons outlast the battle in the player's own saved data.
 */
#include "localserver/rooms/DungeonRewards.h"

#include "engine/core/RandomGenerator.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BattleFinishCmd.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "localserver/Calendar.h"
#include "localserver/guilds/Guild.h"
#include "localserver/people/TreeRanking.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Experience.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::DataManager;

namespace {

Value giveItem(Player& player, int item, int number) {
    // The item is handed over here. The returned entry just reports it to the client, so
    // giveAndPushRewards() must not add it again.
    player.addItem(item, number);
    return {{"equip_id", item}, {"num", number}};
}

void giveAndPushRewards(Player& player, int silver, int teamSilver, int exp, const Value& items) {
    // The guild bonus raises the basic silver alone. Team silver is added afterwards and pushed as
    // an amount of its own.
    silver = withGuildBonus(player, Guild::Tech::SILVER, silver);
    player.add("silver", silver + teamSilver);
    addExperience(player, exp);
    player.push(game::BattleFinishCmd::FIGHT_NPC_FINISH, {{"win_flag", 1},
                                                          {"silver", silver},
                                                          {"silver_extra", teamSilver},
                                                          {"exp", exp},
                                                          {"item_info", items}});
}

constexpr int FIRST_MAP = 171001;

// The grade of a map, from 0. Each grade has three maps.
int gradeOf(int map) {
    // Integer division: 171001 to 171003 give 0, and 171004 gives 1.
    return (map - FIRST_MAP) / 3;
}

// The player level from which the map can be found: 20 for the first map, and 60, the highest level, for the
// last.
int minLevelForMap(int map) {
    constexpr int FIRST_LEVEL = 20, LAST_LEVEL = 60;
    // Multiplies before dividing, or the integer division would lose the steps between the maps.
    // With 18 maps, the second would need level 20 + 1 * 40 / 17 = 22. The divisor is the size
    // less one, so the table needs at least two maps.
    return FIRST_LEVEL + (map - FIRST_MAP) * (LAST_LEVEL - FIRST_LEVEL) /
                             (static_cast<int>(DataManager::treasureMap.size()) - 1);
}

}  // namespace

int runsToday(const Server& server, Player& player) {
    // A count saved on another day is read as 0, so nothing has to reset it at four o'clock.
    const Value savedData = player.own("dungeons");
    // Older servers allowed more victories in a day. The client expects at most the greatest number.
    return savedData["day"].toInt() == dayStartingAtFour(server)
               ? std::min(savedData["runs"].toInt(), MAX_RUNS_PER_DAY)
               : 0;
}

Value clearedDungeons(Player& player) {
    Value list = Value::array();
    // The keys are dungeon ids written as text. The presence of a key is enough, and its value is
    // not looked at.
    for (const auto& [id, isCleared] : player.own("clearedDungeons").members())
        list.append({{"fb_id", Value(id).toInt()}, {"hstatus", 1}});
    return list;
}

int treasureMapFor(int level) {
    // Players below level 20 get the first map too, because the search starts from it.
    int bestMap = FIRST_MAP;
    for (const auto& [map, row] : DataManager::treasureMap)
        if (minLevelForMap(map) <= level)
            bestMap = std::max(bestMap, map);
    return bestMap;
}

int guardianLevel(int dungeon) {
    // The guardian is weaker than the player who finds the map, because the player may come alone.
    constexpr int LEVELS_WEAKER = 7;
    // For maps this gives 20 - 7 = 13 for the first and 60 - 7 = 53 for the last.
    return game::isTreasureCave(dungeon) ? minLevelForMap(dungeon) - LEVELS_WEAKER
                                         : DataManager::copyMap.at(dungeon)->level;
}

int teamSilverOf(int dungeon) {
    return 25 * guardianLevel(dungeon);
}

Value possibleTreasures(int map) {
    // The card fragments that the maps of each grade can bring. Better maps bring more fragments of cards with
    // the quality 5.
    constexpr int FRAGMENTS[][4] = {
        {Item::MA_CHAO_FRAGMENT, Item::HUANG_ZHONG_FRAGMENT, Item::PANG_TONG_FRAGMENT,
         Item::JIANG_WEI_FRAGMENT},
        {Item::GAN_NING_FRAGMENT, Item::LU_MENG_FRAGMENT, Item::XIAO_QIAO_FRAGMENT, Item::DA_QIAO_FRAGMENT},
        {Item::XIAHOU_DUN_FRAGMENT, Item::XU_CHU_FRAGMENT, Item::ZHEN_JI_FRAGMENT, Item::ZHANG_FEI_FRAGMENT},
        {Item::YAN_LIANG_FRAGMENT, Item::ZHANG_JIAO_FRAGMENT, Item::ZHAO_YUN_FRAGMENT,
         Item::GUAN_YU_FRAGMENT},
        {Item::ZHANG_XIU_FRAGMENT, Item::ZHOU_YU_FRAGMENT, Item::LU_XUN_FRAGMENT, Item::SUN_CE_FRAGMENT},
        {Item::ZHANG_LIAO_FRAGMENT, Item::GUO_JIA_FRAGMENT, Item::ZUO_CI_FRAGMENT, Item::DIAO_CHAN_FRAGMENT}};
    Value list = Value::array();
    // This has to come before the lookup, because the id of a dungeon gives no valid index into
    // FRAGMENTS.
    if (!game::isTreasureCave(map))
        return list;
    // The four fragments of a row come in lots of 25, 20, 15 and 10, so their order within the row
    // matters.
    int number = 25;
    for (const int fragment : FRAGMENTS[gradeOf(map)]) {
        list.append({{"item_id", fragment}, {"item_num", number}});
        number -= 5;
    }
    list.append({{"item_id", Item::COIN_PURSE}, {"item_num", 1}});
    return list;
}

void rewardDungeon(Server& server, Player& player, int dungeon, bool hadPartner) {
    const game::CopyData& row = *DataManager::copyMap.at(dungeon);
    Value savedData = player.own("dungeons"), cleared = player.own("clearedDungeons");
    // The runs have to be set before the day. runsToday() compares the saved day with today, and
    // with the new day already in place it would count yesterday's victories as today's.
    savedData.set("runs", runsToday(server, player) + 1);
    savedData.set("day", dayStartingAtFour(server));
    // Has to be read before the next line marks the dungeon, or no victory would count as the
    // first.
    const bool isFirst = !cleared.has(std::to_string(dungeon));
    cleared.set(std::to_string(dungeon), true);
    player.recordDeed(Deed::WonDungeon, dungeon);
    // A dungeon of level 10 pays 500 silver before the guild bonus, 50 experience and, with a
    // partner, 250 extra silver.
    giveAndPushRewards(player, 50 * row.level, hadPartner ? teamSilverOf(dungeon) : 0, 5 * row.level,
                       isFirst ? Value::array({giveItem(player, row.firstItem, 1)}) : Value::array());
}

void rewardTreasure(const Server& server, Player& player, int map, bool hadPartner) {
    // Picks one of the five entries. `map` must be a treasure map, because the list is empty for a
    // dungeon and the modulo would divide by zero.
    const Value treasures = possibleTreasures(map),
                treasure = treasures[randomGenerator()() % treasures.size()];
    player.recordDeed(Deed::WonTreasureCave);
    // Grade 2 with a bonus of 10 gives 2000 * 3 * 110 / 100 = 6600. The guild bonus is added to
    // this later.
    const int silver = 2000 * (gradeOf(map) + 1) * (100 + treasureBonusToday(server, player)) / 100;
    giveAndPushRewards(
        player, silver, hadPartner ? teamSilverOf(map) : 0, 0,
        Value::array({giveItem(player, treasure["item_id"].toInt(), treasure["item_num"].toInt())}));
}

}  // namespace localserver
