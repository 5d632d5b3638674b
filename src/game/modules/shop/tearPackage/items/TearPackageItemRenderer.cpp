/*
 * Turns one TearPackageData into a list cell, and turns the player's choice into a request for
 * packs. commitData() passes the row through fixed steps, and updateCountdown() must come before
 * showInfo(), because a running countdown owns the text in `info`. Taps on the picture and the
 * choices made in `tips` both end in requestPacks(), which raises an event with the request. The
 * cell itself changes no counts or prices; it shows what the row says.
 */
#include "game/modules/shop/tearPackage/items/TearPackageItemRenderer.h"

#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardFace.h"
#include "game/modules/shop/parts/CardLight.h"
#include "game/modules/shop/tearPackage/TearPackageModel.h"
#include "game/modules/shop/tearPackage/parts/PackCanvas.h"

namespace game::shop {

namespace {

constexpr const char* GREEN = "#21f426";
// Half of the cell's width of 270, so that the panel and the price stand on the same middle line
// as the picture and the texts.
constexpr double CENTRE_X = 135;

bool isKnownPack(const TearPackageData& pack) {
    return pack.id >= PackRow::SILVER && pack.id <= PackRow::TEN;
}

}  // namespace

void TearPackageItemRenderer::initialize() {
    setSize(270, 380);
    btnPack = add(make<CustomButton>(), 20, 10, 230, 320);
    btnPack->onTap(this, [this] { requestPacks(data()["id"].toInt() == PackRow::TEN); });
    border = add(picture("ArmyGroup/science_border", "modulesUI5", {22, 22, 60, 60}), 17, 12, 235, 310);
    border->setVisible(false);
    firstPurchaseTag = add(make<Image>(), 22, 14);
    priceRow = add(make<Container>());
    coin = priceRow->add(make<Image>());
    priceDigits = priceRow->add(make<AddImageLabel>(), 32, 0);
    priceDigits->setImageLetterSpacing(-15);
    addInfoPanel();
    // The border, the tag and the price row overlap the picture and are added after it. If they
    // took touches, a tap on them would not reach `btnPack`. A part that is added after this loop
    // is not covered by it.
    for (const auto& part : children())
        part->setTouchable(part == btnPack);

    freePackCountdown->on("change", this,
                          [this] { info->setText(coloured(GREEN, freePackCountdown->text()) + "后免费"); });
    freePackCountdown->on("over", this, [this] { bubble("RefreshFreeCount"); });
    tips->on("OnClickOne", this, [this] { requestPacks(false); });
    tips->on("OnClickTen", this, [this] { requestPacks(true); });
}

void TearPackageItemRenderer::addInfoPanel() {
    centreOn(add(picture("shop/panel", PICTURE_ATLAS)), {CENTRE_X, 320});
    info = add(paragraph({.size = 24, .align = Align::Centre}), 20, 0, 230);
    tokens = add(paragraph({.size = 20, .align = Align::Centre}), 0, 354, 270);
}

void TearPackageItemRenderer::commitData() {
    const auto pack = data<TearPackageData>();
    if (!pack)
        return;
    tips->setData(pack);
    showPackPicture(*pack);
    showPrice(*pack);
    // A repeated commit of the same row leaves the countdown alone. The `downtime` of that row is
    // as old as the row, so using it again could set the countdown back.
    if (std::exchange(countdownRow, pack) != pack)
        updateCountdown(*pack);
    showInfo(*pack);
    if (pack->isShine)
        shine();
}

void TearPackageItemRenderer::showPackPicture(const TearPackageData& pack) {
    const bool isTen = pack.id == PackRow::TEN;
    btnPack->setVisible(isKnownPack(pack));
    btnPack->setName("pack" + std::to_string(pack.id));
    btnPack->setSkins(
        Skin(texture("shop/bigger-package" + std::to_string(packPictureNumber(pack.id)), PICTURE_ATLAS)));
    btnPack->setY(isTen ? 0 : 10);
    // Ten packs look at `has_ten` and the gold pack at `has`. For other rows the condition is
    // false and the tag stays hidden.
    firstPurchaseTag->setVisible(isTen ? pack.has_ten == 0 : pack.id == PackRow::GOLD && pack.has == 0);
    setPicture(*firstPurchaseTag, isTen ? "shop/first-package4" : "shop/first-package2", PICTURE_ATLAS);
}

void TearPackageItemRenderer::showPrice(const TearPackageData& pack) {
    std::string digitMarkup;
    // Each digit is a picture: 280 becomes "#!shop_2##!shop_8##!shop_0#". A negative price is
    // shown as 0, because its minus sign would otherwise become part of a picture's name.
    for (const char digit : std::to_string(std::max(0, pack.id == PackRow::TEN ? pack.tenprice : pack.price)))
        digitMarkup += std::string("#!shop_") + digit + "#";
    priceDigits->setText(digitMarkup);
    // The label must have its new size now, because the position of the coin and the centring of
    // the row are calculated from it.
    priceDigits->validate();
    setPicture(*coin, pack.id == PackRow::SILVER ? "silver-icon" : "red-diamond", "sceneIcons");
    coin->setY((priceDigits->height() - coin->height()) / 2);
    centreOn(priceRow, {CENTRE_X, 266})->setVisible(isKnownPack(pack));
}

// A countdown that shows 1 to 3 seconds more than the server's time continues, so that it does not jump at
// every reply.
void TearPackageItemRenderer::updateCountdown(const TearPackageData& pack) {
    // Example: the countdown shows 62 and the server says 60. The difference is 2, so the
    // countdown goes on. If it shows 64, the difference is 4 and it starts again from 60.
    const std::int64_t secondsAhead = std::int64_t{freePackCountdown->secondsLeft()} - pack.downtime;
    if (pack.fcount > 0 || pack.downtime <= 0)
        freePackCountdown->stop();
    else if (secondsAhead < 1 || secondsAhead > 3)
        freePackCountdown->start(pack.downtime);
}

void TearPackageItemRenderer::showInfo(const TearPackageData& pack) {
    const bool isSingle = pack.id == PackRow::SILVER || pack.id == PackRow::GOLD;
    // The text for ten packs has two lines, so it is smaller and begins higher.
    info->setFormat(textFormat(isSingle ? 24 : 21, 0xFFFFFF, false, Align::Centre));
    info->setY(isSingle ? 304 : 291);
    // While the countdown runs, its "change" handler writes this text, and a new row must not
    // replace it.
    if (!freePackCountdown->isRunning())
        info->setText(isSingle ? "本次免费"
                               : "再寻 " + coloured(GREEN, std::to_string(pack.next_count)) +
                                     " 次神将十连<br>必出橙卡");
    tokens->setVisible(isSingle);
    tokens->setText(text("shop_shengyu") +
                    coloured(pack.signCount > 0 ? GREEN : "#FFB0A0", std::to_string(pack.signCount)) + "次");
}

void TearPackageItemRenderer::shine() {
    // A row can ask for the shine while the last one still runs. Two tweens would then change the
    // same alpha.
    if (shineTween)
        shineTween->cancel();
    border->setVisible(true);
    border->setAlpha(1);
    shineTween = fadeTo(border.get(), 0, 0.6);
    shineTween->setRepeat(5)->setReverse()->onComplete(this, [this] {
        border->setVisible(false);
        bubble("ShineComplete");
    });
}

void TearPackageItemRenderer::requestPacks(bool isTen) {
    const auto pack = data<TearPackageData>();
    if (!pack || !pack->enable)
        return;
    const bool isSilver = pack->id == PackRow::SILVER;
    // Every row except silver is requested as PackRow::TEN, and the count makes the difference: a
    // tap on the gold pack sends TEN with 1, a tap on the ten packs sends TEN with 10.
    Value request = openPackRequest(pack->type, isSilver ? PackRow::SILVER : PackRow::TEN, isTen ? 10 : 1);
    if (isSilver)
        request.set("ten", pack->price);
    bubble(isTen ? "TearTenPackage" : "TearOnePackage", request);
}

}  // namespace game::shop
