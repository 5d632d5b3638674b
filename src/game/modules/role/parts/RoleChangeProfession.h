// A window that shows one of the three careers at a time. Raises the bubbling event "PreChangeProfession"
// with the career that the player has chosen.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/role/HeroFigure.h"
#include "game/controls/windows/Window.h"

namespace game::role {

/// A button with the symbol of a career.
class RoleCarerrButton : public CustomButton {
public:
    RoleCarerrButton() { setToggle(true); }
    void setCareer(int career);
};

class RoleChangeProfession : public Window {
public:
    /// Shows one of the three careers at random.
    void randomProgression();

protected:
    void initialize() override;
    void draw() override;
    void onTriggeredClose() override;

private:
    void addArrow(const char* picture, double x, int direction);
    void showCareer();
    void onChange();

    int shownCareer = 53;
    Ref<SceneryClock> arrowClock;
    Ref<Image> imgName;
    Ref<CustomLabel> lblDesc;
    Ref<HeroFigure> figure;
    Ref<RoleCarerrButton> careerSymbol;
};

}  // namespace game::role
