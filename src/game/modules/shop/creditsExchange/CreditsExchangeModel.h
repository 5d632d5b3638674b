// Hero points, which packs earn, and the cards that they can win.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::shop {

/// Raises "OpenChangeReturn"; after a pull "ChangeCardReturn" with the card's id, or "ResetButtonEnable".
class CreditsExchangeModel : public Model {
public:
    void initialize() override;

    /// Marks the card that was won last, and asks anew.
    void setSlotCardEnable();

    /// Of SlotCardItemData.
    const Ref<kit::ListCollection> allSlotCardCollection = make<kit::ListCollection>();
    int curPoint = 0;
    double discount = 1;
    /// What one pull costs.
    int reduce = 0;
    int changeCardID = 0;

private:
    void onOpen(const Reply& reply);
    void onPull(const Reply& reply);
};

}  // namespace game::shop
