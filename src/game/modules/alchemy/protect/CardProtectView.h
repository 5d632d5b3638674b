// The window of protected cards. Its left list shows the protected cards, the right one all cards of the
// player. He drags a card to the other list to protect it or to end its protection.
#pragma once

#include "game/controls/DropTargets.h"
#include "game/controls/windows/Window.h"
#include "game/modules/alchemy/protect/CardProtectModel.h"

namespace game::alchemy {

/// Raises "AddCard" and "RemoveCard" with the card that was dropped, and "Back" when the player wants to
/// return to the alchemy.
class CardProtectView : public ViewOf<CardProtectModel, Window> {
public:
    Ref<DropList> kitCardList, pickCardList;

protected:
    void initialize() override;

private:
    void addProtectedCards();
    void addOwnedCards();
    void addBackButton();
    void onDropOnProtectedCards(Event& event);
};

}  // namespace game::alchemy
