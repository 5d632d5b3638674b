/*
 * Shows the slot machine and leads a pull through its steps. pull() locks the controls and raises
 * "ClickExchange", which the controller turns into the request "changeCard". The model answers
 * with "ChangeCardReturn", which starts the reel, or with "ResetButtonEnable", which releases the
 * controls. When the reel stops, the won card is shown, and closing it allows the next pull.
 * `isPulling` is the lock that these steps share.
 */
#include "game/modules/shop/creditsExchange/CreditsExchangeView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/shops/Prices.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/shop/creditsExchange/parts/SlotMachine.h"
#include "game/modules/shop/parts/BottomBar.h"
#include "game/modules/shop/parts/CardLight.h"

namespace game::shop {

CreditsExchangeView::CreditsExchangeView() = default;
CreditsExchangeView::~CreditsExchangeView() = default;

void CreditsExchangeView::initialize() {
    Atlases::loadForWindow(this, PICTURE_ATLAS);
    Atlases::loadForWindow(this, LIGHT_ATLAS);
    addScenery();
    mainSlotCanvas = add(make<MainSlotCanvas>(), 278, 30);
    btnStart = add(button("red48"), 345, 477, 230, 70)->onTap(this, &CreditsExchangeView::pull);
    btnStart->setIcon(texture("choujiang", "wordart"));
    btnStart->setName("pull");
    addTexts();

    // The machine itself can start a pull too, and takes the same way as the button.
    mainSlotCanvas->on("StartExchange", this, &CreditsExchangeView::pull);
    mainSlotCanvas->on("EndSolt", this, &CreditsExchangeView::onReelStopped);
    model()->on("OpenChangeReturn", this, &CreditsExchangeView::showPoints);
    model()->on("ChangeCardReturn", this, &CreditsExchangeView::onWon);
    model()->on("ResetButtonEnable", this, [this] { setPulling(false); });
    // Leaving the page ends the pull on the screen. Without this, the controls would still be
    // locked when the player returns, since a stopped reel and a closed card are what normally
    // release them.
    on("removedFromStage", this, [this] {
        mainSlotCanvas->resetSlotEffect();
        setPulling(false);
    });
}

void CreditsExchangeView::addScenery() {
    const auto nightSky = add(make<Container>(), -7, 14);
    // The clip is the edge of the background picture. It cuts off the parts of the glow and the
    // figures that reach beyond it.
    nightSky->setClip(nightSky->add(picture("shop/background", PICTURE_ATLAS))->bounds());
    nightSky->add(light("glow", {900, 760}, 0xFFB060, 0.55), 467, 250);
    nightSky->add(picture("shop/jiyou1", PICTURE_ATLAS), 70, 278);
    nightSky->add(picture("shop/jiyou2", PICTURE_ATLAS), 690, 288);
    add(createBottomBar(100), -11, 461);
}

void CreditsExchangeView::addTexts() {
    add(panel(Panel::PANEL_EIGHTTEEN), 14, 40, 230, 110);
    add(label(22, Ink::PLAIN, text("shop_jiajifen")), 34, 50);
    add(panel(Panel::PANEL_EIGHTTEEN), 700, 40, 210, 44);
    points = add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}), 700, 48, 210);
    cost = add(label(24, Ink::PLAIN), 595, 495);
    // Fills the labels with what the model holds now, as the event with new values may come later
    // or may already have passed.
    showPoints();
}

void CreditsExchangeView::showPoints() {
    const double discount = model()->discount;
    points->setText(text("shop_nindejifen") + "：" + std::to_string(model()->curPoint));
    cost->setText(std::to_string(model()->reduce) + text("shop_jiaqian") +
                  (discount == 1
                       ? ""
                       : "  (" + shortestDecimal(decimalProduct(discount, 10)) + text("shop_zhe") + ")"));
}

void CreditsExchangeView::setPulling(bool pulling) {
    isPulling = pulling;
    btnStart->setEnabled(!pulling);
    mainSlotCanvas->setPulled(pulling);
}

// If the cards and the price are not known, requests them instead. Some servers only send the price.
void CreditsExchangeView::pull() {
    // Disabling the button is not enough, because "StartExchange" calls this method as well.
    if (isPulling)
        return;
    // Both must be missing. With an empty list but a price of 80, the pull goes on.
    if (model()->allSlotCardCollection->isEmpty() && model()->reduce == 0)
        return model()->request("openChange");
    // The lock comes before the event, so that onWon() finds it set however soon the reply
    // arrives.
    setPulling(true);
    dispatch("ClickExchange");
}

// If the player has left the page before the reply, the reel does not spin. The won card is already in his
// collection.
void CreditsExchangeView::onWon(Event& event) {
    // The points are updated even if the reel does not spin, because the model has already taken
    // off the price.
    showPoints();
    if (isPulling)
        mainSlotCanvas->fillCardData(model()->allSlotCardCollection->items(),
                                     DataManager::getCardByID(event.data.toInt()));
}

void CreditsExchangeView::onReelStopped() {
    // This loads the list again but leaves `changeCardID` alone, so the next line still finds the
    // won card.
    model()->setSlotCardEnable();
    CardTip::show(DataManager::getCardByID(model()->changeCardID));
    // The listener is meant for one closing only, so that listeners do not pile up with repeated
    // pulls.
    CardTip::popUpContentManager()->once("close", this, [this] { setPulling(false); });
}

}  // namespace game::shop
