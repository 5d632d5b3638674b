/*
 * Puts together the texts and the layout of three pop-ups. Both questionFor() functions only fill
 * a QuestionText; the templates that call them hand it to QuestionPopup::confirm() with the
 * caller's callback, so nothing is bought here. DownCityAwardWin lays out its own window around
 * the name and the picture that it is given.
 */
#include "game/modules/downCity/parts/DownCityPopups.h"

#include "game/controls/Centre.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/downCity/parts/Treasures.h"
#include "game/records/common/UserData.h"
#include "game/records/downCity/DigRules.h"

namespace game::downCity {

QuestionText DownCityHintWin::questionFor(int price) {
    return {.lines = {text("downCity_goumaitishi"), text("downCity_cost") + priceText(price, "G"),
                      text("downCity_quedinggoumai")},
            .confirmLabel = text("downCity_buy"),
            .cancelLabel = text("downCity_close")};
}

QuestionText DownCityBuyWin::questionFor(int purchaseCount) {
    // The daily limit depends on the player's VIP level.
    const int maxPurchases = DigRules::maxDailyPurchases(DataManager::userData->vip_lv);
    // The price is looked up with the number of purchases already made, not with the number of the
    // next one. After 2 purchases with a limit of 5, the third line ends in "2/5".
    return {.lines = {text("downCity_likehuifu"),
                      text("downCity_cost") + priceText(DigRules::purchasePrice(purchaseCount), "G"),
                      text("downCity_goumaicishu") + std::to_string(purchaseCount) + "/" +
                          std::to_string(maxPurchases),
                      text("downCity_quedinggoumai")},
            .confirmLabel = text("map_buy"),
            .cancelLabel = text("map_close")};
}

void DownCityAwardWin::show(std::string_view name, Ref<Texture> picture) {
    CustomPopUpManager::show(make<DownCityAwardWin>(name, std::move(picture)).get());
}

// The name is copied into a string, so the caller's text may go away while the pop-up is open.
DownCityAwardWin::DownCityAwardWin(std::string_view name, Ref<Texture> picture)
    : name(name), foundPicture(std::move(picture)) {
    // The button at the bottom closes the window instead.
    setIsHasCloseButton(false);
}

void DownCityAwardWin::initialize() {
    Atlases::loadForWindow(this, "lights");
    Atlases::loadForWindow(this, TREASURE_ATLAS);
    Popup::initialize();
    setSize(400, 300);
    add(panel(Panel::PANEL_EIGHTTEEN), 32, 32, 336, 166);
    // Only the name gets the red colour, not the sentence around it.
    add(iconText({.size = 24, .bold = true, .align = Align::Centre},
                 text("downCity_gongxihuode", coloured(readableOnLeather(0xFF0000), name))),
        50, 48, 300);
    // The glow is added before the picture so that it lies behind it.
    add(light("glow", {190, 130}, 0xFFB040, 0.5), 200, 140);
    const auto picture = add(make<Image>(foundPicture));
    picture->setScale(1.2);
    centreOn(picture, {200, 140});
    add(button("blue48", text("downCity_queding")), 140, 214, 120, 56)
        ->onTap(this, &DownCityAwardWin::onTapClose);
}

}  // namespace game::downCity
