// One shared reward with its button.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/bliss/BlissDataVo.h"

namespace game::bliss {

/// What has been reached, in red until it is more than enough.
std::string progressText(int reached, int needed);

/// "claimEntry" with its data bubbles up.
class BlissAwardListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override { addParts(0); }
    void commitData() override;
    /// Below a header of this height.
    void addParts(double top);

private:
    Ref<List> rewards;
    Ref<CustomLabel> caption;
    Ref<CustomButton> claim;
};

/// Under how far its goal has come.
class BlissOtherAwardListItemRenderer : public BlissAwardListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> progress;
};

}  // namespace game::bliss
