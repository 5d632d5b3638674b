#include "game/modules/fund/FundView.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/items/RewardRow.h"
#include "game/manager/Atlases.h"
#include "game/modules/fund/FundItemRenderer.h"
#include "game/modules/fund/FundModel.h"

namespace game::fund {

void FundView::initialize() {
    Atlases::keepFor(this, "fund");
    add(picture("growthGold/bg", "fund"), 12, 12);
    Window::initialize();
    add(picture("growthGold/girl", "fund"), 40, 36);
    centreOn(add(picture("growthGold/5bei", "fund")), {590, 100});
    centreOn(add(picture("growthGold/desc", "fund")), {590, 180});
    buy = add(pictureButton("growthGold/250_upSkin", "growthGold/250_downSkin", {}, "fund"), 365, 226)
              ->onTap(this, [this] { dispatch("Cost"); });
    buy->setName("buy");
    buy->setVisible(false);
    add(button(CustomButton::BLUE48, text("fund_pain")), 620, 226, 190)
        ->onTap(this, [] { openTopUp(); })
        ->setIcon(texture("growthGold/jiasu", "fund"));
    const auto returns = add(rewardRow(cells<FundItemRenderer>()), 40, 326, 880, 236);
    returns->setName("returns");
    returns->setDataProvider(model<FundModel>()->collection);
}

}  // namespace game::fund
