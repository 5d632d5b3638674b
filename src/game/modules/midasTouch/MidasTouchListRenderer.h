// One row of the table: an amount of wine, and the gold that it brings per day.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game::midasTouch {

/// Shows the wine and the gold of one row. The data is {id, gold_num, gold_reward}: the number of the row,
/// the wine and the gold.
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
