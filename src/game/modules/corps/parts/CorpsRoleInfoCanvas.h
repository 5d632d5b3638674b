// Shows the general of another member of the guild, with his equipment and his values.
#pragma once

#include "game/controls/role/RoleInfoCanvas.h"
#include "game/controls/windows/Popup.h"
#include "game/modules/corps/CorpsModel.h"

namespace game::corps {

class CorpsRoleInfoCanvas : public RoleInfoCanvas {
protected:
    void initialize() override;
    // The experience of another player is not shown.
    void addExperience() override {}
    void showExperience() override {}
    void showFigure() override;
    void onChangeItem(Event& event) override;
};

class CorpsRoleInfoCanvasPopup : public Popup {
public:
    /// Shows the member whose data the model has received last.
    void setCorpsRoleInfoCanvasData(const CorpsModel& guild);

protected:
    void initialize() override;

private:
    const Ref<CorpsRoleInfoCanvas> canvas = make<CorpsRoleInfoCanvas>();
};

}  // namespace game::corps
