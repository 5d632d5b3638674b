// Another member of the guild: his general, what he wears, and his values.
#pragma once

#include "game/controls/role/RoleInfoCanvas.h"
#include "game/controls/windows/Popup.h"
#include "game/modules/corps/CorpsModel.h"

namespace game::corps {

class CorpsRoleInfoCanvas : public RoleInfoCanvas {
protected:
    void initialize() override;
    // His experience is nobody else's business.
    void addExperience() override {}
    void showExperience() override {}
    void showFigure() override;
    void onChangeItem(Event& event) override;
};

class CorpsRoleInfoCanvasPopup : public Popup {
public:
    /// What the guild's model was told last.
    void setCorpsRoleInfoCanvasData(const CorpsModel& guild);

protected:
    void initialize() override;

private:
    const Ref<CorpsRoleInfoCanvas> canvas = make<CorpsRoleInfoCanvas>();
};

}  // namespace game::corps
