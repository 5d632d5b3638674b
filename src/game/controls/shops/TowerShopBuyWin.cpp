/*
 * Lets the player choose a quantity and confirm the purchase, with a second question for expensive
 * ones. The chooser holds the quantity, and purchaseData combines it with the article each time it
 * is needed, so the displayed total and the purchase that is sent agree. A total below HIGH_PRICE
 * goes straight to confirmPurchase; a higher one first opens TowerReadyBuy, whose "ReadyBuy" leads
 * to the same method. The result is the event "ConfirmOperate", and its receiver has to send the
 * purchase.
 */
#include "game/controls/shops/TowerShopBuyWin.h"

#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/controls/IconText.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

namespace {

/// From this price on, the player has to confirm the purchase twice.
constexpr int HIGH_PRICE = 5000;

void showCurrency(Image& icon, std::string_view currency) {
    // Only the texture of the new icon is used. The image itself stays where it is, so one dialog
    // can serve different currencies.
    icon.setTexture(Ref<Texture>(currencyIcon(currency)->texture()));
    icon.adoptTextureSize();
}

// Returns the whole price, followed by the name of the currency if there is no picture for it.
std::string totalPriceText(const Value& purchase, const std::string& currency) {
    return " " + std::to_string(totalPrice(purchase)) + (currencyOf(currency) ? "" : " " + currency);
}

}  // namespace

// This needs 64 bits: the server sends the price of one piece, and the product may be too large for an int.
std::int64_t totalPrice(const Value& purchase) {
    // The first factor is widened before the multiplication; widening the finished product would
    // be too late. For example, 100 pieces at 30,000,000 cost 3,000,000,000, which is more than a
    // 32-bit int can hold.
    return std::int64_t{purchase["num"].toInt()} * purchase["need_money"].toInt();
}

// Choosing the quantity ---------------------------------------------------------------------------------

TowerShopBuyWin::TowerShopBuyWin() {
    setIsHasCloseButton(false);
}

void TowerShopBuyWin::initialize() {
    Popup::initialize();
    setSize(408, 312);
    add(label(24, 0xFFFFFF, text("shop_num")), 40, 38);
    chooser = add(make<QuantityChooser>(0, MAX_QUANTITY), 44, 85);
    chooser->on("change", this, &TowerShopBuyWin::showTotal);
    chooser->setTapHandlers({{this, &TowerShopBuyWin::onTapSubNum},
                             {this, &TowerShopBuyWin::onTapAddNum},
                             {this, &TowerShopBuyWin::onTapMaxNum}});
    const auto caption = add(label(24, 0xFFFFFF, text("shop_total")), 60, 160);
    // The caption has to be measured now, because its width decides where the currency icon and
    // the total are placed.
    caption->validate();
    imgCurrency = add(make<Image>(), 64 + caption->width(), 158);
    lblTotal = add(label(24, 0xFFFFFF), imgCurrency->x() + 40, 160);
    add(button("red48", text("role_close")), 60, 215, 120, 60)->onTap(this, &TowerShopBuyWin::onTapClose);
    add(button("blue48", text("tower_operate")), 228, 215, 120, 60)
        ->onTap(this, &TowerShopBuyWin::onTapOperate);

    confirmPopup = make<TowerReadyBuy>();
    confirmPopup->on("ReadyBuy", this, &TowerShopBuyWin::confirmPurchase);
}

void TowerShopBuyWin::draw() {
    Popup::draw();
    if (isInvalid(Flag::Data))
        commitData();
}

void TowerShopBuyWin::commitData() {
    // New data starts again with one piece, so the quantity chosen for an earlier article is not
    // carried over.
    setNumber(1);
    showCurrency(*imgCurrency, currency);
    // The total leaves 40 pixels for the icon. If there is no picture, it moves left into that
    // space.
    lblTotal->setX(imgCurrency->x() + (imgCurrency->texture() ? 40 : 0));
    showTotal();
}

void TowerShopBuyWin::showTotal() {
    lblTotal->setText(totalPriceText(purchaseData(), currency));
}

Value TowerShopBuyWin::purchaseData() const {
    return {{"item_id", data_["item_id"]},
            {"shop_type", data_["shop_type"]},
            {"need_money", data_["need_money"]},
            {"num", chooser->quantity()}};
}

void TowerShopBuyWin::onTapOperate() {
    // Ten pieces at 499 cost 4990 and are confirmed at once. At 500 each they cost 5000, and the
    // second dialog opens.
    if (totalPrice(purchaseData()) < HIGH_PRICE) {
        confirmPurchase();
        return;
    }
    // The second dialog draws its total from its own data and currency, so it needs both for each
    // purchase. It is created once and used again.
    confirmPopup->setData(purchaseData());
    confirmPopup->setCurrency(currency);
    CustomPopUpManager::show(confirmPopup.get(), this);
}

void TowerShopBuyWin::confirmPurchase() {
    // The purchase is put together again from the chooser, not taken from the second dialog. Both
    // ways of confirming end here, so the dialog is also removed when it was never opened.
    dispatch("ConfirmOperate", purchaseData());
    confirmPopup->removeFromParent();
}

// Confirming a high price -------------------------------------------------------------------------------

TowerReadyBuy::TowerReadyBuy() {
    setIsHasCloseButton(false);
}

void TowerReadyBuy::initialize() {
    Popup::initialize();
    setSize(408, 312);
    add(paragraph({.align = Align::Centre}, text("shop_confirm")), 40, 70, 328);
    imgCurrency = add(make<Image>(), 150, 138);
    lblTotal = add(label(24, 0xFFFFFF), 190, 140);
    add(button("red48", "关闭"), 40, 215, 140, 60)->onTap(this, &TowerReadyBuy::onTapClose);
    // This button only reports the answer. TowerShopBuyWin::confirmPurchase removes the dialog.
    add(button("blue48", "确定购买"), 228, 215, 140, 60)->onTap(this, [this] { dispatch("ReadyBuy"); });
}

void TowerReadyBuy::draw() {
    Popup::draw();
    // There is no check of the data flag here, so every redraw brings both the icon and the total
    // up to date.
    showCurrency(*imgCurrency, currency);
    lblTotal->setText(totalPriceText(data_, currency));
}

}  // namespace game
