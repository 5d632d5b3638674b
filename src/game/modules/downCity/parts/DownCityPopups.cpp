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
            .confirm = text("downCity_buy"),
            .cancel = text("downCity_close")};
}

QuestionText DownCityBuyWin::questionFor(int bought) {
    const int most = DigRules::purchasesOf(DataManager::userData->vip_lv);
    return {.lines = {text("downCity_likehuifu"),
                      text("downCity_cost") + priceText(DigRules::priceAfter(bought), "G"),
                      text("downCity_goumaicishu") + std::to_string(bought) + "/" + std::to_string(most),
                      text("downCity_quedinggoumai")},
            .confirm = text("map_buy"),
            .cancel = text("map_close")};
}

void DownCityAwardWin::show(std::string_view name, Ref<Texture> picture) {
    CustomPopUpManager::show(make<DownCityAwardWin>(name, std::move(picture)).get());
}

DownCityAwardWin::DownCityAwardWin(std::string_view name, Ref<Texture> picture)
    : name(name), found(std::move(picture)) {
    setIsHasCloseButton(false);
}

void DownCityAwardWin::initialize() {
    Atlases::keepFor(this, "lights");
    Atlases::keepFor(this, TREASURES);
    Popup::initialize();
    setSize(400, 300);
    add(panel(Panel::PANEL_EIGHTTEEN), 32, 32, 336, 166);
    add(iconText({.size = 24, .bold = true, .align = Align::Centre},
                 text("downCity_gongxihuode", coloured(onLeather(0xFF0000), name))),
        50, 48, 300);
    add(light("glow", {190, 130}, 0xFFB040, 0.5), 200, 140);
    const auto picture = add(make<Image>(found));
    picture->setScale(1.2);
    centreOn(picture, {200, 140});
    add(button("blue48", text("downCity_queding")), 140, 214, 120, 56)
        ->onTap(this, &DownCityAwardWin::onTapClose);
}

}  // namespace game::downCity
