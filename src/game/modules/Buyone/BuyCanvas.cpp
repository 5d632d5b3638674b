/*
 * Lays out the exchange page once in initialize(), then fills it from the page data that setData()
 * keeps. A tap compares the points in that data with the price, and either shows an alert or
 * raises the event that BuyController turns into a request. The other two buttons leave for
 * another feature.
 */
#include "game/modules/Buyone/BuyCanvas.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/Ink.h"
#include "game/controls/TaskGoto.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"

namespace game::buyone {

namespace {

// Closes the open windows only if the feature is available, so otherwise they stay. openFeature()
// is called in both cases.
void closeWindowsAndOpen(std::string_view feature) {
    if (ModuleManager::isAvailable(feature))
        ModuleManager::closeAllModule();
    openFeature(feature);
}

void goToGuild() {
    if (TaskGoto::isOpenOrShowLevel("corps"))
        closeWindowsAndOpen("corps");
}

}  // namespace

void BuyCanvas::initialize() {
    setSize(590, 360);
    description = add(paragraph({.size = 22, .colour = Ink::PLAIN}), 0, 0, 590);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 72, 590, 200);
    item = add(make<NamedItemCell>(), 70, 96);
    // There is no item to show until setData() runs.
    item->setVisible(false);
    costLabel = add(label({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}), 25, 222, 200);
    pointsLabel =
        add(label({.size = 28, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 280, 110, 260);
    add(button(CustomButton::RED48, text("map_starState1")), 330, 172, 160)
        ->onTap(this, &BuyCanvas::onExchange)
        ->setName("exchange");
    add(button(CustomButton::BLUE48, text("activity_shop")), 80, 294, 170)->onTap(this, [] {
        closeWindowsAndOpen("shop");
    });
    add(button(CustomButton::BLUE48, text("activity_juntuan")), 330, 294, 160)->onTap(this, [] {
        goToGuild();
    });
}

void BuyCanvas::setData(Value page) {
    pageData = std::move(page);
    const int itemID = pageData["change_item"].toInt(), price = pageData["change_point"].toInt();
    description->setText(text("buyone_BuyPoint", pageData["ngold"].toInt(), price,
                              DataManager::getItemByID(itemID)->item_name));
    item->setData(itemID);
    item->setVisible(true);
    costLabel->setText(text("buyone_cost", price));
    pointsLabel->setText(text("buyone_points", pageData["card_point"].toInt()));
}

void BuyCanvas::onExchange() {
    // The button can be tapped before the first data arrives.
    if (pageData.isNone())
        return;
    // Having exactly the price is enough: 100 points pay for a price of 100.
    if (pageData["card_point"].toInt() < pageData["change_point"].toInt())
        CustomAlert::show(text("activity_jifenbuzu"));
    else
        bubble("ChangeBuyone");
}

}  // namespace game::buyone
