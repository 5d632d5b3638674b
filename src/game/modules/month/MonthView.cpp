/*
 * Builds the window from fixed pictures and texts. It reads no player data, so the button looks
 * the same with or without a month card.
 */
#include "game/modules/month/MonthView.h"

#include "game/controls/IconText.h"
#include "game/manager/Atlases.h"

namespace game::month {

namespace {

// These numbers only fill the texts below; the claim does not send them.
constexpr int DAYS = 30, GOLD_PER_DAY = 100;

}  // namespace

void MonthView::initialize() {
    Atlases::loadForWindow(this, "month");
    add(picture("month/background", "month"), 12, 12);
    Window::initialize();
    setSize(460, 340);
    addCentred(picture("invite-bg", "sceneIcons"), 24)->setTouchable(false);
    addCentred(picture("yueka", "wordart"), 24);
    addCentred(picture("rewardten", "month"), 88);
    // The sheet covers y 136 to 236. The paragraph at 150 and the price at 186 lie on it, so they
    // are added later.
    add(parchment(), 40, 136, 380, 100);
    add(paragraph({.size = 22, .colour = 0x2D0101, .align = Align::Centre},
                  text("pay_monthcard", DAYS, GOLD_PER_DAY)),
        40, 150, 380);
    addCentred(iconText({.size = 28, .colour = 0x9A1C00, .bold = true}, priceText(GOLD_PER_DAY, "G")), 186);
    const auto btnClaim = add(button(CustomButton::RED48), 155, 250, 150);
    btnClaim->setIcon(texture("lingqu", "wordart"));
    btnClaim->onTap(this, [this] { dispatch("GetMonthReward"); })->setName("claim");
}

}  // namespace game::month
