/*
 * Offers a pack with an old and a new price, and shows two conditions as lines that change their
 * text and colour. initialize builds everything in the state where nothing is fulfilled;
 * getListData then fills in the offer from the reply and lets showState set the button and both
 * lines. The buy button only sends an event upwards, so the view changes when the next reply is
 * passed in.
 */
#include "game/modules/yiZheGod/GodView.h"

#include "game/controls/ActivityPage.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/net/cmd/SilverMinCmd.h"

namespace game::yiZheGod {

namespace {

constexpr double PACK_CENTRE_X = 127, TEXT_X = 490;
// Colour of a condition that is not met, both at the start and in showState.
constexpr Colour NOT_YET_COLOUR = 0x8FC8FF;

}  // namespace

void GodView::initialize() {
    setSize(ActivityPage::WIDTH, ActivityPage::HEIGHT);
    createPack();
    description = add(paragraph({.size = 22, .colour = Ink::PLAIN, .leading = 4}), TEXT_X, 80, 440);
    add(paragraph({.size = 22, .colour = Ink::PLAIN, .leading = 4}, text("god_show")), TEXT_X, 206, 440);
    const FontOptions state{.size = 24, .colour = NOT_YET_COLOUR, .bold = true};
    boughtLabel = add(paragraph(state, text("god_ending2")), TEXT_X, 280, 190);
    topUpLabel = add(paragraph(state, text("god_chongzhi2")), 690, 280, 190);
    add(pictureButton("vip/pay-button-up-skin", "vip/pay-button-down-skin", {}, "modulesUI2"), 606, 366)
        ->onTap(this, [] { openTopUp(); })
        ->setName("recharge");
}

void GodView::createPack() {
    const auto pack = add(picture("shop/bigger-package5", "shop"), 26, 22);
    pack->setScale(0.87);
    pack->setTouchable(false);
    // The price rows are centred by hand: a panel at y 318 with height 36 has its middle at 336,
    // where its pictures go, and the one at 356 has it at 374.
    for (const double y : {318.0, 356.0})
        add(panel(Panel::PANEL_EIGHTTEEN), PACK_CENTRE_X - 80, y, 160, 36);
    centreOn(add(picture("red-diamond", "sceneIcons")), {PACK_CENTRE_X - 46, 336});
    oldPriceLabel = add(label({.size = 26, .colour = Ink::ACCENT, .bold = true}), PACK_CENTRE_X - 24, 319);
    centreOn(add(picture("vipPurchase/dead-icon", "modulesUI2")), {PACK_CENTRE_X, 336});
    centreOn(add(picture("red-diamond", "sceneIcons")), {PACK_CENTRE_X - 46, 374});
    newPriceLabel = add(label({.size = 26, .colour = Ink::ACCENT, .bold = true}), PACK_CENTRE_X - 24, 357);
    btnBuy = add(button("red48", text("map_buy")), PACK_CENTRE_X - 60, 398, 120, 54)->onTap(this, [this] {
        bubble("RequestGod");
    });
    btnBuy->setName("buyHeroes");
    btnBuy->setEnabled(false);
}

void GodView::getListData(const Value& reply) {
    // Comes before the labels are used, because initialize creates them and may not have run yet.
    validate();
    const Value offer = reply["listvo"];
    const std::string price = offer["now_gold"].toText();
    oldPriceLabel->setText(offer["orig_gold"].toText());
    newPriceLabel->setText(price);
    description->setText(
        text("god_tip", coloured(Ink::GOOD, offer["startHour"].toText() + ":00-" + offer["endHour"].toText()),
             coloured(Ink::BAD, price + text("pay_hongzuan"))));
    showState(offer);
}

void GodView::showState(const Value& offer) {
    using enum LevyActivityCmd::HeroStatus;
    const int status = offer["get_status"].toInt();
    const auto showLine = [](CustomLabel& label, bool isDone, const char* done, const char* notYet) {
        label.setText(coloured(isDone ? Ink::GOOD : NOT_YET_COLOUR, text(isDone ? done : notYet)));
    };
    btnBuy->setEnabled(status == MAY_BUY);
    showLine(*boughtLabel, status == BOUGHT, "god_ending1", "god_ending2");
    // today_buy decides when the offer has it. Otherwise the status does: any value but
    // NOT_TOPPED_UP counts as topped up, so a player who may buy or has bought sees this condition
    // as met.
    const bool hasToppedUpToday =
        offer.has("today_buy") ? offer["today_buy"].toInt() == 1 : status != NOT_TOPPED_UP;
    showLine(*topUpLabel, hasToppedUpToday, "god_chongzhi1", "god_chongzhi2");
}

}  // namespace game::yiZheGod
