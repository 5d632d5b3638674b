// Shows the gold that the fund brings at one player level, with a button that claims it. Its data is a
// FundData.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/AddImageLabel.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"

namespace game::fund {

class FundItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> levelLabel;
    Ref<AddImageLabel> amountLabel;
    Ref<CustomButton> btnClaim;
    Ref<Image> claimedStamp;
};

}  // namespace game::fund
