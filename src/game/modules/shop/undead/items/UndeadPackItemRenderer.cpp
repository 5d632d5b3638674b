/*
 * Draws one pack with a row for each offer that has a price. commitData() rebuilds the rows
 * whenever the cell gets data, and a tap bubbles the finished request up to the page, which reads
 * the pack from the cell that raised it.
 */
#include "game/modules/shop/undead/items/UndeadPackItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardFace.h"
#include "game/modules/shop/parts/CardLight.h"

namespace game::shop {

void UndeadPackItemRenderer::initialize() {
    setSize(440, 262);
    add(panel(Panel::PANEL_SEVENTEEN), 0, 0, 440, 262);
    packPicture = add(make<Image>(), 10, 12);
    title = add(label({.size = 28, .colour = Ink::ACCENT, .bold = true}), 200, 14);
    contents = add(paragraph({.size = 18}), 200, 54, 220);
    offers = add(make<Container>(), 196, 126);
}

void UndeadPackItemRenderer::commitData() {
    const auto pack = data<TearPackageData>();
    if (!pack)
        return;
    setPicture(*packPicture, "shop/bigger-package" + std::to_string(pack->package_id), PICTURE_ATLAS);
    packPicture->setScale(0.74);
    title->setText(pack->package_name);
    contents->setText(text("tearUndead_holds", pack->firstOutput, pack->secondOutput, pack->thirdOutput));
    // The old rows must go first, because addOffer() places a new row by the number of rows
    // present.
    offers->disposeChildren();
    addOffer(pack->goldCoin, Payment::Gold, false);
    addOffer(pack->silverCoin, Payment::Silver, false);
    addOffer(pack->tearTenPrice, Payment::Gold, true);
}

void UndeadPackItemRenderer::addOffer(int price, Payment payment, bool isTen) {
    // A price of zero or less means that the pack isn't sold this way. The following offers then
    // move up.
    if (price <= 0)
        return;
    const std::string currency = payment == Payment::Gold ? "gold" : "silver";
    // Rows start at 0, 64 and 128. Without a silver price, the offer for ten packs takes 64.
    const auto row = offers->add(make<Container>(), 0, 64 * offers->count());
    centreOn(row->add(currencyIcon(currency)), {18, 27});
    row->add(label(22, 0xFFFFFF, std::to_string(price)), 38, 13, 72);
    const auto buy = row->add(button("red48", text(isTen ? "shop_shilian" : "shop_buy")), 114, 0, 116, 54);
    buy->setName((isTen ? "ten" : currency) + data()["package_id"].toText());
    buy->onTap(this, [this, payment, isTen] {
        // The pack is read at the time of the tap, so a pack blocked during a purchase raises
        // nothing.
        if (const auto pack = data<TearPackageData>(); pack && pack->enable)
            bubble(isTen ? "TearTenPackage" : "TearOnePackage", activityPackRequest(*pack, payment));
    });
}

}  // namespace game::shop
