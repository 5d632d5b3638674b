// The window with the divination on one tab and the chip shop on the other.
#pragma once

#include "game/controls/windows/TabWindow.h"

namespace game::astrology {

class AstrologyWin;
class ChipShopWin;

/// Raises "openDivineListRequest" and "getSkillStoreRequest"; the events of its tabs bubble up to it.
class AstrologyView : public TabWindow {
public:
    AstrologyView();
    ~AstrologyView() override;

    void settle(Model* model, IAssetFactory* assets) override;
    AstrologyWin* astrologyWin() const { return wheel.get(); }
    ChipShopWin* chipShopWin() const { return shop.get(); }
    /// Asks for what the chosen tab shows, unless the window is closed.
    void askForTab();

protected:
    void initialize() override;

private:
    Ref<AstrologyWin> wheel;
    Ref<ChipShopWin> shop;
};

}  // namespace game::astrology
