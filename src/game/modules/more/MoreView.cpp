/*
 * Fills the menu according to the channel's settings and the player's data, and keeps the badge on
 * the reward button up to date.
 */
#include "game/modules/more/MoreView.h"

#include "game/controls/Doors.h"
#include "game/manager/DataManager.h"
#include "game/manager/PlatformManager.h"
#include "game/records/common/UserData.h"

namespace game::more {

void MoreView::initialize() {
    NavitionWindow::initialize();
    const ChannelData& channel = PlatformManager::channelData();
    if (channel.isDisplayCard == 1)
        addIcon("图鉴", "cardset-navition-up-skin");
    // This flag works the other way round: the button appears only while it is 0.
    if (channel.isTishen == 0)
        addIcon("排行榜", "rank-navition-up-skin");
    addIcon("公告", "notice-navition-up-skin");
    addIcon("设置", "setting-navition-up-skin");
    addIcon("战报", "report-navition-up-skin");
    if (DataManager::userData->display_friend)
        addIcon("好友邀请", "invite_navition-up-skin");
    if (channel.isKefu == 1)
        addIcon("客服", "customer");
    if (areHiddenFeaturesShown()) {
        addIcon("基金", "fund-navition-up-skin");
        addIcon("成就", "achievement-navition-up-skin");
        addWelfare();
        addIcon("卡牌学院", "school-navition-up-skin");
    }
}

void MoreView::addWelfare() {
    // The lambda keeps a plain pointer to the button, so the button must exist as long as this
    // listener can be called.
    const auto updateBadge = [this, button = addIcon("奖励", "award-navition-up-skin").get()] {
        CustomFlag::setBadge(welfareBadge, *button, DataManager::userData->activity_reward["flag"].toBool());
    };
    DataManager::userData->on("activity_reward", this, updateBadge);
    // Shows the state that is already known, without waiting for the next event.
    updateBadge();
}

}  // namespace game::more
