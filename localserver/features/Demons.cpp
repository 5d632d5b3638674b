// Turns a hero of the highest grade into a demon, for two other cards, materials, silver and honour.
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/alchemy/MagicCardData.h"
#include "game/records/common/CardData.h"
#include "localserver/Server.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using game::CardSetCmd;
using game::DataManager;

namespace {

// Returns what it takes to make a demon from this card. Refuses the request if that is impossible, or if the
// player does not own the card.
Ref<game::MagicCardData> recipeFor(Player& player, int card) {
    const auto found = DataManager::magicCardMap.find(card);
    refuseIf(found == DataManager::magicCardMap.end(), "该卡牌不能魔化");
    refuseUnlessOwned(player, card);
    return found->second;
}

// Returns the id of the first card with this kind of unit, or 0.
int firstCardOfKind(int unitKind) {
    for (const auto& [id, card] : DataManager::cardMap)
        if (Value(card->sub_career).toInt() == unitKind)
            return id;
    return 0;
}

Value recipeReply(Player& player, int card) {
    const auto recipe = recipeFor(player, card);
    const Bag bag(player);
    Value sampleCards = Value::array(), materials = Value::array(), ownedMaterials = Value::array();
    sampleCards.append(firstCardOfKind(recipe->card_sub));
    for (const auto& [item, number] :
         {std::pair{recipe->item1, recipe->item1_num}, {recipe->item2, recipe->item2_num}}) {
        materials.append({{"item_id", item}, {"num", number}});
        ownedMaterials.append({{"num", bag.count(item)}});
    }
    return successReply({{"ncid", recipe->become},
                         {"card_yellow", {{"list", sampleCards}}},
                         {"card_purple", {{"qua", recipe->card1_lv}}},
                         {"material", materials},
                         {"cur_item_list", ownedMaterials},
                         {"silver", recipe->sliver},
                         {"honour", recipe->honor}});
}

bool isLocked(Player& player, int card) {
    for (const Value& entry : ownedCards(player))
        if (entry["cid"].toInt() == card)
            return entry["locked"].toBool();
    return false;
}

// `left` must be a card of the kind `recipe.card_sub`, and `right` a card of the quality `recipe.card1_lv`.
void refuseUnlessDemonizable(Player& player, const game::MagicCardData& recipe, int main, int left,
                             int right) {
    const auto leftCard = DataManager::getCardByID(left), rightCard = DataManager::getCardByID(right);
    refuseIf(Value(leftCard->sub_career).toInt() != recipe.card_sub || rightCard->lv != recipe.card1_lv ||
                 rightCard->isSkill,
             "请选择正确的材料卡牌");
    for (const int card : {main, left, right})
        refuseUnlessOwned(player, card, (card == main) + (card == left) + (card == right));
    refuseIf(isLocked(player, left) || isLocked(player, right), "材料卡牌已经锁定");
    const Bag bag(player);
    refuseIf(bag.count(recipe.item1) < recipe.item1_num || bag.count(recipe.item2) < recipe.item2_num,
             "魔化材料不足");
    refuseIf(player.number("silver") < recipe.sliver, notEnough("silver"));
    refuseIf(player.number("sum_score") < recipe.honor, notEnough("sum_score"));
}

Value demonize(Player& player, const Value& request) {
    const int main = request["cid"].toInt(), left = request["scid"].toInt(), right = request["mcid"].toInt();
    const auto recipe = recipeFor(player, main);
    refuseUnlessDemonizable(player, *recipe, main, left, right);
    Bag bag(player);
    bag.remove(recipe->item1, recipe->item1_num);
    bag.remove(recipe->item2, recipe->item2_num);
    player.spend("silver", recipe->sliver);
    player.spend("sum_score", recipe->honor);
    player.addCard(left, -1);
    player.addCard(right, -1);
    exchangeCard(player, main, recipe->become);
    player.recordDeed(Deed::AwakenedCard);
    return successReply({{"ncid", recipe->become}});
}

}  // namespace

void demons(Server& server) {
    server.on(CardSetCmd::GET_CARD_WAKE, recipeReply, "cid");
    server.on(CardSetCmd::CARD_WAKE, demonize);
}

}  // namespace localserver
