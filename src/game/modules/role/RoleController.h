// Sends a request for everything that the player does with his bag, and opens other features when an item
// needs them.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/role/RoleModel.h"
#include "game/modules/role/RoleView.h"
#include "game/modules/role/parts/PieceButton.h"

namespace game::role {

class RoleController : public ControllerOf<RoleModel, RoleView> {
protected:
    void initialize() override;

private:
    void listenToCity();
    void offerMissingItem(Event& event);
    void goToGuildShop();
    void showCombinedCard(Event& event);

    /// The career that the player wants to learn; -1 before his first choice.
    int selectedProfession = -1;
    const Ref<PieceButton> pieceButton = adopt(make<PieceButton>());
};

}  // namespace game::role
