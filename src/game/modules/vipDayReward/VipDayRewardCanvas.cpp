#include "game/modules/vipDayReward/VipDayRewardCanvas.h"

#include "game/controls/IconText.h"

namespace game::vipDayReward {

void VipDayRewardCanvas::initialize() {
    setSize(420, 416);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 420, 416);
    addCentred(picture("vipDayReward/title", "vipDayReward"), 10);
    list = add(make<List>(cells<VipDayRewardItemRenderer>(), Column{}), 10, 58, 400, 350);
    list->setSelectable(false);
}

void VipDayRewardCanvas::setData(const Value& rows, int ownLevel) {
    const auto shown = make<ListCollection>();
    for (const Value& row : rows)
        shown->append(Value::object({{"vip_lv", row["vip_lv"].toInt()},
                                     {"silver", row["reward"][0]["num"]},
                                     {"isVip", shown->size() + 1 == ownLevel}}));
    list->setDataProvider(shown);
}

void VipDayRewardItemRenderer::initialize() {
    setSize(400, 34);
    line = add(iconText({.size = 20, .bold = true, .align = Align::Centre}), 0, 0, 400);
}

void VipDayRewardItemRenderer::commitData() {
    const std::string words = "VIP" + data()["vip_lv"].toText() + " " + text("vip_canGet") + " " +
                              std::to_string(data()["silver"].toInt());
    line->setText(coloured(data()["isVip"].toBool() ? 0xFFD100 : 0xFFFFFF, words) + "#!s#");
}

}  // namespace game::vipDayReward
