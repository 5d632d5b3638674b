// The window with the divination on one tab and the chip shop on the other.
#pragma once

#include "game/controls/windows/TabWindow.h"

namespace game::astrology {

class AstrologyWin;
class ChipShopWin;

/// Raises "openDivineListRequest" or "getSkillStoreRequest" to load the data of the selected tab. The events
/// of the tabs bubble up to this window.
class AstrologyView : public TabWindow {
public:
    AstrologyView();
    ~AstrologyView() override;

    void settle(Model* model, IAssetFactory* assets) override;
    AstrologyWin* astrologyWin() const { return wheel.get(); }
    ChipShopWin* chipShopWin() const { return shop.get(); }
    /// Requests the data of the selected tab, if the window is open.
    void askForTab();

protected:
    void initialize() override;

private:
    Ref<AstrologyWin> wheel;
    Ref<ChipShopWin> shop;
};

}  // namespace game::astrology
