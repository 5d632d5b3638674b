// Sends all requests of the divination and of the chip shop. Stores the player's chips and the articles of
// the shop.
#pragma once

#include "game/base/Model.h"
#include "game/records/astrology/AstrologyItemData.h"
#include "kit/ListCollection.h"

namespace game::astrology {

/// Raises these events:
/// - "openDivineListResult": the state, or the part of it that has changed.
/// - "divineDealResult": the state after a divination, and its reward.
/// - "removeFcResult" and "divineDealRefused": a divination has failed or the connection was lost. A series
///   of divinations ends.
/// - "getSkillStoreResult": the articles of the chip shop were loaded.
/// - "buyStoreSkillResult": the player has bought an article.
/// - "closeComfirm": the pop-up for the purchase can close, whether the purchase succeeded or not.
class AstrologyModel : public Model {
public:
    void initialize() override;

    /// The number of divinations in the current series whose results have not arrived yet.
    int divineFlag = 0;
    /// The number of chips that the player has of each kind.
    ChipCounts chipCounts{};
    const Ref<kit::ListCollection> allShopItemCollection = make<kit::ListCollection>();

private:
    void onState(const Reply& reply);
    void onDivined(const Reply& reply);
    void endSeries();
    void onStarRaised(const Reply& reply);
    void onShop(const Reply& reply);
    void onBought(const Reply& reply);
    void onCollected();
    void setChipCounts(const Value& counts);
};

}  // namespace game::astrology
