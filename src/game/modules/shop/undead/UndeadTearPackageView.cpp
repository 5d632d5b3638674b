#include "game/modules/shop/undead/UndeadTearPackageView.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/shop/undead/UndeadTearPackageModel.h"
#include "game/modules/shop/undead/items/UndeadPackItemRenderer.h"

namespace game::shop {

void UndeadTearPackageView::initialize() {
    Atlases::keepFor(this, PICTURES);
    Atlases::keepFor(this, LIGHTS);
    setSize(960, 475);
    overview = add(make<Container>(), 35, -22);
    overview->add(picture("shop/background", PICTURES), -22, -29, 934, 540);
    addExchange();
    addDescription();
    addPacks();
    addReveals();
    show(Showing::Overview);
    setData();
    model()->on("openTearPackageResult", this, &UndeadTearPackageView::setData);
    model()->on("returnTearPackageCardData", this, &UndeadTearPackageView::onCards);
    model()->on("TearTenFailed", this, &UndeadTearPackageView::onTenFailed);
    model()->on("SetBuyButtonEnable", this, [this] { tearPackageOutputCanvas->setBuyButtonEnable(true); });
    model()->on("SetBuyTenButtonEnable", this, [this] { tearTenPackagesCanvas->setBuyButtonEnable(true); });
    on("removedFromStage", this, [this] { show(Showing::Overview); });
}

void UndeadTearPackageView::addExchange() {
    overview->add(panel(Panel::PANEL_THREE), 0, 0, 300, 195);
    prize = overview->add(make<TapCardItemRenderer>(), 18, 26);
    prize->on(ControlsEvent::TAP, this, [this] { CardTip::show(prize->data()); });
    needed = overview->add(paragraph({.size = 20, .align = Align::Centre}), 134, 24, 150);
    overview->add(button("red48", text("tearUndead_duihuan")), 149, 88, 120, 52)
        ->onTap(this, &UndeadTearPackageView::onExchange);
    held = overview->add(label({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}), 134, 146, 150);
}

void UndeadTearPackageView::addDescription() {
    overview->add(panel(Panel::PANEL_THREE), 310, 0, 580, 195);
    time = overview->add(paragraph({.size = 22, .colour = Ink::ACCENT}), 332, 20, 536);
    description = overview->add(paragraph({.size = 22}), 332, 62, 536);
    overview->add(paragraph({.size = 18, .colour = Ink::ACCENT}, text("tearUndead_jieshuDesc")), 332, 150,
                  536);
    setSelectedData(text("tearUndead_always"));
}

void UndeadTearPackageView::addPacks() {
    packList =
        overview->add(make<List>(cells<UndeadPackItemRenderer>(), TiledRows{.gap = 10}), 0, 205, 890, 290);
    packList->setSelectable(false);
    packList->setDataProvider(packs().allPackageItemCollection);
    packList->on("TearOnePackage", this, [this](Event& event) {
        tearPackageOutputCanvas->fillPackageData(event.target<ListCell>()->data<TearPackageData>());
        dispatch("tearPackageRequest", event.data);
    });
    packList->on("TearTenPackage", this, [this](Event& event) {
        tearTenPackagesCanvas->fillPackageData(event.target<ListCell>()->data<TearPackageData>());
        dispatch("TearTenPackageRequest", event.data);
    });
}

void UndeadTearPackageView::addReveals() {
    tearPackageOutputCanvas = add(make<TearUndeadPackageOutputCanvas>(), 20, -90);
    tearTenPackagesCanvas = add(make<TearUndeadTenPackagesCanvas>(packs().tenPacks->dealt), 20, -90);
    on("TearOnePackageAgain", this, [this](Event& event) { dispatch("tearPackageRequest", event.data); });
    on("TearTenPackageAgain", this, [this](Event& event) { dispatch("TearTenPackageRequest", event.data); });
    on(UndeadCanvas::BACK, this, [this] { show(Showing::Overview); });
}

void UndeadTearPackageView::setSelectedData(std::string_view period) {
    time->setText(text("activity_time") + coloured("#96ff00", period));
}

void UndeadTearPackageView::setData() {
    const Value& event = packs().extListVO;
    needed->setText(text("tearUndead_busisuipian", event["cvalue"].toText()));
    held->setText(text("tearUndead_yiyou", event["cur_num"].toText()));
    description->setText(text("tearUndead_desc", event["give"].toText()));
    prize->setVisible(!event.isNone());
    if (!event.isNone())
        prize->setData(DataManager::getCardByID(event["ccid"].toInt()));
}

void UndeadTearPackageView::show(Showing what) {
    overview->setVisible(what == Showing::Overview);
    tearPackageOutputCanvas->setVisible(what == Showing::One);
    tearTenPackagesCanvas->setVisible(what == Showing::Ten);
    tearPackageOutputCanvas->hideCards();
    tearTenPackagesCanvas->resetEffect();
    packList->scrollToStart();
    if (what != Showing::Ten)
        packs().tenPacks->clear();
}

void UndeadTearPackageView::onExchange() {
    const Value& event = packs().extListVO;
    if (event.isNone())
        return;
    if (event["cur_num"].toInt() >= event["cvalue"].toInt())
        dispatch("undeadExchangesRequest");
    else
        CustomAlert::show(text("tearUndead_suipianbuzu"));
}

void UndeadTearPackageView::onCards(Event& event) {
    if (!isOnStage())
        return;
    show(Showing::One);
    tearPackageOutputCanvas->showTearEffect(event.data.records<CardData>());
}

void UndeadTearPackageView::onTearTenPackageReturn() {
    show(Showing::Ten);
    tearTenPackagesCanvas->setBuyButtonEnable(false);
    tearTenPackagesCanvas->showPackageEffect();
}

// Back to the cards of the last draw, if there was one.
void UndeadTearPackageView::onTenFailed() {
    show(packs().tenPacks->dealt->isEmpty() ? Showing::Overview : Showing::Ten);
    tearTenPackagesCanvas->setBuyButtonEnable(true);
}

UndeadTearPackageModel& UndeadTearPackageView::packs() const {
    return *model<UndeadTearPackageModel>();
}

}  // namespace game::shop
