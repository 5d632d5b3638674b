// The smelting shop, where the player gets cards in a game of rock, paper, scissors, and smelting, which
// makes a chosen card from materials.
#include "engine/core/Chance.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/SmeltingCmd.h"
#include "game/records/common/CardData.h"
#include "game/records/common/CardMeltData.h"
#include "game/records/common/MeltingCardData.h"
#include "game/records/smelting/SmeltingRules.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Days.h"
#include "localserver/player/Privileges.h"

namespace localserver {

using Cmd = game::SmeltingCmd;
using game::DataManager;

namespace {

// How many cards the shop offers: one at FIRST_LEVEL, then one more for every LEVELS_PER_SLOT levels of the
// player, up to MAX_SLOTS.
constexpr int SLOTS = 5, FIRST_LEVEL = 20, LEVELS_A_SLOT = 8;
constexpr int MOST_REFRESHES = 12, SECONDS_A_REFRESH = 30 * 60, GOLD_A_SLOT = 5;
// With this item, the player always wins the game.
constexpr int TRICK_SCROLL = 1111064;
/// The tokens that awaken heroes and elites. This is the only shop that sells those for elites.
constexpr int FIRST_TOKEN = 19001, LAST_TOKEN = 19004;

/// How a game ended, as the client knows it. WIN: the player gets the card for half its price. DRAW: he gets
/// the card and pays the whole price. LOSS: he pays half the price and gets nothing.
enum Outcome { WIN, DRAW, LOSS };

// Returns all cards that the shop can offer.
const std::vector<Ref<game::CardData>>& wares() {
    static const auto all = [] {
        std::vector<Ref<game::CardData>> cards;
        for (const auto& [id, card] : DataManager::cardMap)
            if ((DataManager::getMeltingCardById(id) && card->grade == 1 && card->lv <= 4) ||
                (id >= FIRST_TOKEN && id <= LAST_TOKEN))
                cards.push_back(card);
        return cards;
    }();
    return all;
}

Value offerAt(int place) {
    const auto& all = wares();
    const auto& card = all[std::uniform_int_distribution<std::size_t>(0, all.size() - 1)(chance())];
    const bool isForGold = card->lv >= 4;
    return Value::object({{"cid", card->id},
                          {"pos", place},
                          {"price", isForGold ? 120 : 1500 * card->lv * card->lv},
                          {"btype", isForGold ? 1 : 0}});
}

class Shop {
public:
    Shop(const Server& server, Player& player)
        : player(player), now(secondsNow(server)), kept(player.own("smelting")) {
        if (kept["since"].isNone())
            kept.set("since", now - MOST_REFRESHES * SECONDS_A_REFRESH);
        fill();
    }

    // Returns how many times the player can replace the offered cards without gold. He gets one more time
    // every SECONDS_PER_REFRESH. `since` is the moment from which this time is counted, in seconds since
    // 1970.
    int refreshes() const {
        return std::min(MOST_REFRESHES, (now - kept["since"].toInt()) / SECONDS_A_REFRESH);
    }

    Value state() {
        const int left = refreshes(), passed = now - kept["since"].toInt();
        const Value info = Value::object(
            {{"list", kept["offers"]},
             {"etime", left < MOST_REFRESHES ? SECONDS_A_REFRESH - passed % SECONDS_A_REFRESH : 0},
             {"count_time", left}});
        return done({{"meltingCardInfo", info}, {"itemMeltingVO", materialsOf(player)}});
    }

    Value refresh() {
        if (refreshes() < 1)
            return refused("没有剩余的刷新次数");
        if (refreshes() == MOST_REFRESHES)
            kept.set("since", now - MOST_REFRESHES * SECONDS_A_REFRESH);
        addTo(kept, "since", SECONDS_A_REFRESH);
        return renew();
    }

    // Replaces the offered cards for gold. Depending on his VIP level, the player can do this some times a
    // day for nothing.
    Value force(Value today) {
        const bool isFree = today["forced"].toInt() < privilege(player, &game::VipData::refresh);
        if (!isFree && !player.spend("gold", GOLD_A_SLOT * static_cast<int>(kept["offers"].size())))
            return refused(tooLittle("gold"));
        addTo(today, "forced");
        return renew();
    }

