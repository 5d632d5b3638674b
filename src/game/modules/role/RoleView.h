// The window of the general. The left side shows him with his equipment, and the right side shows his bag.
//
// Raises these events:
// - "ArrangeItem" and "ExpandBagRequest" for the bag
// - "PreChangeProfession" with a career, to get its price
// - "ChangeProfession" when the player has accepted the price or does not have to pay
//
// BagDialogs raises further events on this view.
#pragma once

#include "game/controls/role/RoleInfoCanvas.h"
#include "game/controls/windows/Window.h"
#include "game/modules/role/RoleModel.h"
#include "game/modules/role/parts/BagDialogs.h"
#include "game/modules/role/parts/RoleChangeProfession.h"
#include "game/modules/role/parts/RoleItemCanvas.h"

namespace game::role {

class RoleView : public ViewOf<RoleModel, Window> {
public:
    const Ref<BagDialogs> dialogs = adopt(make<BagDialogs>(this));
    const Ref<RoleChangeProfession> roleChangeProfession = adopt(make<RoleChangeProfession>());

protected:
    void initialize() override;

private:
    void addBackground();
    void listenToParts();
    void listenToModel();

    void showAll();
    void showGeneral();
    void showSlotCounts();
    void onItemChanged();
    void onSold(Event& event);
    void openCareers();
    void confirmCareerPayment(Event& event);

    Ref<RoleInfoCanvas> roleInfoCanvas;
    Ref<RoleItemCanvas> roleItemCanvas;
};

}  // namespace game::role
