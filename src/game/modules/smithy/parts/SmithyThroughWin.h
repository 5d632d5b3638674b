// A pop-up in which the player chooses how to pay for a breakthrough. Raises "throughRequest" for another
// piece of the same kind, "throughByCoinRequest" for gold, and "throughError" if it is closed without a
// choice.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "game/records/smithy/EquipData.h"

namespace game::smithy {

class SmithyThroughWin : public Popup {
public:
    SmithyThroughWin() : Popup(POPUP_TWO) {}

    void setData(Ref<EquipData> piece, int spareCopies);

protected:
    void initialize() override;
    void draw() override;

private:
    void closeWithChoice(std::string_view event);

    Ref<EquipData> piece;
    int spareCount = 0;
    bool hasChosen = false;
    Ref<CustomLabel> lblSpare, lblPrice;
};

}  // namespace game::smithy
