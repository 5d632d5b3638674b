// In the smelting shop, the player gets cards by a game of rock, paper, scissors. Smelting makes a chosen
// card from materials.
#include "engine/core/RandomGenerator.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/SmeltingCmd.h"
#include "game/records/common/CardData.h"
#include "game/records/common/CardMeltData.h"
#include "game/records/common/MeltingCardData.h"
#include "game/records/smelting/SmeltingRules.h"
#include "localserver/player/Bag.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Privileges.h"

namespace localserver {

using game::DataManager;
using game::SmeltingCmd;

namespace {

// How many cards the shop offers: one at FIRST_SLOT_LEVEL, then one more for every LEVELS_PER_SLOT levels of
// the player, up to MAX_SLOTS.
constexpr int MAX_SLOTS = 5, FIRST_SLOT_LEVEL = 20, LEVELS_PER_SLOT = 8;
constexpr int MAX_REFRESHES = 12, SECONDS_PER_REFRESH = 30 * 60, REPLACEMENT_GOLD_PER_SLOT = 5;

// Returns all cards that the shop can offer.
const std::vector<Ref<game::CardData>>& cardsForSale() {
    static const auto pool = [] {
        std::vector<Ref<game::CardData>> cards;
        for (const auto& [id, card] : DataManager::cardMap)
            if ((DataManager::meltingCardMap.contains(id) && card->grade == 1 && card->lv <= 4) ||
                (id >= Card::COPPER_TOKEN && id <= Card::JADE_TOKEN))
                cards.push_back(card);
        return cards;
    }();
    return pool;
}

Value randomOffer(int slot) {
    const auto& pool = cardsForSale();
    const auto& card =
        pool[std::uniform_int_distribution<std::size_t>(0, pool.size() - 1)(randomGenerator())];
    const bool costsGold = card->lv >= 4;
    return {{"cid", card->id},
            {"pos", slot},
            {"price", costsGold ? 120 : 1500 * card->lv * card->lv},
            {"btype", costsGold ? 1 : 0}};
}

class SmeltingShop {
public:
    SmeltingShop(const Server& server, Player& player)
        : player(player), now(secondsNow(server)), savedData(player.own("smelting")) {
        // If the time is in the future, the computer's clock was set back. Then begin to count anew.
        if (savedData["since"].isNone() || savedData["since"].toInt() > now)
            savedData.set("since", now - MAX_REFRESHES * SECONDS_PER_REFRESH);
        fillSlots();
    }

    // Returns how often the player can replace the offered cards without gold. This number rises by one every
    // SECONDS_PER_REFRESH, up to MAX_REFRESHES. It was 0 at the moment `since`, in seconds since 1970.
    int refreshesLeft() const {
        return std::min(MAX_REFRESHES, (now - savedData["since"].toInt()) / SECONDS_PER_REFRESH);
    }

    Value shopReply() {
        const int refreshCount = refreshesLeft(), secondsPassed = now - savedData["since"].toInt();
        const Value info = Value::object(
            {{"list", savedData["offers"]},
             {"etime",
              refreshCount < MAX_REFRESHES ? SECONDS_PER_REFRESH - secondsPassed % SECONDS_PER_REFRESH : 0},
             {"count_time", refreshCount}});
        return successReply({{"meltingCardInfo", info}, {"itemMeltingVO", materialsOf(player)}});
    }

    Value refresh() {
        refuseIf(refreshesLeft() < 1, "没有剩余的刷新次数");
        if (refreshesLeft() == MAX_REFRESHES)
            savedData.set("since", now - MAX_REFRESHES * SECONDS_PER_REFRESH);
        addToField(savedData, "since", SECONDS_PER_REFRESH);
        return replaceOffers();
    }

    // Replaces the offered cards for gold. The player's VIP level decides how many times a day this is free.
    Value replaceForGold(Value todayData) {
        const bool isFree = todayData["forced"].toInt() < privilege(player, &game::VipData::refresh);
        if (!isFree)
            player.pay("gold", REPLACEMENT_GOLD_PER_SLOT * static_cast<int>(savedData["offers"].size()));
        addToField(todayData, "forced");
        return replaceOffers();
    }

