/*
 * Builds the two parts of the fund's window from the pictures of the "fund" atlas. FundBase holds
 * the buttons, and FundReward the pictures with the row of rewards, which reads its entries from
 * the collection passed to the constructor.
 */
#include "game/modules/fund/FundParts.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/items/RewardRow.h"
#include "game/modules/fund/FundItemRenderer.h"

namespace game::fund {

void FundBase::initialize() {
    btnBuy = add(pictureButton("growthGold/250_upSkin", "growthGold/250_downSkin", {}, "fund"))
                 ->onTap(this, [this] { bubble("Cost"); });
    btnBuy->setName("buy");
    // Stays hidden until setForSale(true) is called.
    btnBuy->setVisible(false);
    add(button(CustomButton::BLUE48, text("fund_pain")), 255, 0, 190)
        ->onTap(this, [] { openTopUp(); })
        ->setIcon(texture("growthGold/jiasu", "fund"));
}

void FundReward::initialize() {
    add(picture("growthGold/girl", "fund"));
    centreOn(add(picture("growthGold/5bei", "fund")), {550, 64});
    centreOn(add(picture("growthGold/desc", "fund")), {550, 144});
    const auto rewards = add(rewardRow(cells<FundItemRenderer>()), 0, 290, 880, 236);
    rewards->setName("returns");
    rewards->setDataProvider(rows);
}

}  // namespace game::fund
