// Asks how a breakthrough is to be paid. Raises "throughRequest" for a spare copy, "throughByCoinRequest" for
// gold, and "throughError" when it goes without a choice.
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
    void choose(std::string_view choice);

    Ref<EquipData> piece;
    int spares = 0;
    bool isChosen = false;
    Ref<CustomLabel> lblSpare, lblPrice;
};

}  // namespace game::smithy
