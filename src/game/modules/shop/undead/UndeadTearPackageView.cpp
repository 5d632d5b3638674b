/*
 * Switches between the overview, the screen for one pack and the screen for ten packs, with
 * setMode() as the one place that changes which of them is visible. A tapped pack is first handed
 * to its screen, then the request is raised. The screen for one pack opens when its cards arrive,
 * while the one for ten packs opens when the request is sent and fills the wait with its
 * animation.
 */
#include "game/modules/shop/undead/UndeadTearPackageView.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/shop/undead/items/UndeadPackItemRenderer.h"

namespace game::shop {

void UndeadTearPackageView::initialize() {
    Atlases::loadForWindow(this, PICTURE_ATLAS);
    Atlases::loadForWindow(this, LIGHT_ATLAS);
    overview = add(make<Container>(), 35, 4);
    overview->add(picture("shop/background", PICTURE_ATLAS), -22, -12, 934, 471);
    addExchange();
    addDescription();
    addPacks();
    addCardScreens();
    // This needs the list and both card screens, so it must follow the calls that create them.
    setMode(Mode::Overview);
    // This first call may run before any server data exists, which is why commitData() checks for
    // None.
    commitData();
    model()->on("returnTearPackageCardData", this, &UndeadTearPackageView::onCards);
    model()->on("TearTenFailed", this, &UndeadTearPackageView::onTenFailed);
    model()->on("SetBuyButtonEnable", this, [this] { tearPackageOutputCanvas->setBuyButtonEnable(true); });
    model()->on("SetBuyTenButtonEnable", this, [this] { tearTenPackagesCanvas->setBuyButtonEnable(true); });
    // A page that returns to the stage starts with the packs again, and the cards shown before are
    // gone.
    on("removedFromStage", this, [this] { setMode(Mode::Overview); });
}

void UndeadTearPackageView::addExchange() {
    overview->add(panel(Panel::PANEL_THREE), 0, 0, 300, 180);
    rewardCard = overview->add(make<TapCardItemRenderer>(), 18, 18);
    rewardCard->on(ControlsEvent::TAP, this, [this] { CardTip::show(rewardCard->data()); });
    neededFragments = overview->add(paragraph({.size = 20, .align = Align::Centre}), 134, 18, 150);
    overview->add(button("red48", text("tearUndead_duihuan")), 149, 78, 120, 52)
        ->onTap(this, &UndeadTearPackageView::onExchange);
    ownedFragments =
        overview->add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}), 134, 136, 150);
}

void UndeadTearPackageView::addDescription() {
    overview->add(panel(Panel::PANEL_THREE), 310, 0, 580, 180);
    activityPeriodLabel =
        overview->add(paragraph({.size = 22, .colour = Ink::ACCENT}, text("activity_time")), 332, 14, 536);
    description = overview->add(paragraph({.size = 22}), 332, 54, 536);
    overview->add(paragraph({.size = 18, .colour = Ink::ACCENT}, text("tearUndead_jieshuDesc")), 332, 140,
                  536);
}

void UndeadTearPackageView::addPacks() {
    packList =
        overview->add(make<List>(cells<UndeadPackItemRenderer>(), TiledRows{.gap = 10}), 0, 188, 890, 262);
    packList->setSelectable(false);
    packList->setDataProvider(model()->allPackageItemCollection);
    packList->on("TearOnePackage", this, [this](Event& event) {
        // The screen needs its pack before cards arrive, since its buttons, title and torn pack
        // all read it. Filling it here also marks the purchase as one from the list.
        tearPackageOutputCanvas->fillPackageData(event.target<ListCell>()->data<TearPackageData>());
        dispatch("tearPackageRequest", event.data);
    });
    packList->on("TearTenPackage", this, [this](Event& event) {
        // This must come before the dispatch, because the controller starts the animation while it
        // handles that event, and the animation needs the pack's id.
        tearTenPackagesCanvas->fillPackageData(event.target<ListCell>()->data<TearPackageData>());
        dispatch("TearTenPackageRequest", event.data);
    });
}

