// So much wine brings so much gold a day.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game::midasTouch {

/// Shows {id, gold_num, gold_reward}.
class MidasTouchListRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Panel> stripe;
    Ref<CustomLabel> wine;
    Ref<AddImageLabel> gold;
};

}  // namespace game::midasTouch
