// Draws, collects and buys; keeps the chips and the shop's rows.
#pragma once

#include "game/base/Model.h"
#include "game/records/astrology/AstrologyItemData.h"
#include "kit/ListCollection.h"

namespace game::astrology {

/// Raises "openDivineListResult" and "divineDealResult" with the reply, "removeFcResult" when a chain of draws
/// breaks off, "getSkillStoreResult", and after a purchase "buyStoreSkillResult" and "closeComfirm".
class AstrologyModel : public Model {
public:
    void initialize() override;

    /// Draws that are still to be made in the running chain.
    int divineFlag = 0;
    ChipCounts pieces{};
    const Ref<kit::ListCollection> allShopItemCollection = make<kit::ListCollection>();

private:
    void onState(const Reply& reply);
    void onDraw(const Reply& reply);
    void breakOff();
    void onTop(const Reply& reply);
    void onShop(const Reply& reply);
    void onBought(const Reply& reply);
    void onCollected(const Reply& reply);
    void takePieces(const Value& counts);
};

}  // namespace game::astrology
