/*
 * Shows the tab in one of three modes: the list of packs, the screen for one pack, or the screen
 * for many cards. Taps leave as requests for the controller; the model's events come back and
 * choose the mode. setMode() shows and hides the parts and also drops the cards of the screens
 * that are not shown. When the tab leaves the stage it returns to the list, so it never reopens on
 * old cards.
 */
#include "game/modules/shop/tearPackage/TearPackageView.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/controls/Doors.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/StyleLabel.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/ShareMicroBlog.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/EffectManager.h"
#include "game/manager/GameConfig.h"
#include "game/modules/shop/tearPackage/items/TearPackageItemRenderer.h"
#include "game/modules/shop/tearPackage/parts/TearOnePackageCanvas.h"
#include "game/modules/shop/tearPackage/parts/TearTenPackagesCanvas.h"
#include "game/records/common/UserData.h"

namespace game::shop {

// The popup is not added as a child here but shown through CustomPopUpManager, so onDispose() has
// to dispose of it separately.
TearPackageView::TearPackageView() : sharePopup(make<ShareMicroBlog>()) {
    sharePopup->on("shareMicroBlogContent", this, [this](Event& event) {
        dispatch("shareMicroBlogContentRequest",
                 {{"stype", event.data["type"]}, {"content", event.data["content"]}});
    });
}

TearPackageView::~TearPackageView() = default;

void TearPackageView::initialize() {
    Atlases::loadForWindow(this, PICTURE_ATLAS);
    Atlases::loadForWindow(this, LIGHT_ATLAS);
    addBackdrop();
    addPacks();
    addCardScreens();
    addCentred(label({.size = 22, .colour = Ink::PLAIN, .bold = true}, text("shop_xunfangtips")), 26)
        ->setTouchable(false);
    panelResource = add(make<Container>(), 30, 488);
    addAmount("gold", 0);
    addAmount("silver", 220);
    btnTopUp =
        add(pictureButton("pay/pay_chongzhi_skin", "pay/pay_chongzhi_down", {}, "modulesUI2"), 715, 479)
            ->onTap(this, [] { openTopUp(); });
    btnTopUp->setName("topUp");
    btnDecks =
        add(pictureButton("card-navition-up-skin"), 795, 468)->onTap(this, [] { openFeature("CardSet"); });
    btnDecks->setScale(0.8);
    btnDecks->setName("decks");
    // Touches both card screens and the buttons, so it has to follow their creation.
    setMode(Mode::Packs);
    listenToModel();
    on("removedFromStage", this, [this] { setMode(Mode::Packs); });
}

void TearPackageView::addBackdrop() {
    const Rect& area = PackCanvas::BACKDROP;
    add(picture("shop/background", PICTURE_ATLAS), area.x, area.y);
    add(picture("shop/jiyou3", PICTURE_ATLAS), area.x - 6, area.bottom() - 111);
}

void TearPackageView::addPacks() {
    packLights = add(make<Lights>());
    packLights->setClip(PackCanvas::BACKDROP);
    for (const auto& [x, colour] : {std::pair(220, 0xC878FF), {460, 0xFF7A4A}, {700, 0xFFB83A}})
        packLights->add(light("glow", {520, 680}, static_cast<Colour>(colour), 0.6), x, 235);
    listPackage_ = add(make<List>(cells<TearPackageItemRenderer>(), Row{.gap = -30}), 85, 66, 750, 440);
    listPackage_->setName("listPackage");
    listPackage_->setSelectable(false);
    listPackage_->setDataProvider(model()->allPackageItemCollection);
    listPackage_->on("TearOnePackage", this, &TearPackageView::onTearOne);
    listPackage_->on("TearTenPackage", this, &TearPackageView::onTearTen);
    // Rows read after this no longer get isShine, so a later reload does not light the packs up
    // again.
    listPackage_->on("ShineComplete", this, [this] { model()->isNeedShine = false; });
}

void TearPackageView::addCardScreens() {
    tearOnePackageCanvas = add(make<TearOnePackageCanvas>());
    tearTenPackagesCanvas = add(make<TearTenPackagesCanvas>(model()->tenPackDealer->dealtCards));
    tearOnePackageCanvas->validate();
    tearTenPackagesCanvas->validate();
    // Requests from the card screens skip onTearOne() and onTearTen(), so the chosen row stays as
    // it was. The lambda copies `request`, because the loop variable is gone when the event comes.
    for (const auto& [revealEvent, request] : {std::pair("TearOnePackageAgain", "tearPackageRequest"),
                                               {"TearTenPackageAgain", "TearTenPackageRequest"},
                                               {"shareMicroBlog", "shareMicroBlogRequest"}})
        on(revealEvent, this, [this, request = request](Event& event) { dispatch(request, event.data); });
    on(PackCanvas::BACK, this, [this] { setMode(Mode::Packs); });
}

// Shows an amount of the player's money. The text flashes green when the amount grows, and red when it falls.
void TearPackageView::addAmount(const char* field, double x) {
    static constexpr const char* DARK = "#2d0101";
    panelResource->add(parchment(), x, 0, 205, 46);
    centreOn(panelResource->add(currencyIcon(field)), {x + 28, 23});
    const auto amount = panelResource->add(make<StyleLabel>("normal"), x + 54, 7);
    amount->setFormat(textFormat(24, 0x2D0101, true));
    amount->setName(std::string(field) + "Amount");
    amount->setOldData(amountOwned(field));
    amount->setText(std::to_string(amountOwned(field)));
    // The lambda holds a plain pointer, so it does not keep the label alive.
    DataManager::userData->on(field, amount.get(), [amount = amount.get(), field] {
        amount->fadeLabel(amountOwned(field), amountOwned(field) > amount->oldData().toInt(), DARK);
    });
}

void TearPackageView::listenToModel() {
    model()->on("openTearPackageResult", this, &TearPackageView::onPacksLoaded);
    model()->on("returnTearPackageCardData", this, &TearPackageView::returnTearPackageCardData);
    model()->on("showTenWin", this, &TearPackageView::onTearTenPackageReturn);
    model()->on("showPrice", this, &TearPackageView::showEffect);
    model()->on("SetBuyButtonEnable", this, [this] {
        tearOnePackageCanvas->setBuyButtonEnable(true);
        tearTenPackagesCanvas->setBuyButtonEnable(true);
    });
    // The dealer can be nearly done while another opening waits for its answer; the button then
    // stays off.
    model()->on("SetBuyTenButtonEnable", this,
                [this] { tearTenPackagesCanvas->setBuyButtonEnable(!model()->isWaiting("tearPackage")); });
}

void TearPackageView::setMode(Mode mode) {
    setAllVisible(mode == Mode::Packs, packLights, listPackage_, panelResource, btnTopUp);
    btnDecks->setVisible(mode != Mode::Packs);
    tearOnePackageCanvas->setVisible(mode == Mode::One);
    tearTenPackagesCanvas->setVisible(mode == Mode::Ten);
    if (mode != Mode::One)
        tearOnePackageCanvas->hideCards();
    // Mode::Ten leaves the dealer alone, because its cards may have been stored just before the
    // switch.
    if (mode != Mode::Ten)
        model()->tenPackDealer->clear();
}

void TearPackageView::chooseRow(int id) {
    chosenRowId = id;
    // A row can be chosen before initialize() has made the canvas. The id is kept, and
    // onPacksLoaded() shows its price later.
    if (tearOnePackageCanvas)
        tearOnePackageCanvas->fillPackageData(model()->row(id));
}

void TearPackageView::onTearOne(Event& event) {
    chooseRow(event.data["p_id"].toInt());
    dispatch("tearPackageRequest", event.data);
}

void TearPackageView::onTearTen(Event& event) {
    tearTenPackagesCanvas->fillPackageData(model()->row(event.data["p_id"].toInt()));
    dispatch("TearTenPackageRequest", event.data);
}

// If the player has left the tab, nothing is shown. He owns the new cards in any case, and the tab begins
// with the packs again.
void TearPackageView::returnTearPackageCardData(Event& event) {
    if (!isOnStage())
        return;
    // More cards than the screen for one pack can hold take the way of ten packs, but without the
    // delay for a flash.
    if (event.data.size() > TearOnePackageCanvas::MAX_CARDS) {
        model()->tenPackDealer->storeCards(event.data, 0);
        return onTearTenPackageReturn();
    }
    setMode(Mode::One);
    tearOnePackageCanvas->showTearEffect(event.data.records<NewCardData>());
}

void TearPackageView::onTearTenPackageReturn() {
    // Off the stage this falls back to the packs, and setMode() then clears the cards that were
    // just stored in the dealer.
    setMode(isOnStage() ? Mode::Ten : Mode::Packs);
    tearTenPackagesCanvas->setBuyButtonEnable(false);
    // After openTen() the dealer already counts the screen as ready, and its cards wait for the
    // end of the flash. Another call could start the dealing at once and cut that delay short.
    if (!model()->tenPackDealer->isScreenReady())
        model()->tenPackDealer->onScreenReady();
}

void TearPackageView::onPacksLoaded(Event& event) {
    // The event carries two counts, silver then gold, so both gold rows use index 1.
    tearOnePackageCanvas->setSignCount(event.data[chosenRowId == PackRow::SILVER ? 0 : 1].toInt());
    // Loading has replaced the records in the list, so the prices are read again by id.
    tearOnePackageCanvas->showPrice(*model()->row(chosenRowId));
    tearTenPackagesCanvas->showPrice(*model()->row(PackRow::TEN));
    dispatch("hasFinishTearPack");
}

void TearPackageView::showEffect() {
    if (!isOnStage())
        return;
    // Centres an area of 640 by 480: with a game width of 960, x is 160.
    EffectManager::showEffect("evolution-", (GameConfig::gameWidth - 640) / 2.0,
                              (GameConfig::gameHeight - 480) / 2.0, 10, "effect3");
    // Relies on the model raising "showTenWin" before "showPrice", so that the mode is already
    // set.
    if (tearTenPackagesCanvas->isVisible())
        tearTenPackagesCanvas->spreadLight();
}

void TearPackageView::onShareMicroBlog(int type) {
    const auto shareData = model()->shareMicroBlogData;
    if (!shareData)
        return;
    shareData->type = type;
    sharePopup->setData(shareData);
    CustomPopUpManager::show(sharePopup.get());
}

void TearPackageView::onCloseShareMicroBlog() {
    // Taken off the screen but kept, so that the next share can use the same popup.
    sharePopup->removeFromParent();
}

void TearPackageView::onDispose() {
    // Disposal may take the view off the stage. Without this line, setMode() would then run on
    // parts that are being disposed of.
    off("removedFromStage");
    sharePopup->dispose();
    View::onDispose();
}

}  // namespace game::shop