void UndeadTearPackageView::addCardScreens() {
    tearPackageOutputCanvas = add(make<TearUndeadPackageOutputCanvas>(), 20, -120);
    // The screen shows the dealer's own collection, so cards appear in it as they are dealt.
    tearTenPackagesCanvas =
        add(make<TearUndeadTenPackagesCanvas>(model()->tenPackDealer->dealtCards), 20, -120);
    // A repeated purchase needs no fillPackageData(), because the screen still holds its pack.
    on("TearOnePackageAgain", this, [this](Event& event) { dispatch("tearPackageRequest", event.data); });
    on("TearTenPackageAgain", this, [this](Event& event) { dispatch("TearTenPackageRequest", event.data); });
    on(UndeadCanvas::BACK, this, [this] {
        // The overview is made visible first, so that isBusy() already returns false when
        // "pageFree" is raised.
        setMode(Mode::Overview);
        bubble("pageFree");
    });
}

void UndeadTearPackageView::commitSelectedData() {
    activityPeriodLabel->setText(text("activity_time") + coloured("#96ff00", selectedData()->time_str));
}

void UndeadTearPackageView::commitData() {
    neededFragments->setText(text("tearUndead_busisuipian", data()["cvalue"].toText()));
    ownedFragments->setText(text("tearUndead_yiyou", data()["cur_num"].toText()));
    description->setText(text("tearUndead_desc", data()["give"].toText()));
    rewardCard->setVisible(!data().isNone());
    if (!data().isNone())
        rewardCard->setData(DataManager::getCardByID(data()["ccid"].toInt()));
}

// Every switch also removes the cards of one pack and any running tear effect, even if the mode
// stays the same. New cards must therefore be shown after this call. The dealt cards survive only
// in Mode::Ten, where onTenFailed() may need them again.
void UndeadTearPackageView::setMode(Mode mode) {
    overview->setVisible(mode == Mode::Overview);
    tearPackageOutputCanvas->setVisible(mode == Mode::One);
    tearTenPackagesCanvas->setVisible(mode == Mode::Ten);
    tearPackageOutputCanvas->hideCards();
    tearTenPackagesCanvas->resetEffect();
    packList->scrollToStart();
    if (mode != Mode::Ten)
        model()->tenPackDealer->clear();
}

// Busy means that a card screen covers the page. Off the stage the page is never busy.
bool UndeadTearPackageView::isBusy() const {
    return isOnStage() && !overview->isVisible();
}

void UndeadTearPackageView::onExchange() {
    if (data().isNone())
        return;
    // An equal count is enough: with 150 needed, 150 raises the request and 149 shows the alert.
    if (data()["cur_num"].toInt() >= data()["cvalue"].toInt())
        dispatch("undeadExchangesRequest");
    else
        CustomAlert::show(text("tearUndead_suipianbuzu"));
}

void UndeadTearPackageView::onCards(Event& event) {
    // Cards that arrive after the page has left the stage are not shown, and the mode stays as it
    // is.
    if (!isOnStage())
        return;
    setMode(Mode::One);
    tearPackageOutputCanvas->showTearEffect(event.data.records<CardData>());
}

void UndeadTearPackageView::onTearTenPackageReturn() {
    setMode(Mode::Ten);
    // The button comes back when nearly all cards have been dealt, or in onTenFailed().
    tearTenPackagesCanvas->setBuyButtonEnable(false);
    tearTenPackagesCanvas->showPackageEffect();
}

// Shows the previous cards again, or the packs if there are no previous cards.
void UndeadTearPackageView::onTenFailed() {
    // After a failed repeat the earlier cards are still in the collection, so the mode stays Ten.
    // After a failed first purchase the collection is empty and the packs return.
    setMode(model()->tenPackDealer->dealtCards->isEmpty() ? Mode::Overview : Mode::Ten);
    tearTenPackagesCanvas->setBuyButtonEnable(true);
    bubble("pageFree");
}

}  // namespace game::shop
