/*
 * Puts the VIP progress, the reward panel and two buttons into a window. The progress and the
 * panel wait for onInitView, which passes them the loaded record.
 */
#include "game/modules/vipReward/VipRewardView.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesModule.h"

namespace game::vipReward {

namespace {

// Names the page first, so that the activities window already knows it when it opens.
void openPrivileges() {
    ModuleManager::tell("activities", "showActivity", activities::ActivitiesModule::VIP);
    openFeature("activities");
}

}  // namespace

void VipRewardView::initialize() {
    Window::initialize();
    setSize(660, 480);
    progress = addCentred(make<VipProgress>(), 34);
    rewardPanel = addCentred(make<VipRewardPanel>(), 116);
    add(button(CustomButton::BLUE48, text("vip_power")), 120, 390, 170)->onTap(this, [] {
        openPrivileges();
    });
    add(button(CustomButton::RED48, text("vip_recharge")), 370, 390, 170)->onTap(this, [] { openTopUp(); });
}

void VipRewardView::onInitView(Ref<VipInfoData> vipInfo) {
    // Reads the level before the record is moved away on the next line.
    rewardPanel->setLevel(vipInfo->vip_lv);
    progress->setVipData(std::move(vipInfo));
}

}  // namespace game::vipReward
