/*
 * Lays out the window and binds the row of rewards to the model's collection, so the view holds no
 * copy of the items. The arrows move that row by one cell, and the claim button only raises an
 * event, which leaves the decision to the controller.
 */
#include "game/modules/payReward/PayRewardView.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/items/RewardRow.h"
#include "game/controls/vip/VipButtons.h"
#include "game/manager/Atlases.h"

namespace game::payReward {

namespace {

// One step of an arrow: a cell and the gap after it. rewardRow() gets the same GAP, and the two
// must stay equal for the steps to match the cells.
constexpr double GAP = 15, CELL_DISTANCE = BaseCardItemRenderer::WIDTH + GAP;

}  // namespace

void PayRewardView::initialize() {
    Atlases::loadForWindow(this, "payReward");
    add(picture("pay/pay_background", "payReward"), 12, 12);
    Window::initialize();
    addCentred(picture("pay_first_bigpag", "payReward"), 50);
    const Rect tips = add(picture("pay_first_tips", "payReward"), 190, 178)->bounds();
    add(picture("pay/first_double", "payReward"), tips.right() + 6, 179);
    add(panel(Panel::PANEL_THIRTEEN), 100, 270, 760, 210);
    addCentred(picture("invite-bg", "sceneIcons"), 242);
    addCentred(picture("pay/shouchonglibao", "payReward"), 244);
    rewards = add(rewardRow(cells<BaseAwardItemRenderer>(BaseCardItemRenderer::WIDTH, 150), GAP), 130, 308,
                  700, 150);
    rewards->setName("gifts");
    rewards->setDataProvider(model()->allPayRewardItemData);
    add(make<VipArrowButton>("left"), 46, 350)->onTap(this, [this] { scrollBy(-1); });
    add(make<VipArrowButton>("right"), 870, 350)->onTap(this, [this] { scrollBy(1); });
    addCentred(pictureButton("pay/pay_reward_skin", "pay/pay_reward_down", {}, "modulesUI2"), 516)
        ->onTap(this, [this] { dispatch("GetPayReward"); })
        ->setName("claim");
}

void PayRewardView::scrollBy(int cells) {
    // Moving left from less than one cell would give a negative position, so it stops at 0.
    rewards->scrollTo(std::max(0.0, rewards->scrollX() + cells * CELL_DISTANCE), 0, 0.2);
}

}  // namespace game::payReward