    // Plays one game for a card of the shop.
    Value playForCard(const Value& request) {
        const int slot = request["position"].toInt();
        refuseIf(slot < 0 || slot >= static_cast<int>(savedData["offers"].size()), "该卡牌已经售出");
        const Value offer = savedData["offers"][slot];
        const UserField currency = offer["btype"].toInt() != 0 ? UserField("gold") : "silver";
        refuseIf(player.number(currency) < offer["price"].toInt(), notEnough(currency));
        const bool usesTrickScroll =
            request["is_full"].toInt() == 1 && Bag(player).remove(Item::TRICK_SCROLL);
        std::uniform_int_distribution<int> anyOutcome(SmeltingCmd::WIN, SmeltingCmd::LOSS);
        const int outcome = usesTrickScroll ? int{SmeltingCmd::WIN} : anyOutcome(randomGenerator());
        const int price = offer["price"].toInt();
        player.spend(currency, outcome == SmeltingCmd::TIE ? price : (price + 1) / 2);
        if (outcome != SmeltingCmd::LOSS)
            player.addCard(offer["cid"].toInt(), 1);
        std::vector<Value> offers = savedData["offers"].items();
        offers[static_cast<std::size_t>(slot)] = randomOffer(slot);
        savedData.set("offers", offers);
        return successReply({{"flag", outcome},
                             {"meltingVO", offers[static_cast<std::size_t>(slot)]},
                             {"itemMeltingVO", materialsOf(player)}});
    }

    /// Returns how many pieces of each material the player has. The client expects Item::TRICK_SCROLL first.
    static Value materialsOf(Player& player) {
        const Bag bag(player);
        const int savedPercent = privilege(player, &game::VipData::synthetize);
        Value rows = Value::array();
        for (const int item : {Item::TRICK_SCROLL, Item::SOUL_DUST, Item::SOUL_CRYSTAL, Item::SOUL_CORE})
            rows.append({{"item_id", item}, {"cur_num", bag.count(item)}, {"saved_percent", savedPercent}});
        return rows;
    }

private:
    Value replaceOffers() {
        savedData.set("offers", Value::array());
        fillSlots();
        return shopReply();
    }

    void fillSlots() {
        Value offers = listIn(savedData, "offers");
        const int openSlots =
            std::clamp((player.number("level") - FIRST_SLOT_LEVEL) / LEVELS_PER_SLOT + 1, 1, MAX_SLOTS);
        for (int slot = static_cast<int>(offers.size()); slot < openSlots; ++slot)
            offers.append(randomOffer(slot));
    }

    Player& player;
    const int now;
    Value savedData;
};

// Makes a card from materials. If `is_full` is 1, the player pays gold for missing materials.
Value smelt(Player& player, const Value& request) {
    const auto recipe = DataManager::getCardMeltByID(request["cid"].toInt());
    refuseIf(!recipe, "该卡牌不能熔炼");
    refuseIf(player.number("level") < recipe->open_level, "等级不够");
    const int savedPercent = privilege(player, &game::VipData::synthetize);
    Bag bag(player);
    std::map<int, int> usedMaterials;
    int gold = 0;
    for (const auto& material : recipe->item_Arr) {
        const int needed = game::piecesNeeded(*material, savedPercent),
                  available = bag.count(material->item_id);
        usedMaterials[material->item_id] = std::min(needed, available);
        gold += game::priceOfMissingPieces(material->item_id, needed - usedMaterials[material->item_id]);
    }
    refuseIf(gold > 0 && request["is_full"].toInt() != 1, "材料不足");
    if (gold > 0)
        player.pay("gold", gold);
    for (const auto& [item, number] : usedMaterials)
        if (number > 0)
            bag.remove(item, number);
    player.addCard(recipe->id, 1);
    return successReply({{"itemMeltingVO", SmeltingShop::materialsOf(player)}});
}

}  // namespace

void smelting(Server& server) {
    server.on(SmeltingCmd::OPEN_MELTING_LIST,
              [&server](Player& player) { return SmeltingShop(server, player).shopReply(); });
    server.on(SmeltingCmd::MELTING_FLASH,
              [&server](Player& player) { return SmeltingShop(server, player).refresh(); });
    server.on(SmeltingCmd::MELTING_FORCE_REFLASH, [&server](Player& player) {
        return SmeltingShop(server, player).replaceForGold(ownToday(server, player, "smelting"));
    });
    server.on(SmeltingCmd::MELTING_CARD, [&server](Player& player, const Value& request) {
        return SmeltingShop(server, player).playForCard(request);
    });
    server.on(SmeltingCmd::GET_SPECIAL_MELTING_LIST, [](Player& player) {
        return successReply({{"itemMeltingVO", SmeltingShop::materialsOf(player)}});
    });
    server.on(SmeltingCmd::SPECIAL_MELTING_LIST, smelt);
}

}  // namespace localserver
