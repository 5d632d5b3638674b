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
#include "game/modules/shop/tearPackage/TearPackageModel.h"
#include "game/modules/shop/tearPackage/items/TearPackageItemRenderer.h"
#include "game/modules/shop/tearPackage/parts/TearOnePackageCanvas.h"
#include "game/modules/shop/tearPackage/parts/TearTenPackagesCanvas.h"
#include "game/records/common/UserData.h"

namespace game::shop {

TearPackageView::TearPackageView() : sharing(make<ShareMicroBlog>()) {
    sharing->on("shareMicroBlogContent", this, [this](Event& event) {
        dispatch("shareMicroBlogContentRequest",
                 Value::object({{"stype", event.data["type"]}, {"content", event.data["content"]}}));
    });
}

TearPackageView::~TearPackageView() = default;

void TearPackageView::initialize() {
    Atlases::keepFor(this, PICTURES);
    Atlases::keepFor(this, LIGHTS);
    addBackdrop();
    addPacks();
    addReveals();
    addCentred(label({.size = 22, .colour = Ink::PLAIN, .bold = true}, text("shop_xunfangtips")), 26)
        ->setTouchable(false);
    panelResource = add(make<Container>(), 30, 488);
    addAmount("gold", 0);
    addAmount("silver", 220);
    topUp = add(pictureButton("pay/pay_chongzhi_skin", "pay/pay_chongzhi_down", {}, "modulesUI2"), 715, 479)
                ->onTap(this, [] { openTopUp(); });
    topUp->setName("topUp");
    decks =
        add(pictureButton("card-navition-up-skin"), 795, 468)->onTap(this, [] { openFeature("CardSet"); });
    decks->setScale(0.8);
    decks->setName("decks");
    show(Showing::Packs);
    listenToModel();
    on("removedFromStage", this, [this] { show(Showing::Packs); });
}

// The lower part of the panda is cut off, so that he seems to look over the edge of the bar.
void TearPackageView::addBackdrop() {
    const Rect& area = PackCanvas::BACKDROP;
    const auto backdrop = add(make<Container>());
    backdrop->add(picture("shop/background", PICTURES), area.x, area.y);
    backdrop->add(picture("shop/jiyou3", PICTURES), area.x, area.bottom() - 74);
    backdrop->setClip(area);
}

void TearPackageView::addPacks() {
    packLights = add(make<Lights>());
    packLights->setClip(PackCanvas::BACKDROP);
    for (const auto& [x, colour] : {std::pair(220, 0xC878FF), {460, 0xFF7A4A}, {700, 0xFFB83A}})
        packLights->add(light("glow", {520, 680}, static_cast<Colour>(colour), 0.6), x, 235);
    packList = add(make<List>(cells<TearPackageItemRenderer>(), Row{.gap = -30}), 85, 66, 750, 440);
    packList->setName("listPackage");
    packList->setSelectable(false);
    packList->setDataProvider(packs().allPackageItemCollection);
    packList->on("TearOnePackage", this, &TearPackageView::onTearOne);
    packList->on("TearTenPackage", this, &TearPackageView::onTearTen);
    packList->on("ShineComplete", this, [this] { packs().isNeedShine = false; });
}

void TearPackageView::addReveals() {
    tearOnePackageCanvas = add(make<TearOnePackageCanvas>());
    tearTenPackagesCanvas = add(make<TearTenPackagesCanvas>(packs().tenPacks->dealt));
    tearOnePackageCanvas->validate();
    tearTenPackagesCanvas->validate();
    for (const auto& [wish, request] : {std::pair("TearOnePackageAgain", "tearPackageRequest"),
                                        {"TearTenPackageAgain", "TearTenPackageRequest"},
                                        {"shareMicroBlog", "shareMicroBlogRequest"}})
        on(wish, this, [this, request = request](Event& event) { dispatch(request, event.data); });
    on(PackCanvas::BACK, this, [this] { show(Showing::Packs); });
}

// Shows an amount of the player's money. The text flashes green when the amount grows, and red when it falls.
void TearPackageView::addAmount(const char* field, double x) {
    static constexpr const char* DARK = "#2d0101";
    panelResource->add(parchment(), x, 0, 205, 46);
    centreOn(panelResource->add(currencyIcon(field)), {x + 28, 23});
    const auto amount = panelResource->add(make<StyleLabel>(), x + 54, 7);
    amount->setFormat(textFormat(24, 0x2D0101, true));
    amount->setName(std::string(field) + "Amount");
    amount->setOldData(amountOwned(field));
    amount->setText(StyleLabel::getSilver(amountOwned(field), text("wan")));
    DataManager::userData->on(field, amount.get(), [amount = amount.get(), field] {
        amount->fadeLabel(amountOwned(field), amountOwned(field) > amount->oldData().toInt(), DARK);
    });
}

void TearPackageView::listenToModel() {
    model()->on("openTearPackageResult", this, &TearPackageView::onRows);
    model()->on("returnTearPackageCardData", this, &TearPackageView::returnTearPackageCardData);
    model()->on("showTenWin", this, &TearPackageView::onTearTenPackageReturn);
    model()->on("showPrice", this, &TearPackageView::showEffect);
    model()->on("SetBuyButtonEnable", this, [this] {
        tearOnePackageCanvas->setBuyButtonEnable(true);
        tearTenPackagesCanvas->setBuyButtonEnable(true);
    });
    model()->on("SetBuyTenButtonEnable", this,
                [this] { tearTenPackagesCanvas->setBuyButtonEnable(!packs().isWaiting("tearPackage")); });
}

void TearPackageView::show(Showing what) {
    setAllVisible(what == Showing::Packs, packLights, packList, panelResource, topUp);
    decks->setVisible(what != Showing::Packs);
    tearOnePackageCanvas->setVisible(what == Showing::One);
    tearTenPackagesCanvas->setVisible(what == Showing::Ten);
    if (what != Showing::One)
        tearOnePackageCanvas->hideCards();
    if (what != Showing::Ten)
        packs().tenPacks->clear();
}

void TearPackageView::choosePack(int id) {
    chosenPack = id;
    if (tearOnePackageCanvas)
        tearOnePackageCanvas->fillPackageData(packs().row(id));
}

void TearPackageView::onTearOne(Event& event) {
    choosePack(event.data["p_id"].toInt());
    dispatch("tearPackageRequest", event.data);
}

void TearPackageView::onTearTen(Event& event) {
    tearTenPackagesCanvas->fillPackageData(packs().row(event.data["p_id"].toInt()));
    dispatch("TearTenPackageRequest", event.data);
}

// If the player has left the tab, nothing is shown. He owns the new cards in any case, and the tab begins
// with the packs again.
void TearPackageView::returnTearPackageCardData(Event& event) {
    if (!isOnStage())
        return;
    if (event.data.size() > TearOnePackageCanvas::FACES) {
        packs().tenPacks->store(event.data, 0);
        return onTearTenPackageReturn();
    }
    show(Showing::One);
    tearOnePackageCanvas->showTearEffect(event.data.records<NewCardData>());
}

void TearPackageView::onTearTenPackageReturn() {
    show(isOnStage() ? Showing::Ten : Showing::Packs);
    tearTenPackagesCanvas->setBuyButtonEnable(false);
    if (!packs().tenPacks->isStageReady())
        packs().tenPacks->onStageReady();
}

void TearPackageView::onRows(Event& event) {
    tearOnePackageCanvas->setSignCount(event.data[chosenPack == PackRow::SILVER ? 0 : 1].toInt());
    tearOnePackageCanvas->showPrice(*packs().row(chosenPack));
    tearTenPackagesCanvas->showPrice(*packs().row(PackRow::TEN));
    dispatch("hasFinishTearPack");
}

void TearPackageView::showEffect() {
    if (isOnStage())
        EffectManager::showEffect("evolution-", (GameConfig::gameWidth - 640) / 2.0,
                                  (GameConfig::gameHeight - 480) / 2.0, 10, "effect3");
}

void TearPackageView::onShareMicroBlog(int type) {
    const auto offer = packs().shareMicroBlogData;
    if (!offer)
        return;
    offer->type = type;
    sharing->setData(offer);
    CustomPopUpManager::show(sharing.get());
}

void TearPackageView::onCloseShareMicroBlog() {
    sharing->removeFromParent();
}

TearPackageModel& TearPackageView::packs() const {
    return *model<TearPackageModel>();
}

void TearPackageView::onDispose() {
    off("removedFromStage");
    sharing->dispose();
    View::onDispose();
}

}  // namespace game::shop
