// Locks cards, so that they cannot be decomposed, and unlocks them.
#pragma once

#include "game/modules/alchemy/parts/CardPickModel.h"

namespace game::alchemy {

/// Its service is "onLockCardRequest" {str}, where `str` is the card's `tid` followed by ":1" to lock or ":0"
/// to unlock it. Raises "resetCard" when the card in the slot has changed, and "cardsChanged" when any of the
/// player's cards has changed.
class LockModel : public CardPickModel {
public:
    LockModel() : CardPickModel({.copiesStatus = true, .copiesLock = true}) {}
    void initialize() override;

    /// Returns the card in the slot, or null if the slot is empty.
    const Ref<CardItemData>& slotCard() const { return slotCard_; }
    /// Puts a card into the slot, and makes it grey in the list. Null empties the slot.
    void setSlotCard(Ref<CardItemData> card);

protected:
    void onUpdateCard(const Cards& changedCards) override;

private:
    void onLocked(const Reply& reply);

    Ref<CardItemData> slotCard_;
};

}  // namespace game::alchemy
