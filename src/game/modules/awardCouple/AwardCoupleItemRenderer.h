// A row of the table: how much to top up, and how often that is paid back.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game::awardCouple {

/// The texts keep two columns apart by many blanks: "100元宝          1".
std::pair<std::string, std::string> columnsOf(const std::string& text);

/// Shows {text, rank}; a stripe lies behind every second row.
class AwardCoupleItemRenderer : public BaseListItemRenderer {
public:
    explicit AwardCoupleItemRenderer(Colour ink) : ink(ink) { setSize(420, 30); }

protected:
    void initialize() override;
    void commitData() override;

private:
    const Colour ink;
    Ref<Panel> stripe;
    Ref<CustomLabel> sum;
    Ref<CustomLabel> times;
};

}  // namespace game::awardCouple
