/*
 * Shows one level's rewards and keeps the level within the existing range while the arrows move
 * it. setLevel changes the level, title, rewards and arrows together; level 0 means that it has
 * not been called yet.
 */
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
    titlePicture = add(make<Image>(), 0, 16);
    addCentred(label(22, Ink::PLAIN, text("vip_benefit")), 62);
    rewards = add(rewardRow(cells<VipRewardItemRender>(105, 142), 5), 70, 102, 456, 142);
    btnPrevious = add(make<VipArrowButton>("left"), 16, 145)->onTap(this, [this] { changeLevel(-1); });
    btnNext = add(make<VipArrowButton>("right"), 536, 145)->onTap(this, [this] { changeLevel(1); });
    // Gives the panel a title before the server's data arrives, without setting level. A player at
    // level 0 sees the title of level 1, as setLevel would show it.
    showTitle(std::max(1, DataManager::userData->vip_lv));
}

void VipRewardPanel::setLevel(int newLevel) {
    level = std::clamp(newLevel, 1, VipInfoData::MAX_LEVEL);
    showTitle(level);
    rewards->setDataProvider(vipRewards(DataManager::getVipAwardById(level)));
    btnPrevious->setVisible(level > 1);
    btnNext->setVisible(level < VipInfoData::MAX_LEVEL);
}

void VipRewardPanel::changeLevel(int difference) {
    if (level > 0)
        setLevel(level + difference);
}

// Centres the picture after the texture is set, since its width may change with it.
void VipRewardPanel::showTitle(int titleLevel) {
    titlePicture->setTexture(vipLevelTexture(titleLevel));
    centreHorizontally(titlePicture.get());
}

}  // namespace game::vipReward
