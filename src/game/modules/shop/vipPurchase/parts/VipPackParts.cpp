/*
 * Draws a VIP pack in two places, the row in the list and the confirmation window, which share the
 * item cell and the text about the buyers. The row only reports a tap together with its pack. The
 * window keeps the pack that it was given, redraws itself when that pack changes, and sends out
 * nothing but the pack's id.
 */
#include "game/modules/shop/vipPurchase/parts/VipPackParts.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardFace.h"
#include "game/controls/items/ItemTip.h"
#include "game/manager/DataManager.h"
#include "game/records/role/RoleItemData.h"

namespace game::shop {

namespace {

constexpr const char* ATLAS = "modulesUI2";

/// Returns a text that tells which players can buy the pack.
std::string buyersText(const VipLimitShopVO& pack) {
    // Level 3 puts the number 3 into the text twice; level 0 selects the text for a pack that
    // everybody can buy.
    return pack.vip > 0 ? text("vipPurchase_vipBoxTxt", pack.vip, pack.vip)
                        : text("vipPurchase_boxForEverybody");
}

}  // namespace

VipItemCell::VipItemCell() : RoleItemItemRenderer(false) {
    on("change", this, &VipItemCell::onSelected);
}

void VipItemCell::showItem(int id) {
    itemID = id;
    // The cell gets its own record, filled from the one in DataManager, so the two are not shared.
    const auto item = make<RoleItemData>();
    item->copy(DataManager::getItemByID(id).get());
    setData(item);
}

void VipItemCell::onSelected() {
    // Deselecting the cell below can raise "change" again. This check ends that second call before
    // it opens another tip.
    if (!isSelected())
        return;
    // The selection serves only as a tap. If the cell stayed selected, the next tap would not
    // select it anew.
    setSelected(false);
    ItemTip::show(DataManager::getItemByID(itemID), {}, ItemTip::NO_BUTTONS);
}

void VipPurchaseListItemRenderer::initialize() {
    setSize(920, 160);
    add(panel(Panel::PANEL_SEVENTEEN), 0, 0, 920, 160);
    add(picture("flag", "sceneIcons"), 0, 4);
    centreOn(add(picture("vip/txt-vip", ATLAS)), {44, 29})->setScale(0.8);
    level = add(make<Container>(), 68, 10);
    add(picture("welfare", "wordart"), 106, 13)->setScale(0.6);
    item = add(make<VipItemCell>(), 70, 64);
    title = add(label({.size = 26, .colour = Ink::ACCENT, .bold = true}), 260, 26);
    listPrice = addPrice("vipPurchase/listPrice", 260);
    add(picture("vipPurchase/dead-icon", ATLAS), 362, 96, 68, 26);
    price = addPrice("vipPurchase/price", 490);
    btnBuy = add(button("blue48"), 750, 50, 140, 60)->onTap(this, [this] { bubble("buyBoxs", data()); });
}

// Places a caption, the gold icon and the number in one line. For `x` = 260 the caption starts at
// 260, the icon is centred at 348, and the number starts at 370. Returns the label of the number,
// which commitData() fills.
Ref<CustomLabel> VipPurchaseListItemRenderer::addPrice(std::string_view caption, double x) {
    add(picture(caption, ATLAS), x, 92);
    centreOn(add(currencyIcon("gold")), {x + 88, 108});
    return add(label("font24_bold"), x + 110, 92);
}

void VipPurchaseListItemRenderer::commitData() {
    const auto pack = data<VipLimitShopVO>();
    if (!pack)
        return;
    // A row can receive another pack later, so the digits of the previous level must go first.
    level->disposeChildren();
    // Builds the level from one picture per digit, 17 apart: for level 12, the "1" lies at 0 and
    // the "2" at 17. The lower limit of 0 keeps a minus sign from being used as a picture name.
    for (const char digit : std::to_string(std::max(0, pack->vip)))
        level->add(picture(std::string("vipPurchase/") + digit, ATLAS), 17 * level->count(), 0);
    item->showItem(pack->item_id);
    title->setText(buyersText(*pack));
    listPrice->setText(std::to_string(pack->oprice));
    price->setText(std::to_string(pack->nprice));
    btnBuy->setEnabled(!pack->is_buy);
    btnBuy->setLabel(text(pack->is_buy ? "vipPurchase_PurchasedBuy" : "vipPurchase_Buy"));
}

void VipPurBuyWin::initialize() {
    Window::initialize();
    setSize(630, 496);
    level = add(make<Image>(), 0, 48);
    add(picture("vipPurchase/benefitsPackage", ATLAS), 290, 48);
    add(panel(Panel::PANEL_THREE), 50, 115, 530, 170);
    item = add(make<VipItemCell>(), 84, 159);
    description = add(paragraph("font24"), 190, 182, 380);
    question = add(iconText({.align = Align::Centre}), 50, 316, 530);
    add(button("red48", text("quxiao")), 120, 390, 150, 60)->onTap(this, &VipPurBuyWin::onTriggeredClose);
    add(button("blue48", text("queding")), 360, 390, 150, 60)->onTap(this, &VipPurBuyWin::onConfirm);
}

void VipPurBuyWin::draw() {
    Window::draw();
    // Works only after setData() has marked the data as changed, and only if there is a pack.
    if (!pack || !isInvalid(Flag::Data))
        return;
    const std::string vip = std::to_string(pack->vip);
    setPicture(*level, "vip/txt-vip" + vip, ATLAS);
    // Keeps the right edge at 280, just before the next picture at 290, however wide the level is:
    // a width of 100 gives x = 180. The picture must be set first, because the width depends on
    // it.
    level->setX(280 - level->width());
    item->showItem(pack->item_id);
    description->setText(buyersText(*pack));
    // The colour opened here is closed at the start of the last argument, so the price after it is
    // not in this colour.
    question->setText("<font color='#fdebb2'>" + text("vipPurchase_vipBoxBuyTxt",
                                                      coloured("#fff000", "VIP" + vip),
                                                      "</font>#!g# " + std::to_string(pack->nprice)));
}

void VipPurBuyWin::onConfirm() {
    // The window closes at once and does not wait for the server's reply.
    dispatch("buyBox", {{"id", pack->id}});
    onTriggeredClose();
}

}  // namespace game::shop
