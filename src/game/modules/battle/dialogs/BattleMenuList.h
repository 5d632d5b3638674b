// The entries that stack up above the battle's menu button. Whoever owns it listens to them.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/Panel.h"

namespace game::battle {

/// Hidden at first. Its lowest place is left free for the menu button, which lies over it.
class BattleMenuList : public Control {
public:
    BattleMenuList();

    /// Stands so that its lowest place lies under this button, which has the same parent.
    void placeBehind(const DisplayObject& menuButton);
    void open();
    void close();
    bool isOpen() const { return isVisible(); }
    /// Shows the speed that the battle runs at.
    void updateButton();
    void setSpeedUpEnable(bool isAllowed);

    Ref<CustomButton> btnDestroy;
    Ref<CustomButton> btnSpeenUp;
    Ref<CustomButton> btnSurrender;
    Ref<CustomButton> btnAutoEnd;

private:
    Ref<CustomButton> addEntry(std::string_view icon, int slot);

    Ref<Panel> backing;
    // On the stage only while the menu is open, so that the tap that opens it does not close it.
    const Ref<Container> entries = make<Container>();
};

}  // namespace game::battle
