#include "game/modules/Buyone/BuyCanvas.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"

namespace game::buyone {

namespace {

constexpr int GUILD_LEVEL = 30;

void leaveFor(std::string_view feature) {
    if (ModuleManager::isOffered(feature))
        ModuleManager::closeAllModule();
    openFeature(feature);
}

void goToGuild() {
    if (DataManager::userData->level >= GUILD_LEVEL)
        leaveFor("corps");
    else
        CustomAlert::show(text("activity_dengjiguodi"));
}

}  // namespace

void BuyCanvas::initialize() {
    setSize(590, 360);
    description = add(paragraph({.size = 22, .colour = Ink::PLAIN}), 0, 0, 590);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 72, 590, 200);
    item = add(make<NamedItemCell>(), 70, 96);
    item->setVisible(false);
    cost = add(label({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}), 25, 222, 200);
    points =
        add(label({.size = 28, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 280, 110, 260);
    add(button(CustomButton::RED48, text("map_starState1")), 330, 172, 160)
        ->onTap(this, &BuyCanvas::onExchange)
        ->setName("exchange");
    add(button(CustomButton::BLUE48, text("activity_shop")), 80, 294, 170)->onTap(this, [] {
        leaveFor("shop");
    });
    add(button(CustomButton::BLUE48, text("activity_juntuan")), 330, 294, 160)->onTap(this, [] {
        goToGuild();
    });
}

void BuyCanvas::setData(Value page) {
    offer = std::move(page);
    const int offered = offer["change_item"].toInt(), price = offer["change_point"].toInt();
    description->setText(
        text("buyone_BuyPoint", offer["ngold"].toInt(), price, DataManager::getItemByID(offered)->item_name));
    item->setData(offered);
    item->setVisible(true);
    cost->setText(text("buyone_cost", price));
    points->setText(text("buyone_points", offer["card_point"].toInt()));
}

void BuyCanvas::onExchange() {
    if (offer.isNone())
        return;
    if (offer["card_point"].toInt() < offer["change_point"].toInt())
        CustomAlert::show(text("activity_jifenbuzu"));
    else
        bubble("ChangeBuyone");
}

}  // namespace game::buyone
