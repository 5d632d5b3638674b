/*
 * Builds what both card screens share: a clipped scene, the balance, the price and the three
 * buttons. The subclasses supply the cards, the price text and the request, and their initialize()
 * has to run this one first.
 */
#include "game/modules/shop/tearPackage/parts/PackCanvas.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/modules/shop/tearPackage/TearPackageModel.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::shop {

int packPictureNumber(int rowID) {
    return rowID == PackRow::SILVER ? 2 : rowID == PackRow::TEN ? 3 : 5;
}

void PackCanvas::initialize() {
    setSize(920, 555);
    scene = add(make<Container>());
    scene->setClip(BACKDROP);
    balance = add(make<Balance>("gold"), 60, 493);
    price = add(iconText({.size = 22, .bold = true}));
    price->setName("priceOfAnother");
    btnAgain = add(button("blue48", "再抽一次"), 366, 482, 128, 58)->onTap(this, [this] {
        // The button is turned off before the request goes out, so a second tap cannot send
        // another one. It stays off until setBuyButtonEnable() or a subclass turns it on.
        setBuyButtonEnable(false);
        requestAnotherPack();
    });
    btnBack =
        add(button("blue48", text("shop_back")), 506, 482, 120, 58)->onTap(this, [this] { bubble(BACK); });
    btnShare = add(make<ShareButton>([this] { return cardsToShare(); }), 650, 474);
}

void PackCanvas::showPrice(const TearPackageData& row) {
    price->setText(packPriceText(row));
    // The width changes with the text, so the price is centred again each time.
    centreOn(price, {306, 511});
}

Value PackCanvas::nextPackRequest(int count) const {
    // A `type` of 0 counts as no pack.
    return pack->type ? openPackRequest(pack->type, pack->id, count)
                      : openPackRequest(CardSetCmd::SHOP_PACK_TYPE, PackRow::TEN, count);
}

}  // namespace game::shop
