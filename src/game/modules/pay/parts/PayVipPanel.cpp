/*
 * Combines two sources: the progress comes from the VipInfoData given to setVipData(), but the
 * picture of the level comes from vip_lv in the player's record. That is why showLevel() runs at
 * the start, with each new VipInfoData and when the record's level changes.
 */
#include "game/modules/pay/parts/PayVipPanel.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::pay {

void PayVipPanel::initialize() {
    setSize(840, 90);
    levelPicture = add(make<Image>());
    progress = add(make<VipProgress>(), 150, 12);
    add(button(CustomButton::BLUE40, text("pay_refresh")), 612, 24, 96)->onTap(this, [this] {
        bubble("Refresh");
    });
    add(button(CustomButton::YELLOW40, text("pay_gifts")), 718, 24, 116)->onTap(this, [] {
        openFeature("vipReward");
    });
    showLevel();
    // After a payment, the new level may arrive later than the progress to the next one.
    DataManager::userData->on("vip_lv", this, &PayVipPanel::showLevel);
}

void PayVipPanel::setVipData(Ref<VipInfoData> vipInfo) {
    progress->setVipData(std::move(vipInfo));
    showLevel();
}

void PayVipPanel::showLevel() {
    levelPicture->setTexture(vipLevelTexture(DataManager::userData->vip_lv));
    // Centred again after each change, since the new texture may have another size.
    centreOn(levelPicture, {72, 48});
}

}  // namespace game::pay
