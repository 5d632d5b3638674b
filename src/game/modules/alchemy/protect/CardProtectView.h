// The protected cards on the left, all cards on the right; they are carried from one side to the other.
#pragma once

#include "game/controls/DropTargets.h"
#include "game/controls/windows/Window.h"

namespace game::alchemy {

/// Raises "AddCard" and "RemoveCard" with the card that was dropped, and "Back".
class CardProtectView : public Window {
public:
    Ref<DropList> kitCardList, pickCardList;

protected:
    void initialize() override;

private:
    void addProtected();
    void addOwned();
    void addBack();
    void onProtect(Event& event);
};

}  // namespace game::alchemy
