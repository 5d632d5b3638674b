#include "game/modules/vipReward/VipRewardPanel.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/items/RewardRow.h"
#include "game/controls/vip/VipButtons.h"
#include "game/controls/vip/VipProgress.h"
#include "game/controls/vip/VipRewardItemRender.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::vipReward {

void VipRewardPanel::initialize() {
    setSize(596, 260);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 596, 260);
    title = add(make<Image>(), 0, 16);
    addCentred(label(22, Ink::PLAIN, text("vip_benefit")), 62);
    gifts = add(rewardRow(cells<VipRewardItemRender>(105, 142), 5), 70, 102, 456, 142);
    previous = add(make<VipArrowButton>("left"), 16, 145)->onTap(this, [this] { turn(-1); });
    next = add(make<VipArrowButton>("right"), 536, 145)->onTap(this, [this] { turn(1); });
    showTitle(std::max(1, DataManager::userData->vip_lv));
}

void VipRewardPanel::setLevel(int wanted) {
    level = std::clamp(wanted, 1, VipInfoData::TOP_LEVEL);
    showTitle(level);
    gifts->setDataProvider(vipGifts(DataManager::getVipAwardById(level)));
    previous->setVisible(level > 1);
    next->setVisible(level < VipInfoData::TOP_LEVEL);
}

void VipRewardPanel::turn(int by) {
    if (level > 0)
        setLevel(level + by);
}

void VipRewardPanel::showTitle(int shown) {
    title->setTexture(vipLevelTexture(shown));
    centre(title.get());
}

}  // namespace game::vipReward
