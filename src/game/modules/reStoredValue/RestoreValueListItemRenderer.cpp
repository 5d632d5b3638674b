#include "game/modules/reStoredValue/RestoreValueListItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/items/RewardRow.h"
#include "game/controls/items/RewardTile.h"
#include "game/controls/items/Rewards.h"

namespace game::reStoredValue {

namespace {

constexpr Point DAY_MIDDLE{112, 28};

Ref<Texture> numeral(int number) {
    return texture("Restore/" + std::to_string(number), "modulesUI5");
}

}  // namespace

void RestoreValueListItemRenderer::initialize() {
    setSize(556, 160);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 556, 160);
    add(picture("flag", "sceneIcons"), 2, 4);
    words = centreOn(add(picture("Restore/day", "modulesUI5")), DAY_MIDDLE);
    ten = add(make<Image>(numeral(10)));
    centreOn(ten, {DAY_MIDDLE.x - 16, DAY_MIDDLE.y});
    units = add(make<Image>());
    rewards = add(rewardRow(cells<RewardTile>(90, 90), 6), 14, 62, 390, 90);
    topUp = add(button(CustomButton::BLUE48, text("storeValue_btn")), 416, 74, 120)->onTap(this, [] {
        openTopUp();
    });
    claim = add(button(CustomButton::RED48), 416, 74, 120)->onTap(this, [this] {
        bubble("getContinuousPay", Value::object({{"day", data()["info"]["day"]}}));
    });
    claim->setName("claim");
}

void RestoreValueListItemRenderer::commitData() {
    const Value info = data()["info"];
    const int flag = info["flag"].toInt();
    showDay(info["day"].toInt());
    rewards->setDataProvider(make<ListCollection>(rewardsOf(info["award"])));
    topUp->setVisible(!info.isNone() && flag == NOT_REACHED && data()["invites"].toBool());
    claim->setVisible(flag != NOT_REACHED);
    claim->setEnabled(flag == DUE);
    claim->setLabel(text(flag == DUE ? "getValue_btn" : "get_btn"));
}

void RestoreValueListItemRenderer::showDay(int day) {
    const bool isWritten = day >= 1 && day < 20, isTeen = isWritten && day > 10;
    setAllVisible(isWritten, words, units);
    ten->setVisible(isTeen);
    if (!isWritten)
        return;
    units->setTexture(numeral(isTeen ? day - 10 : day));
    centreOn(units, {DAY_MIDDLE.x + (isTeen ? 16 : 0), DAY_MIDDLE.y});
}

}  // namespace game::reStoredValue
