/*
 * Turns the server's rows into list entries and draws each as a line of text with its silver.
 * setData works out which row belongs to the player, and the row renderer only reads that flag to
 * choose its colour and background.
 */
#include "game/modules/vipDayReward/VipDayRewardCanvas.h"

#include "game/controls/IconText.h"

namespace game::vipDayReward {

namespace {

constexpr Rect ROW_GRID{12, 12, 396, 30};

}  // namespace

void VipDayRewardCanvas::initialize() {
    setSize(420, 416);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 420, 416);
    addCentred(picture("vipDayReward/title", "vipDayReward"), 10);
    list = add(make<List>(cells<VipDayRewardItemRenderer>(), Column{}), 10, 58, 400, 350);
    list->setSelectable(false);
}

void VipDayRewardCanvas::setData(const Value& rows, int playerVipLevel) {
    const auto levels = make<ListCollection>();
    // For the isVip flag, the position of a row gives its level: size() is read before the append,
    // so the third row compares 2 + 1 with the player's level. A player at level 0 matches no row.
    for (const Value& row : rows)
        levels->append({{"vip_lv", row["vip_lv"].toInt()},
                        {"silver", row["reward"][0]["num"]},
                        {"isVip", levels->size() + 1 == playerVipLevel}});
    list->setDataProvider(levels);
}

void VipDayRewardItemRenderer::initialize() {
    setSize(400, 34);
    background = add(picture("ranking/row-plain", "ranking", ROW_GRID), 4, 1, 392, 32);
    caption = add(paragraph({.size = 20, .bold = true}), 44, 5, 200);
    silverLabel = add(paragraph({.size = 20, .bold = true, .align = Align::Right}), 220, 5, 108);
    add(currencyIcon("S"), 334, 3);
}

void VipDayRewardItemRenderer::commitData() {
    const bool isPlayerVipLevel = data()["isVip"].toBool();
    const Colour colour = isPlayerVipLevel ? 0xFFD100 : 0xFFFFFF;
    // Sets the picture in both cases, because a list may reuse a renderer for another row.
    background->setTexture(texture(isPlayerVipLevel ? "ranking/row-own" : "ranking/row-plain", "ranking"),
                           ROW_GRID);
    caption->setText(coloured(colour, "VIP" + data()["vip_lv"].toText() + " " + text("vip_canGet")));
    silverLabel->setText(coloured(colour, std::to_string(data()["silver"].toInt())));
}

}  // namespace game::vipDayReward
