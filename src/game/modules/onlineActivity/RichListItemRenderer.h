// One row in the ranking of the race, with a player and his blue diamonds.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game::onlineActivity {

/// Shows a BlueUserData.
class RichListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Panel> stripe;
    Ref<CustomLabel> nameLabel;
    Ref<CustomLabel> diamondsLabel;
};

}  // namespace game::onlineActivity
