#include "game/modules/vip/VipView.h"

#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::vip {

void VipView::initialize() {
    addBackdrop();
    levelPicture = add(make<Image>(vipLevelTexture(DataManager::userData->vip_lv)), 140, 28);
    progress = add(make<VipProgress>(), 290, 14);
    levelPanel = add(make<VipRechargeView>(), 40, 88);
    on("removedFromStage", this, [this] { lastVipLevel = -1; });
}

void VipView::commitData() {
    const auto vipInfo = data()["vipInfo"].to<VipInfoData>();
    if (!vipInfo)
        return;
    levelPicture->setTexture(vipLevelTexture(DataManager::userData->vip_lv));
    progress->setVipData(vipInfo);
    // When the page opens, and when the player's level rises, show the next level. The page loads its data
    // again every hour; this must not change what the player is reading.
    if (std::exchange(lastVipLevel, vipInfo->vip_lv) != vipInfo->vip_lv)
        levelPanel->setSelectedIndex(vipInfo->vip_lv);
}

}  // namespace game::vip
