// The player's hero points, and the cards that he can win with them. He receives the points when he opens
// gold packs of the shop or packs of heroes from an activity.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::shop {

/// Raises "OpenChangeReturn" when the points and the cards have been loaded. After a pull of the lever,
/// raises "ChangeCardReturn" with the id of the won card, or "ResetButtonEnable" if there is none.
class CreditsExchangeModel : public Model {
public:
    void initialize() override;

    /// Marks the card that was won last as taken, and loads the cards again.
    void setSlotCardEnable();

    /// The cards on the reel, as SlotCardItemData.
    const Ref<kit::ListCollection> allSlotCardCollection = make<kit::ListCollection>();
    /// The player's hero points.
    int curPoint = 0;
    /// The part of the normal price that a pull costs now. 1 means that there is no discount.
    double discount = 1;
    /// The price of a pull, in hero points.
    int reduce = 0;
    /// The id of the card that was won last.
    int changeCardID = 0;

private:
    void onOpen(const Reply& reply);
    void onPull(const Reply& reply);
};

}  // namespace game::shop
