// The player's cards in the graveyard. A tap on a card shows its details.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/List.h"

namespace game::battle {

/// The close button only removes the popup from its parent, so that it can be shown again.
class BattleDeadCardListPopup : public Popup {
public:
    BattleDeadCardListPopup();

    /// Sets the cards, as CardData. The popup also shows all later changes of this list.
    void setDataProvider(Ref<ListCollection> cards) { list->setDataProvider(std::move(cards)); }

protected:
    void initialize() override;

private:
    const Ref<List> list;
};

}  // namespace game::battle
