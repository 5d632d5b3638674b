// The menu of a battle: a column of buttons above the menu button. BattleController listens to their taps.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/Panel.h"

namespace game::battle {

/// Hidden at first. The lowest slot is empty, because the menu button lies there.
class BattleMenuList : public Control {
public:
    BattleMenuList();

    /// Places the menu so that its lowest slot is behind this button. Both must have the same parent.
    void placeBehind(const DisplayObject& menuButton);
    void open();
    void close();
    bool isOpen() const { return isVisible(); }
    /// Shows the current speed of the battle.
    void updateButton();
    /// Shows or hides the button for the speed. Also hides the button for the destroy mode while the new
    /// player's guide runs.
    void setSpeedUpEnable(bool isAllowed);

    Ref<CustomButton> btnDestroy;
    Ref<CustomButton> btnSpeenUp;
    Ref<CustomButton> btnSurrender;
    Ref<CustomButton> btnAutoEnd;

private:
    Ref<CustomButton> addEntry(std::string_view icon, int slot);

    Ref<Panel> backgroundPanel;
    // The buttons are on the stage only while the menu is open. Otherwise the tap that opens the menu would
    // also close it.
    const Ref<Container> entries = make<Container>();
};

}  // namespace game::battle
