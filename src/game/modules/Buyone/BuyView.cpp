#include "game/modules/Buyone/BuyView.h"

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

void BuyView::initialize() {
    addBackdrop();
    add(picture("goddess/girl", "modulesUI3"), 30, 50);
    addPeriod(320, 28, text("buyone_sunday"));
    description = add(paragraph({.size = 22, .colour = Ink::PLAIN}), 320, 68, 590);
    add(panel(Panel::PANEL_EIGHTTEEN), 320, 140, 590, 200);
    item = add(make<NamedItemCell>(), 390, 164);
    item->setVisible(false);
    cost = add(label({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}), 345, 290, 200);
    points =
        add(label({.size = 28, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 600, 178, 260);
    add(button(CustomButton::RED48, text("map_starState1")), 650, 240, 160)
        ->onTap(this, &BuyView::onExchange)
        ->setName("exchange");
    add(button(CustomButton::BLUE48, text("activity_shop")), 400, 362, 170)->onTap(this, [] {
        leaveFor("shop");
    });
    add(button(CustomButton::BLUE48, text("activity_juntuan")), 650, 362, 160)->onTap(this, [] {
        goToGuild();
    });
}

void BuyView::commitData() {
    const int offered = data()["change_item"].toInt(), price = data()["change_point"].toInt();
    description->setText(text("buyone_BuyPoint", data()["ngold"].toInt(), price,
                              DataManager::getItemByID(offered)->item_name));
    item->setData(offered);
    item->setVisible(true);
    cost->setText(text("buyone_cost", price));
    points->setText(text("buyone_points", data()["card_point"].toInt()));
}

void BuyView::onExchange() {
    if (data().isNone())
        return;
    if (data()["card_point"].toInt() < data()["change_point"].toInt())
        CustomAlert::show(text("activity_jifenbuzu"));
    else
        dispatch("ChangeBuyone");
}

}  // namespace game::buyone
