/*
 * Lays out the content of the mine page and redraws it from one MinerData. setData() passes the
 * state on to the announcements, the status line with its buttons, the hire counter and the cave.
 * Taps on the buttons send nothing to the server from here: they bubble up as events, which the
 * controller receives at the view.
 */
#include "game/modules/miner/parts/MinerCanvas.h"

#include <cmath>

#include "game/controls/Ink.h"

namespace game::miner {

namespace {

// The middle of the status panel, which starts at y 312 and is 54 high: 312 + 27 = 339. Change it
// together with the panel.
constexpr double STATUS_CENTRE_Y = 339;

std::string inYellow(int amount) {
    return coloured("#ffd800", std::to_string(amount));
}

// Turns the server's currency letter into the key that the status texts expect for their icon.
// Everything but "S" becomes gold.
std::string iconKey(std::string_view currency) {
    return currency == "S" ? "s" : "g";
}

}  // namespace

void MinerCanvas::initialize() {
    cave = add(make<Cave>(), 11, -9);
    add(label(22, Ink::ACCENT, text("onlineAct_content")), 370, 38);
    add(paragraph({.size = 20, .colour = Ink::PLAIN}, text("miner_desc")), 480, 40, 450);
    add(panel(Panel::PANEL_THREE), 368, 108, 562, 196);
    announcements =
        add(make<LineFeed>(LineFeed::Options{.initialLines = 5, .maxLines = 10}), 384, 118, 534, 176);
    add(panel(Panel::PANEL_THREE), 368, 312, 562, 54);
    statusLabel = add(iconText({.size = 22}, text("miner_canMinerMoney", "", "", "g", "g")), 384, 322);
    btnHire = add(button("red48", text("miner_guyong")), 380, 380, 170, 64)->onTap(this, [this] {
        bubble("hireLordRequest");
    });
    // Lies exactly on top of the hire button. showMinerStatus() shows one of the two at a time,
    // and until the first state arrives this one is hidden.
    btnCollect = add(button("blue48", text("miner_lingqu")), 380, 380, 170, 64)->onTap(this, [this] {
        bubble("getLordRewardRequest");
    });
    btnHire->setName("hire");
    btnCollect->setName("collect");
    btnCollect->setVisible(false);
    hiresLeftLabel =
        add(paragraph({.size = 22, .colour = Ink::PLAIN}, text("miner_shengyuguyong", "")), 570, 396, 260);
}

void MinerCanvas::setData(const MinerData& state) {
    announcements->setAnnouncements(state.announce_list);
    showMinerStatus(state);
    hiresLeftLabel->setText(
        text("miner_shengyuguyong", coloured("#ff4040", std::to_string(state.lord_time))));
    cave->show(state);
}

// Holds until the next setData(), which enables the button again if there are hires and time left.
void MinerCanvas::stopHiring() {
    btnHire->setEnabled(false);
}

void MinerCanvas::showMinerStatus(const MinerData& state) {
    const bool isHired = state.status != 0;
    btnHire->setVisible(!isHired);
    // Hiring needs both a hire left for the player and time left in the activity.
    btnHire->setEnabled(state.lord_time > 0 && state.act_left_time > 0);
    btnCollect->setVisible(isHired);
    // While the miner is still digging, the collect button is visible but disabled. It becomes
    // usable once the flag is no longer 0.
    btnCollect->setEnabled(state.flag != 0);
    if (state.lord_time <= 0)
        statusLabel->setText("");
    else if (!isHired)
        statusLabel->setText(text("miner_canMinerMoney", inYellow(state.lord_consume),
                                  inYellow(state.lord_get), iconKey(state.lord_consume_type),
                                  iconKey(state.lord_get_type)));
    else if (state.flag != 0)
        statusLabel->setText(text("miner_gongxini", inYellow(state.give_gold), iconKey(state.lord_get_type)));
    else
        statusLabel->setText(text("miner_dengdai"));
    // Centre the text vertically, because a line with icons is higher than one without.
    statusLabel->validate();
    // The height is that of the new text, thanks to validate() above. Rounding down keeps the line
    // on a whole pixel: a height of 25 gives 326.5, so y is 326.
    statusLabel->setY(std::floor(STATUS_CENTRE_Y - statusLabel->height() / 2));
}

}  // namespace game::miner
