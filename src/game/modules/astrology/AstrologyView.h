// The window with the divination on one tab and the chip shop on the other.
#pragma once

#include "game/controls/windows/TabWindow.h"
#include "game/modules/astrology/AstrologyModel.h"

namespace game::astrology {

class AstrologyWin;
class ChipShopWin;

/// Raises "openDivineListRequest" or "getSkillStoreRequest" to load the data of the selected tab. The events
/// of the tabs bubble up to this window.
class AstrologyView : public ViewOf<AstrologyModel, TabWindow> {
public:
    AstrologyView();
    ~AstrologyView() override;

    void settle(Model* model, IAssetFactory* assets) override;
    AstrologyWin* astrologyWin() const { return astrologyWin_.get(); }
    ChipShopWin* chipShopWin() const { return chipShopWin_.get(); }
    /// Requests the data of the selected tab, if the window is open.
    void requestTabData();

protected:
    void initialize() override;

private:
    Ref<AstrologyWin> astrologyWin_;
    Ref<ChipShopWin> chipShopWin_;
};

}  // namespace game::astrology
