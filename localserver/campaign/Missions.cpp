#include "localserver/campaign/Missions.h"

#include "game/manager/DataManager.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/MapCmd.h"
#include "game/records/cardSet/DeckRules.h"
#include "game/records/common/NpcAwardData.h"
#include "game/records/common/WipeTimeData.h"
#include "game/records/common/WorldMapData.h"
#include "game/records/map/CampaignRules.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Fighters.h"
#include "localserver/guilds/Guild.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Experience.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::DataManager;
using game::SweepRules;

namespace {

std::vector<Ref<game::BaseNpcAwardData>> awardsOfMission(int mission) {
    const auto awards = DataManager::getNpcAwardMapByID(mission);
    return awards ? awards->AwardArr.front() : std::vector<Ref<game::BaseNpcAwardData>>();
}

// Returns whether only the first victory in a mission brings this reward: a card or a precious item. Simple
// equipment comes with every victory, because players need several copies of it in the smithy.
bool comesOnlyOnce(const game::BaseAwardData& award) {
    constexpr int MAX_QUALITY_OF_REPEATED_ITEMS = 3;
    return award.type == "card" || (award.type == "item" && DataManager::getItemByID(award.id)->quality >
                                                                MAX_QUALITY_OF_REPEATED_ITEMS);
}

int rewardAmountOf(int mission, std::string_view type) {
    int amount = 0;
    for (const auto& award : awardsOfMission(mission))
        amount += award->type == type ? award->num : 0;
    return amount;
}

// Gives the cards and items that a victory brings, and adds them to `gains`. repeatedReward() contains the
// table's other rewards.
void giveCardsAndItems(Player& player, int mission, bool isFirstVictory, Value& gains) {
    Value cards = Value::array(), items = Value::array();
    for (const auto& award : awardsOfMission(mission)) {
        const bool isCard = award->type == "card";
        if ((!isCard && award->type != "item") || (!isFirstVictory && comesOnlyOnce(*award)))
            continue;
        addReward(player, award->type, award->num, award->id);
        if (isCard)
            cards.append({{"cid", award->id}});
        else
            items.append({{"equip_id", award->id}, {"num", award->num}});
    }
    gains.set("card_info", cards);
    gains.set("item_info", items);
}

// Returns the price, in gold, of finishing all remaining sweeps at once. A sweep that has already begun costs
// as much as the others.
int priceToFinish(int secondsLeft) {
    const int sweeps =
        std::min((secondsLeft + SweepRules::SECONDS_PER_SWEEP - 1) / SweepRules::SECONDS_PER_SWEEP,
                 SweepRules::MAX_SWEEPS);
    return sweeps > 0 ? DataManager::getWipeGoldNumByTime(sweeps * SweepRules::SECONDS_PER_SWEEP)->goldNum
                      : 0;
}

}  // namespace

Ref<game::NpcInfoData> missionById(int id) {
    return DataManager::npcInfoMap.contains(id) ? DataManager::getNpcInfoByID(id) : nullptr;
}

// Missions are won in the order of their ids, so the player's file only contains the last one.
bool hasWonMission(Player& player, int mission) {
    return mission <= player.own("campaign")["beaten"].toInt();
}

Value receivedRewards(Player& player, int mission) {
    Value ids = Value::array();
    if (hasWonMission(player, mission))
        for (const auto& award : awardsOfMission(mission))
            if (comesOnlyOnce(*award))
                ids.append(award->id);
    return ids;
}

bool isMissionOpen(Player& player, const game::NpcInfoData& mission) {
    const auto position = DataManager::npcInfoMap.find(mission.id);
    return (position == DataManager::npcInfoMap.begin() ||
            hasWonMission(player, std::prev(position)->first)) &&
           player.number("level") >= DataManager::getWorldMapByID(mission.map_id)->open_level;
}

namespace {

// Returns the combat power of an enemy's cards. Each grade above the first makes a card stronger by a tenth.
int powerOfTroops(const std::vector<int>& troops) {
    int power = 0;
    for (const int id : troops) {
        const auto card = make<game::CardItemData>();
        card->copy(DataManager::getCardByID(id).get());
        power += powerOf(*card) * (9 + card->grade) / 10;
    }
    return power;
}

}  // namespace

Fighter enemyOf(const game::NpcInfoData& mission) {
    Fighter enemy = simulatedFighter(mission.name, mission.level);
    enemy.picture = std::to_string(mission.id);
    enemy.hp = mission.hp;
    enemy.deck = mission.troops;
    enemy.power = powerOfTroops(mission.troops);
    return enemy;
}

Value repeatedReward(Player& player, int mission) {
    return Value::object(
        {{"exp", withGuildBonus(player, Guild::Tech::EXPERIENCE, rewardAmountOf(mission, "E"))},
         {"silver", withGuildBonus(player, Guild::Tech::SILVER, rewardAmountOf(mission, "S"))},
         {"cardExp", rewardAmountOf(mission, "J")}});
}

void giveRepeatedReward(Player& player, int mission, int times) {
    const Value reward = repeatedReward(player, mission);
    player.add("silver", reward["silver"].toInt() * times);
    addCardExperience(player, reward["cardExp"].toInt() * times);
    addExperience(player, reward["exp"].toInt() * times);
    player.recordDeed(Deed::WonMission, mission, times);
}

Value recordVictory(Player& player, int mission) {
    Value gains = repeatedReward(player, mission);
    gains.set("win_flag", 1);
    const bool isFirstVictory = !hasWonMission(player, mission);
    if (isFirstVictory) {
        player.own("campaign").set("beaten", mission);
        player.add("star_num", 1);
    }
    giveCardsAndItems(player, mission, isFirstVictory, gains);
    giveRepeatedReward(player, mission, 1);
    return gains;
}

void payStamina(Player& player, int amount) {
    refuseIf(!player.spend("order", amount), notEnough("order"), game::BattleCmd::NO_STAMINA);
}

Value sweepState(const Server& server, Player& player) {
    const Value sweep = player.own("sweep");
    const bool isSweeping = sweep["stage"].toInt() != 0;
    const int secondsLeft = isSweeping ? secondsUntil(server, sweep["end"].toInt(),
                                                      sweep["num"].toInt() * SweepRules::SECONDS_PER_SWEEP)
                                       : 0;
    return Value::object(
        {{"coldtime", secondsLeft},
         {"is_get", isSweeping && secondsLeft == 0 ? 1 : 0},
         {"need_gold", isSweeping ? priceToFinish(secondsLeft) : SweepRules::PRICE_FROM_TABLE},
         {"fstatus", secondsLeft > 0 ? 1 : 0},
         {"rewarddata", {{"hero_order_id", sweep["stage"].toInt()}}}});
}

}  // namespace localserver
