/*
 * Lays out the texts and the two buttons once, and fills them in setData(). One list in the state
 * supplies both the points in the explanation and the price of the reward. The exchange leaves as
 * an event that bubbles, while the other button opens the caravans' window directly.
 */
#include "game/modules/tradeConversion/parts/TradeConversionCanvas.h"

#include "engine/text/Characters.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::tradeConversion {

namespace {

const std::string ORANGE = "<font color='#FF9B30'>", MAGENTA = "<font color='#FF7AE8'>",
                  RED = "<font color='#FF7A6A'>", END = "</font>";

}  // namespace

void TradeConversionCanvas::initialize() {
    add(panel(Panel::PANEL_EIGHTTEEN), 330, 70, 576, 184);
    pointsLabel = add(paragraph({.size = 22, .colour = Ink::PLAIN, .leading = 4}), 348, 82, 540);
    rewardLabel = add(paragraph({.size = 22, .colour = Ink::PLAIN}), 348, 192, 540);
    add(panel(Panel::PANEL_TWO), 330, 266, 576, 156);
    add(make<BaseAwardItemRenderer>(104, 104), 370, 292)->setData({{"type", "BE"}, {"num", 1}});
    priceLabel = add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}), 520, 298, 150);
    btnExchange = add(button("red48", text("map_starState1")), 520, 332, 150, 60)->onTap(this, [this] {
        bubble("getPointAwardRequest");
    });
    // Until the first setData() no price is known, so the player can't exchange yet, and the other
    // button waits for the level limit.
    btnExchange->setVisible(false);
    btnCaravans = add(button("blue48", text("tarde_qianwangxingshang")), 716, 332, 150, 60)->onTap(this, [] {
        openFeature("trade");
    });
    btnCaravans->setName("toCaravans");
    btnCaravans->setEnabled(false);
}

void TradeConversionCanvas::setData(const TradePointData& state) {
    // The limit itself is enough: with lv_limit 20, a player of level 20 can go there and one of
    // level 19 can't.
    btnCaravans->setEnabled(DataManager::userData->level >= state.lv_limit);
    // Entries 0 to 3 fill the explanation and entry 4 is the price, so five are needed to show
    // these controls.
    setAllVisible(state.point_consume_list.size() >= 5, pointsLabel, rewardLabel, priceLabel, btnExchange);
    const auto pointsText = [&](int index) {
        return std::to_string(state.point_consume_list[index].toInt());
    };
    // The arguments fill the text by position, so each colour must stay directly before its END.
    pointsLabel->setText(withLineBreaks(text("tarde_TradePoint", ORANGE, END, MAGENTA, END, pointsText(0),
                                             pointsText(1), pointsText(2), pointsText(3))));
    rewardLabel->setText(
        text("tarde_TradeReward", ORANGE, END, RED, END, " " + RED, END, RED + pointsText(4) + END));
    priceLabel->setText(text("map_cost") + pointsText(4));
}

}  // namespace game::tradeConversion