    // Plays one game for a card of the shop.
    Value play(const Value& request) {
        const int place = request["position"].toInt();
        if (place < 0 || place >= static_cast<int>(kept["offers"].size()))
            return refused("该卡牌已经售出");
        const Value offer = kept["offers"][place];
        const char* purse = offer["btype"].toInt() != 0 ? "gold" : "silver";
        if (player.number(purse) < offer["price"].toInt())
            return refused(tooLittle(purse));
        const bool isTrick = request["is_full"].toInt() == 1 && Bag(player).take(TRICK_SCROLL);
        const int outcome = isTrick ? WIN : std::uniform_int_distribution<int>(WIN, LOSS)(chance());
        const int price = offer["price"].toInt();
        player.spend(purse, outcome == DRAW ? price : (price + 1) / 2);
        if (outcome != LOSS)
            player.addCard(offer["cid"].toInt(), 1);
        std::vector<Value> offers = kept["offers"].items();
        offers[static_cast<std::size_t>(place)] = offerAt(place);
        kept.set("offers", offers);
        return done({{"flag", outcome},
                     {"meltingVO", offers[static_cast<std::size_t>(place)]},
                     {"itemMeltingVO", materialsOf(player)}});
    }

    /// Returns how many pieces of each material the player has. The client expects the scrolls for the game
    /// first.
    static Value materialsOf(Player& player) {
        const Bag bag(player);
        Value held = Value::array();
        for (const int item : {TRICK_SCROLL, 1111061, 1111062, 1111063})
            held.append(Value::object({{"item_id", item}, {"cur_num", bag.count(item)}}));
        return held;
    }

private:
    Value renew() {
        kept.set("offers", Value::array());
        fill();
        return state();
    }

    void fill() {
        Value offers = listIn(kept, "offers");
        const int open = std::clamp((player.number("level") - FIRST_LEVEL) / LEVELS_A_SLOT + 1, 1, SLOTS);
        for (int place = static_cast<int>(offers.size()); place < open; ++place)
            offers.append(offerAt(place));
    }

    Player& player;
    const int now;
    Value kept;
};

// Makes a card from materials. If the player agrees, he pays gold for missing materials.
Value smelt(Player& player, const Value& request) {
    const auto recipe = DataManager::getCardMeltByID(request["cid"].toInt());
    if (!recipe || player.number("level") < recipe->open_level)
        return refused("该卡牌不能熔炼");
    const int spared = privilege(player, &game::VipData::synthetize);
    Bag bag(player);
    std::map<int, int> taken;
    int gold = 0;
    for (const auto& material : recipe->item_Arr) {
        const int needed = game::piecesNeeded(*material, spared), held = bag.count(material->item_id);
        taken[material->item_id] = std::min(needed, held);
        gold += game::priceOfMissing(material->item_id, needed - taken[material->item_id]);
    }
    if (gold > 0 && request["is_full"].toInt() != 1)
        return refused("材料不足");
    if (gold > 0 && !player.spend("gold", gold))
        return refused(tooLittle("gold"));
    for (const auto& [item, number] : taken)
        if (number > 0)
            bag.take(item, number);
    player.addCard(recipe->id, 1);
    // The reply contains only the new numbers of the materials. The client gets its new gold after this
    // reply.
    return done({{"itemMeltingVO", Shop::materialsOf(player)}});
}

}  // namespace

void smelting(Server& server) {
    server.on(Cmd::DEST, Cmd::OPEN_MELTING_LIST,
              [&server](Player& player) { return Shop(server, player).state(); });
    server.on(Cmd::DEST, Cmd::MELTING_FLASH,
              [&server](Player& player) { return Shop(server, player).refresh(); });
    server.on(Cmd::DEST, Cmd::MELTING_FORCE_REFLASH, [&server](Player& player) {
        return Shop(server, player).force(ownToday(server, player, "smelting"));
    });
    server.on(Cmd::DEST, Cmd::MELTING_CARD,
              [&server](Player& player, const Value& request) { return Shop(server, player).play(request); });
    server.on(Cmd::DEST, Cmd::GET_SPECIAL_MELTING_LIST, [](Player& player) {
        return done({{"itemMeltingVO", Shop::materialsOf(player)}});
    });
    server.on(Cmd::DEST, Cmd::SPECIAL_MELTING_LIST, smelt);
}

}  // namespace localserver
