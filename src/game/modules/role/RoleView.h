// The window of the general: he stands on the left, his bag lies on the right.
//
// Raises "ArrangeItem", "ExpandBagRequest", "PreChangeProfession" (a career), "ChangeProfession", and what
// the dialogs of the bag decide.
#pragma once

#include "game/controls/role/RoleInfoCanvas.h"
#include "game/controls/windows/Window.h"
#include "game/modules/role/parts/BagDialogs.h"
#include "game/modules/role/parts/RoleChangeProfession.h"
#include "game/modules/role/parts/RoleItemCanvas.h"

namespace game::role {

class RoleView : public Window {
public:
    const Ref<BagDialogs> dialogs = make<BagDialogs>(this);
    const Ref<RoleChangeProfession> roleChangeProfession = make<RoleChangeProfession>();

protected:
    void initialize() override;
    void onDispose() override;

private:
    void addAlcove();
    void listenToParts();
    void listenToModel();

    void showAll();
    void showGeneral();
    void showOccupied();
    void onDone();
    void onSold(Event& event);
    void openCareers();
    void askCareerPrice(Event& event);

    Ref<RoleInfoCanvas> roleInfoCanvas;
    Ref<RoleItemCanvas> roleItemCanvas;
};

}  // namespace game::role
