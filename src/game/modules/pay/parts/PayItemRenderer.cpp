/*
 * Draws one row of the pack list. initialize() creates the parts once, and commitData() fills them
 * from the current pack. What the row says about the month card also depends on the player's own
 * data, so the list must be updated when that data changes.
 */
#include "game/modules/pay/parts/PayItemRenderer.h"

#include <algorithm>

#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/modules/pay/PayModel.h"

namespace game::pay {

namespace {

constexpr int MAX_GOLD_PICTURE = 5;

// A pack with pay_value 300 and pay_give 30 shows both amounts with the coloured text between
// them. With pay_give 0, only the 300 is shown.
std::string amountText(const PayData& pack) {
    const std::string boughtGold = priceText(pack.pay_value, "G");
    if (pack.pay_give <= 0)
        return boughtGold;
    return boughtGold + coloured(0xFF6050, text("payReward_song")) + priceText(pack.pay_give, "G");
}

}  // namespace

void PayItemRenderer::initialize() {
    setSize(900, 106);
    add(picture("pay/row", "pay"));
    goldPicture = add(make<Image>(), 12, 8);
    cornerSign = add(make<Image>(), 2, 2);
    titlePicture = add(make<Image>(), 152, 10);
    amountLabel = add(iconText({.size = 26, .colour = Ink::PLAIN, .bold = true}), 254, 13);
    description = add(label(20, Ink::PLAIN), 158, 62);
    doubleNotice = add(picture("pay/pay_first_tips", "pay"), 440, 60);
    priceLabel =
        add(label({.size = 28, .colour = Ink::ACCENT, .bold = true, .align = Align::Right}), 600, 31, 130);
    // The pack is read at the moment of the tap, so the event carries the one that the row shows
    // then.
    btnBuy = add(button(CustomButton::RED48, text("pay_goumai")), 748, 22, 130)->onTap(this, [this] {
        bubble("BuyRedDiamond", data());
    });
    btnBuy->setName("buy");
}

void PayItemRenderer::commitData() {
    const auto pack = data<PayData>();
    if (!pack)
        return;
    const bool isCard = isMonthCard(*pack);
    // The month card has picture 1. An id above 5 gives picture 5, and other packs use their row
    // index, raised to at least 1. So id 8 gives 5, and id 3 in row 0 gives 1.
    const int pictureNumber = isCard                        ? 1
                              : pack->id > MAX_GOLD_PICTURE ? MAX_GOLD_PICTURE
                                                            : std::clamp(index(), 1, MAX_GOLD_PICTURE);
    goldPicture->setTexture(texture("pay/pay_red_diamond_img" + std::to_string(pictureNumber), "pay"));
    cornerSign->setTexture(texture(isCard ? "pay/pay_tuijian" : "pay/pay_first_double", "pay"));
    titlePicture->setTexture(isCard ? texture("yueka", "wordart") : texture("pay/pay", "pay"));
    titlePicture->setScale(isCard ? 0.8 : 1);
    // PayModel sets pay_first from isFirstPay(), so 0 means that the player has not paid yet.
    setAllVisible(pack->pay_first == 0, cornerSign, doubleNotice);
    amountLabel->setText(amountText(*pack));
    description->setText(isCard && monthCardDays() > 0 ? std::to_string(monthCardDays()) + text("pay_canbuy")
                                                       : pack->pay_desc);
    priceLabel->setText(text("pay_price", pack->pay_price));
    // Only the month card can be disabled here.
    btnBuy->setEnabled(!isCard || canBuyMonthCard());
}

}  // namespace game::pay
