/*
 * Draws one day of the activity and offers the action that fits its state. The day's number is put
 * together from pictures. The top-up and claim buttons share one place, and commitData() shows at
 * most one of them, depending on the flag.
 */
#include "game/modules/reStoredValue/RestoreValueListItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/items/RewardRow.h"
#include "game/controls/items/RewardTile.h"
#include "game/controls/items/Rewards.h"
#include "game/net/cmd/AdventureCmd.h"

namespace game::reStoredValue {

namespace {

constexpr Point DAY_CENTRE{112, 28};

Ref<Texture> numeralTexture(int number) {
    return texture("Restore/" + std::to_string(number), "modulesUI5");
}

}  // namespace

void RestoreValueListItemRenderer::initialize() {
    setSize(556, 160);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 556, 160);
    add(picture("flag", "sceneIcons"), 2, 4);
    dayPicture = centreOn(add(picture("Restore/day", "modulesUI5")), DAY_CENTRE);
    tenPicture = add(make<Image>(numeralTexture(10)));
    centreOn(tenPicture, {DAY_CENTRE.x - 16, DAY_CENTRE.y});
    unitsPicture = add(make<Image>());
    rewards = add(rewardRow(cells<RewardTile>(90, 90), 6), 14, 62, 390, 90);
    btnTopUp = add(button(CustomButton::BLUE48, text("storeValue_btn")), 416, 74, 120)->onTap(this, [] {
        openTopUp();
    });
    btnClaim = add(button(CustomButton::RED48), 416, 74, 120)->onTap(this, [this] {
        // Sends only the day. The event bubbles, so the row needs no link to the page or the
        // model.
        bubble("getContinuousPay", {{"day", data()["info"]["day"]}});
    });
    btnClaim->setName("claim");
}

void RestoreValueListItemRenderer::commitData() {
    const Value info = data()["info"];
    const int flag = info["flag"].toInt();
    showDay(info["day"].toInt());
    rewards->setDataProvider(make<ListCollection>(rewardsOf(info["award"])));
    // A row without a record gets no top-up button, even if `invites` is true.
    btnTopUp->setVisible(!info.isNone() && flag == AdventureCmd::NOT_REACHED && data()["invites"].toBool());
    btnClaim->setVisible(flag != AdventureCmd::NOT_REACHED);
    // Once a day is reached, its button stays visible but works only while the reward can be
    // claimed. In other states it is disabled and has the text "get_btn".
    btnClaim->setEnabled(flag == AdventureCmd::CLAIMABLE);
    btnClaim->setLabel(text(flag == AdventureCmd::CLAIMABLE ? "getValue_btn" : "get_btn"));
}

void RestoreValueListItemRenderer::showDay(int day) {
    // There are pictures for the days 1 to 19. Days 1 to 10 use a single numeral in the centre, so
    // 10 is not a teen. Day 14 shows the ten at x = 112 - 16 = 96 and a 4 at x = 128. For other
    // numbers, such as the 0 of an empty record, all three pictures are hidden.
    const bool hasPicture = day >= 1 && day < 20, isTeen = hasPicture && day > 10;
    setAllVisible(hasPicture, dayPicture, unitsPicture);
    tenPicture->setVisible(isTeen);
    if (!hasPicture)
        return;
    unitsPicture->setTexture(numeralTexture(isTeen ? day - 10 : day));
    centreOn(unitsPicture, {DAY_CENTRE.x + (isTeen ? 16 : 0), DAY_CENTRE.y});
}

}  // namespace game::reStoredValue
