// The player's cards in the graveyard. A tap on one shows its tip.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/List.h"

namespace game::battle {

/// Its close button takes it off its parent.
class BattleDeadCardListPopup : public Popup {
public:
    BattleDeadCardListPopup();

    /// CardData; the list follows its changes.
    void setDataProvider(Ref<ListCollection> cards) { list->setDataProvider(std::move(cards)); }

protected:
    void initialize() override;

private:
    const Ref<List> list;
};

}  // namespace game::battle
