/*
 * Builds two pop-ups that ask about a price and report agreement as an event, without sending a
 * request themselves. setData() and setGold() hand over the price under Flag::Data, and draw()
 * writes it into the text later. A price can therefore be given before initialize() has made the
 * label.
 */
#include "game/modules/skyCity/parts/SkyCityPopups.h"

#include "game/controls/IconText.h"
#include "game/controls/Ink.h"

namespace game::skyCity {

namespace {

// Both pop-ups place their buttons by this width: the right one ends at 228 + 130 = 358, which
// leaves the same 50 pixels as on the left.
constexpr double WIDTH = 408, HEIGHT = 312;

}  // namespace

void BuySkyTicketWin::initialize() {
    Popup::initialize();
    setSize(WIDTH, HEIGHT);
    const FontOptions textStyle{.size = 24, .colour = Ink::PLAIN, .align = Align::Centre};
    add(label(textStyle, text("skyCity_buyTicketDesc")), 0, 48, WIDTH);
    lblPrice = add(iconText(textStyle), 0, 96, WIDTH);
    add(label(textStyle, text("skyCity_confirmBuy")), 0, 144, WIDTH);
    add(button("red48", text("skyCity_quxiao")), 50, 215, 130, 60)->onTap(this, &BuySkyTicketWin::onTapClose);
    add(button("blue48", text("skyCity_queding")), 228, 215, 130, 60)->onTap(this, [this] {
        dispatch("buyTicket");
    });
}

void BuySkyTicketWin::draw() {
    Popup::draw();
    if (isInvalid(Flag::Data))
        lblPrice->setText(text("skyCity_price") + priceText(priceInGold, "G"));
}

void RaidsPopup::initialize() {
    Popup::initialize();
    setSize(WIDTH, HEIGHT);
    lblQuestion = add(iconText({.size = 24, .colour = Ink::PLAIN, .leading = 6}), 34, 48, 340);
    add(button("red48", text("skyCity_quxiao")), 50, 215, 130, 60)->onTap(this, &RaidsPopup::onTapClose);
    add(button("blue48", text("skyCity_queding")), 228, 215, 130, 60)->onTap(this, [this] {
        dispatch("raidsRequest");
        onTapClose();
    });
}

void RaidsPopup::draw() {
    Popup::draw();
    if (isInvalid(Flag::Data))
        lblQuestion->setText(text("skyCity_saodang", priceInGold));
}

}  // namespace game::skyCity
