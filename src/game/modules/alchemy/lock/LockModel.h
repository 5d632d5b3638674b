// Locks cards against being dissolved, and unlocks them.
#pragma once

#include "game/modules/alchemy/parts/CardPickModel.h"

namespace game::alchemy {

/// Its service is "onLockCardRequest" {str}. Raises "resetCard" when the slot's card has changed, and
/// "cardsChanged" when any of the player's has.
class LockModel : public CardPickModel {
public:
    LockModel() : CardPickModel({.status = true, .lock = true}) {}
    void initialize() override;

    /// Null while the slot is empty.
    const Ref<CardItemData>& slotCard() const { return inSlot; }
    /// The card in the slot is grey in the list.
    void setSlotCard(Ref<CardItemData> card);

protected:
    void onUpdateCard(const Cards& touched) override;

private:
    void onLocked(const Reply& reply);

    Ref<CardItemData> inSlot;
};

}  // namespace game::alchemy
