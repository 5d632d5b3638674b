// Turns a card of the tenth grade into a demon, for two other cards, materials, silver and honour.
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/alchemy/MagicCardData.h"
#include "game/records/common/CardData.h"
#include "localserver/Server.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using Cmd = game::CardSetCmd;
using game::DataManager;

namespace {

// Returns what it takes to make a demon from this card. Returns null if that is impossible, or if the player
// does not own the card.
Ref<game::MagicCardData> recipeFor(Player& player, int card) {
    const auto found = DataManager::magicCardMap.find(card);
    return found != DataManager::magicCardMap.end() && player.cards(card) > 0 ? found->second : nullptr;
}

// Returns the id of the first card with this kind of unit, or 0.
int firstOfFamily(int family) {
    for (const auto& [id, card] : DataManager::cardMap)
        if (Value(card->sub_career).toInt() == family)
            return id;
    return 0;
}

Value needs(Player& player, const Value& request) {
    const auto recipe = recipeFor(player, request["cid"].toInt());
    if (!recipe)
        return refused("该卡牌不能魔化");
    const Bag bag(player);
    Value families = Value::array(), materials = Value::array(), held = Value::array();
    families.append(firstOfFamily(recipe->card_sub));
    for (const auto& [item, number] :
         {std::pair{recipe->item1, recipe->item1_num}, {recipe->item2, recipe->item2_num}}) {
        materials.append(Value::object({{"item_id", item}, {"num", number}}));
        held.append(Value::object({{"num", bag.count(item)}}));
    }
    return done({{"ncid", recipe->become},
                 {"card_yellow", Value::object({{"list", families}})},
                 {"card_purple", Value::object({{"qua", recipe->card1_lv}})},
                 {"material", materials},
                 {"cur_item_list", held},
                 {"silver", recipe->sliver},
                 {"honour", recipe->honor}});
}

bool isLocked(Player& player, int card) {
    for (const Value& entry : holdings(player))
        if (entry["cid"].toInt() == card)
            return entry["locked"].toBool();
    return false;
}

// Returns why the player can't make the demon, or "". `left` must be a card of the kind that the recipe
// names, and `right` a card of a certain quality.
std::string_view objectionTo(Player& player, const game::MagicCardData& recipe, int main, int left,
                             int right) {
    const auto kin = DataManager::getCardByID(left), other = DataManager::getCardByID(right);
    if (Value(kin->sub_career).toInt() != recipe.card_sub || other->lv != recipe.card1_lv || other->isSkill)
        return "请选择正确的材料卡牌";
    for (const int card : {main, left, right})
        if (player.cards(card) < (card == main) + (card == left) + (card == right))
            return "卡牌数量不足";
    if (isLocked(player, left) || isLocked(player, right))
        return "材料卡牌已经锁定";
    const Bag bag(player);
    if (bag.count(recipe.item1) < recipe.item1_num || bag.count(recipe.item2) < recipe.item2_num)
        return "魔化材料不足";
    if (player.number("silver") < recipe.sliver)
        return tooLittle("silver");
    return player.number("sum_score") < recipe.honor ? tooLittle("sum_score") : "";
}

Value change(Player& player, const Value& request) {
    const int main = request["cid"].toInt(), left = request["scid"].toInt(), right = request["mcid"].toInt();
    const auto recipe = recipeFor(player, main);
    if (!recipe)
        return refused("该卡牌不能魔化");
    if (const auto objection = objectionTo(player, *recipe, main, left, right); !objection.empty())
        return refused(objection);
    Bag bag(player);
    bag.take(recipe->item1, recipe->item1_num);
    bag.take(recipe->item2, recipe->item2_num);
    player.spend("silver", recipe->sliver);
    player.spend("sum_score", recipe->honor);
    player.addCard(left, -1);
    player.addCard(right, -1);
    exchangeCard(player, main, recipe->become);
    player.did(Deed::AwakenedCard);
    return done({{"ncid", recipe->become}});
}

}  // namespace

void demons(Server& server) {
    server.on(Cmd::DEST, Cmd::GET_CARD_WAKE, needs);
    server.on(Cmd::DEST, Cmd::CARD_WAKE, change);
}

}  // namespace localserver
