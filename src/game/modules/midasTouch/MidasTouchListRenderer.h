// A row of the table that shows how much gold the player gets each day for a certain amount of wine.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game::midasTouch {

/// The data is {id, gold_num, gold_reward}: the number of the row from 0, the wine, and the gold.
class MidasTouchListRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Panel> stripe;
    Ref<CustomLabel> wineLabel;
    Ref<AddImageLabel> goldLabel;
};

}  // namespace game::midasTouch
