// Smelts a card that the player chooses, from the materials that its table lists.
#pragma once

#include "game/base/Model.h"
#include "game/records/smelting/CardSmeltItemData.h"
#include "game/records/smelting/ItemMeltingVO.h"
#include "kit/ListCollection.h"

namespace game::alchemy {

/// Raises "MeterialData" (the player's materials are known), "InitSmeltAppointData" (the shop opened, or with
/// {state: false} did not), "SmeltCardSucc" with the new card's id, and "SmeltCardFail" (his gold was not enough).
class AssignSmeltingModel : public Model {
public:
    void initialize() override;

    const Ref<kit::ListCollection> pickCardMeltCollection = make<kit::ListCollection>();
    /// 0 for all armies.
    void pickMeltCardSet(int career = 0);
    int heldOf(int item) const;
    /// Less than its table says for a VIP.
    int neededOf(const ItemMeltingVO& material) const;
    /// What it costs to buy all that is missing for a card.
    int goldFor(int card) const;

private:
    void changeKit();
    void onOpened(const Reply& reply);
    void onSmelted(const Reply& reply);
    void updateMeterialNums(const Value& reply);

    std::vector<Ref<CardSmeltItemData>> smeltCard;
    int careerSelected = -1;
    std::map<int, int> holdings;
};

}  // namespace game::alchemy
