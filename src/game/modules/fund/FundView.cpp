/*
 * Assembles the fund's window from its background and its two parts.
 */
#include "game/modules/fund/FundView.h"

#include "game/controls/Create.h"
#include "game/manager/Atlases.h"

namespace game::fund {

void FundView::initialize() {
    Atlases::loadForWindow(this, "fund");
    add(picture("growthGold/bg", "fund"), 12, 12);
    Window::initialize();
    add(make<FundReward>(model()->collection), 40, 36);
    // setForSale() uses this part, so call it only after initialize() has run.
    buttons = add(make<FundBase>(), 365, 226);
}

}  // namespace game::fund
