/*
 * Keeps the cards that can be smelted and the player's materials, and sends the two requests of
 * the page. The reply to the opening request renews first the materials, then the cards and the
 * filtered list, and only then raises the event that shows the list, so the page finds complete
 * data. Missing pieces and their price are worked out from these numbers on demand.
 */
#include "game/modules/alchemy/assignSmelting/AssignSmeltingModel.h"

#include "game/manager/DataManager.h"
#include "game/manager/EffectManager.h"
#include "game/net/cmd/SmeltingCmd.h"
#include "game/records/common/CardMeltData.h"
#include "game/records/common/UserData.h"
#include "game/records/smelting/SmeltingRules.h"

namespace game::alchemy {

void AssignSmeltingModel::initialize() {
    addService("openMeltAppoint", SmeltingCmd::GET_SPECIAL_MELTING_LIST, &AssignSmeltingModel::onOpened);
    addRequest("smeltCard", SmeltingCmd::SPECIAL_MELTING_LIST, &AssignSmeltingModel::onSmelted,
               {.dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "openMeltAppoint"});
    changeKit();
    pickMeltCardSet();
}

// Creates a record for each card that can be smelted, in the order of their ids.
void AssignSmeltingModel::changeKit() {
    smeltCard.clear();
    for (const auto& [id, recipe] : DataManager::cardMeltMap) {
        const auto card = smeltCard.emplace_back(make<CardSmeltItemData>());
        card->copy(DataManager::getCardByID(id).get());
        card->openLevel = recipe->open_level;
        card->enabled = DataManager::userData->level >= recipe->open_level;
    }
}

void AssignSmeltingModel::pickMeltCardSet(int career) {
    // Stores the new army and stops if it was already selected. After changeKit() has made new
    // records, careerSelected must therefore be -1, or the collection would keep the old ones.
    if (std::exchange(careerSelected, career) == career)
        return;
    std::vector<Ref<CardSmeltItemData>> listedCards;
    std::ranges::copy_if(smeltCard, std::back_inserter(listedCards), [&](const auto& card) {
        return career == 0 || Value(card->career).toInt() == career;
    });
    pickCardMeltCollection->replaceAll(listedCards);
}

int AssignSmeltingModel::ownedPiecesOf(int item) const {
    const auto found = ownedMaterials.find(item);
    return found == ownedMaterials.end() ? 0 : found->second;
}

int AssignSmeltingModel::neededPiecesOf(const ItemMeltingVO& material) const {
    return piecesNeeded(material, savedPercent);
}

// Only shortages are priced; a surplus of one material does not offset another. If 5 and 2 pieces
// are needed and 3 and 4 are owned, 2 pieces of the first are charged and none of the second. A
// card without a recipe costs 0.
int AssignSmeltingModel::goldForMissingMaterials(int card) const {
    int gold = 0;
    if (const auto recipe = DataManager::getCardMeltByID(card))
        for (const auto& material : recipe->item_Arr)
            if (const int missing = neededPiecesOf(*material) - ownedPiecesOf(material->item_id); missing > 0)
                gold += priceOfMissingPieces(material->item_id, missing);
    return gold;
}

void AssignSmeltingModel::updateMeterialNums(const Value& reply) {
    // A material that the reply does not list counts as 0 from here on.
    ownedMaterials.clear();
    savedPercent = savedPercentOf(reply["itemMeltingVO"]);
    for (const Value& entry : reply["itemMeltingVO"])
        ownedMaterials.emplace(entry["item_id"].toInt(), entry["cur_num"].toInt());
    dispatch("MeterialData");
}

void AssignSmeltingModel::onOpened(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return dispatch("InitSmeltAppointData", {{"state", false}});
    updateMeterialNums(reply.value);
    changeKit();
    careerSelected = -1;
    pickMeltCardSet();
    dispatch("InitSmeltAppointData", {{"state", true}});
}

void AssignSmeltingModel::request(std::string_view name, Value data) {
    if (name == "smeltCard")
        goldBeforeSmelting = DataManager::userData->gold;
    Model::request(name, std::move(data));
}

void AssignSmeltingModel::onSmelted(const Reply& reply) {
    // If the server has already taken the price, the player may now have less gold than the price.
    const int gold = std::max(goldBeforeSmelting, DataManager::userData->gold);
    // Example: with 500 gold at the request, a price of 300 and 200 gold now, the larger value 500
    // covers the price. Comparing the 200 alone would report a failure after a paid smelting.
    if (reply.request["is_full"].toInt() == 1 && gold < reply.value["actionResult"]["gold"].toInt())
        return dispatch("SmeltCardFail");
    updateMeterialNums(reply.value);
    dispatch("SmeltCardSucc", reply.request["cid"]);
    EffectManager::showSuccessEffect("smelting-succ", 0, -250);
}

}  // namespace game::alchemy
