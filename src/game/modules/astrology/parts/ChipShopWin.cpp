/*
 * Turns the general shop window into the chip shop by supplying its own rows and quantity pop-up,
 * hiding parts of the base window and adding one counter for each entry of CHIP_KINDS. A row
 * bubbles the chosen article, the pop-up reports the cid with the quantity, and the window bubbles
 * the purchase request. Articles and counts come from AstrologyModel, which the window holds only
 * weakly.
 */
#include "game/modules/astrology/parts/ChipShopWin.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "game/controls/AmountText.h"
#include "game/modules/astrology/AstrologyModel.h"
#include "game/modules/astrology/items/AstrologyCells.h"

namespace game::astrology {

namespace {

constexpr double CHIP_SCALE = 0.8;

// Gives null for a type that is not in CHIP_KINDS, and the callers pass that null on to
// setTexture().
Ref<Texture> chipTexture(std::string_view type) {
    const auto kind = std::ranges::find(CHIP_KINDS, type, &ChipKind::type);
    return kind == CHIP_KINDS.end() ? nullptr : texture(kind->picture, "divination");
}

}  // namespace

void AstrologyShopItemRenderer::initialize() {
    ShopItemRenderer::initialize();
    lblGoodsPrice->setVisible(false);
    add(label(20, 0xFFFFFF, text("tower_cost") + "："), 124, 58);
    chipIcon = add(make<Image>(), 182, 58);
    chipIcon->setName("chip");
    priceLabel = add(label(20, 0xFFFFFF), 216, 58, 72);
}

void AstrologyShopItemRenderer::commitData() {
    ShopItemRenderer::commitData();
    const auto row = data<AstrologyItemData>();
    if (!row)
        return;
    chipIcon->setTexture(chipTexture(row->type));
    chipIcon->setScale(CHIP_SCALE);
    priceLabel->setText(priceAmountText(row->need_money));
    // An empty discount counts as 1. Other texts are converted to a number, so "0.8" gives 0.8.
    showDiscount(row->discount.empty() ? 1 : Value(row->discount).toReal());
}

void AstrologyShopItemRenderer::confirmBuyItemHandler(Event&) {
    const auto row = data<AstrologyItemData>();
    if (!row)
        return;
    Value article = purchaseData();
    // An article is either a card or a piece of equipment. Without cardItemData, equipItemData
    // must be set, because it is read without a check.
    article.set("cid", row->cardItemData ? row->cardItemData->id : row->equipItemData->item_id);
    article.set("type", row->type);
    bubble("confirmBuyItem", article);
}

void AstrologyShopBuyWin::commitData() {
    TowerShopBuyWin::commitData();
    imgCurrency->setTexture(chipTexture(data()["type"].toText()));
    // Must follow setTexture(), because the size is taken from the new picture.
    imgCurrency->adoptTextureSize();
}

void AstrologyShopBuyWin::onTapOperate() {
    dispatch("ConfirmOperate", {{"cid", data()["cid"]}, {"num", chooser->quantity()}});
}

ChipShopWin::ChipShopWin(AstrologyModel* model) : astrologyModel(model) {
}

ChipShopWin::~ChipShopWin() = default;

void ChipShopWin::initialize() {
    // Assigned before the base class initializes, so whatever the base does with the pop-up
    // already meets this type.
    buyWinState_ = make<AstrologyShopBuyWin>();
    TowerShopWin::initialize();
    setSize(900, 540);
    setBackground(nullptr);
    setAllVisible(false, border(), closeButton(), lblBalanceTitle, lblPaymentHint, clTowerGold_);
    // The index ties three lists together: counter, CHIP_KINDS and chipCounts must keep the same
    // order. The counters stand 114 apart, at x = 566, 680 and so on.
    for (std::size_t kind = 0; kind < CHIP_KINDS.size(); ++kind) {
        chipCounters.push_back(
            add(make<ChipCounter>(CHIP_KINDS[kind], CHIP_SCALE), 566 + 114.0 * double(kind), 491));
        chipCounters.back()->setCount(astrologyModel->chipCounts[kind]);
    }
}

CellFactory ChipShopWin::itemRendererFactory() {
    return cells<AstrologyShopItemRenderer>();
}

void ChipShopWin::onfinashCreateList() {
    shopItemList_->setDataProvider(astrologyModel->allShopItemCollection);
    for (std::size_t kind = 0; kind < chipCounters.size(); ++kind)
        chipCounters[kind]->setCountBlinking(astrologyModel->chipCounts[kind]);
}

void ChipShopWin::onBuyBtnClickHandle(Event& event) {
    bubble("buyStoreSkillRequest", event.data);
}

}  // namespace game::astrology
