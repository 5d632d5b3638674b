/*
 * Looks up the campaign's stages, tracks which ones a player has beaten, and pays out what a
 * victory or a sweep brings. Progress is a single number in the player's "campaign" record, which
 * isBeaten() and isOpen() read and winStage() raises. Rewards come from the award table:
 * winStage() adds the first prizes once, while giveYield() pays the repeated part.
 */
#include "localserver/campaign/Stages.h"

#include "game/manager/DataManager.h"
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
#include "localserver/player/Gifts.h"

namespace localserver {

using game::DataManager;
using game::Sweep;

namespace {

std::vector<Ref<game::BaseNpcAwardData>> awardsOf(int stage) {
    const auto awards = DataManager::getNpcAwardMapByID(stage);
    // Only the first group of awards is used. A stage without an entry in the table yields
    // nothing.
    return awards ? awards->AwardArr.front() : std::vector<Ref<game::BaseNpcAwardData>>();
}

// Entries of the same type add up: "S" with 100 and "S" with 50 give 150 silver.
int amountOf(int stage, std::string_view type) {
    int amount = 0;
    for (const auto& award : awardsOf(stage))
        amount += award->type == type ? award->num : 0;
    return amount;
}

// Gives the cards and items that only the first victory brings. The table's other rewards come with every
// victory.
void giveFirstPrizes(Player& player, int stage, Value& gains) {
    Value cards = Value::array(), items = Value::array();
    for (const auto& award : awardsOf(stage)) {
        const bool isCard = award->type == "card";
        if (!isCard && award->type != "item")
            continue;
        give(player, award->type, award->num, award->id);
        if (isCard)
            cards.append(Value::object({{"cid", award->id}}));
        else
            items.append(Value::object({{"equip_id", award->id}, {"num", award->num}}));
    }
    // Both fields are set even if the lists are empty.
    gains.set("card_info", cards);
    gains.set("item_info", items);
}

// The gold that ends the sweep at once. A sweep that has begun costs as much as a whole one.
int priceToFinish(int seconds) {
    // Rounds up to whole sweeps. If a sweep took 60 seconds, 61 seconds would count as (61 + 59) /
    // 60 = 2. With no time left the result is 0, and the price table isn't asked.
    const int sweeps = std::min((seconds + Sweep::SECONDS - 1) / Sweep::SECONDS, Sweep::MOST);
    return sweeps > 0 ? DataManager::getWipeGoldNumByTime(sweeps * Sweep::SECONDS)->goldNum : 0;
}

}  // namespace

Ref<game::NpcInfoData> stageOf(int id) {
    return DataManager::npcInfoMap.contains(id) ? DataManager::getNpcInfoByID(id) : nullptr;
}

// Missions are won in the order of their ids, so it is enough to keep the last one.
bool isBeaten(Player& player, int stage) {
    // If the stored id is 162005, stage 162003 counts as beaten too.
    return stage <= player.own("campaign")["beaten"].toInt();
}

bool isOpen(Player& player, const game::NpcInfoData& stage) {
    // The stage must come from this map, because std::prev() finds the one with the next smaller
    // id. The first stage has none before it, so it is tested first.
    const auto place = DataManager::npcInfoMap.find(stage.id);
    return (place == DataManager::npcInfoMap.begin() || isBeaten(player, std::prev(place)->first)) &&
           player.number("level") >= DataManager::getWorldMapByID(stage.map_id)->open_level;
}

namespace {

// Calculates the combat power as for players' decks. Each grade makes a card stronger by a tenth.
int powerOfTroops(const std::vector<int>& troops) {
    int power = 0;
    for (const int id : troops) {
        const auto card = make<game::CardItemData>();
        card->copy(DataManager::getCardByID(id).get());
        // Grade 1 gives 10 / 10, the plain power. A card of power 57 at grade 3 counts 57 * 12 /
        // 10 = 68, as the fraction is dropped for each card.
        power += powerOf(*card) * (9 + card->grade) / 10;
    }
    return power;
}

}  // namespace

Fighter enemyOf(const game::NpcInfoData& stage) {
    Fighter enemy = computer(stage.name, stage.level);
    enemy.picture = std::to_string(stage.id);
    enemy.hp = stage.hp;
    enemy.deck = stage.troops;
    // Deck and power must come from the same troops, or the shown strength won't match the cards.
    enemy.power = powerOfTroops(stage.troops);
    return enemy;
}

Value yieldOf(Player& player, int stage) {
    return Value::object({{"exp", withGuildTech(player, Guild::Tech::EXPERIENCE, amountOf(stage, "E"))},
                          {"silver", withGuildTech(player, Guild::Tech::SILVER, amountOf(stage, "S"))},
                          {"cardExp", amountOf(stage, "J")}});
}

// The yield is calculated once, before anything is given, and then multiplied. The guild bonus is
// therefore applied to a single victory, and five sweeps bring exactly five times that amount.
void giveYield(Player& player, int stage, int times) {
    const Value yield = yieldOf(player, stage);
    player.add("silver", yield["silver"].toInt() * times);
    gainCardExperience(player, yield["cardExp"].toInt() * times);
    gainExperience(player, yield["exp"].toInt() * times);
    player.did(Deed::WonStage, stage, times);
}

Value winStage(Player& player, int stage) {
    // These amounts are only reported to the client. giveYield() below pays them.
    Value gains = yieldOf(player, stage);
    gains.set("win_flag", 1);
    // Must be asked before "beaten" changes. Since only a higher id gets in here, the stored id
    // can't fall.
    if (!isBeaten(player, stage)) {
        player.own("campaign").set("beaten", stage);
        player.add("star_num", 1);
        giveFirstPrizes(player, stage, gains);
    }
    giveYield(player, stage, 1);
    return gains;
}

// Returns an empty value if the stamina was paid, otherwise the refusal to send. Its cold_time
// holds the code NO_STAMINA instead of a duration.
Value payStamina(Player& player, int amount) {
    if (player.spend("order", amount))
        return {};
    Value refusal = result(0, tooLittle("order"));
    refusal.set("cold_time", game::MapCmd::NO_STAMINA);
    return refusal;
}

Value sweepState(const Server& server, Player& player) {
    const Value sweep = player.own("sweep");
    const bool exists = sweep["stage"].toInt() != 0;
    // With an end at 1000, the time 940 leaves 60 seconds and sets fstatus. From 1000 on, nothing
    // is left, so is_get is set and finishing costs 0. Without a sweep both flags are 0.
    const int left = exists ? std::max(0, sweep["end"].toInt() - secondsNow(server)) : 0;
    return Value::object({{"coldtime", left},
                          {"is_get", exists && left == 0 ? 1 : 0},
                          {"need_gold", exists ? priceToFinish(left) : Sweep::LIST_PRICE},
                          {"fstatus", left > 0 ? 1 : 0},
                          {"rewarddata", Value::object({{"hero_order_id", sweep["stage"].toInt()}})}});
}

}  // namespace localserver
