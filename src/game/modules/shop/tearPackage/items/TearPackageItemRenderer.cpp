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
constexpr double MIDDLE = 135;

bool isOnSale(const TearPackageData& pack) {
    return pack.id >= PackRow::SILVER && pack.id <= PackRow::TEN;
}

}  // namespace

void TearPackageItemRenderer::initialize() {
    setSize(270, 380);
    face = add(make<CustomButton>(), 20, 10, 230, 320);
    face->onTap(this, [this] { tear(data()["id"].toInt() == PackRow::TEN); });
    border = add(picture("ArmyGroup/science_border", "modulesUI5", {22, 22, 60, 60}), 17, 12, 235, 310);
    border->setVisible(false);
    tag = add(make<Image>(), 22, 14);
    priceLine = add(make<Container>());
    coin = priceLine->add(make<Image>());
    digits = priceLine->add(make<AddImageLabel>(), 32, 0);
    digits->setImageLetterSpacing(-15);
    addPlate();
    for (const auto& part : children())
        part->setTouchable(part == face);

    untilFree->on("change", this, [this] { info->setText(coloured(GREEN, untilFree->text()) + "后免费"); });
    untilFree->on("over", this, [this] { bubble("RefreshFreeCount"); });
    tips->on("OnClickOne", this, [this] { tear(false); });
    tips->on("OnClickTen", this, [this] { tear(true); });
}

void TearPackageItemRenderer::addPlate() {
    centreOn(add(picture("shop/panel", PICTURES)), {MIDDLE, 320});
    info = add(paragraph({.size = 24, .align = Align::Centre}), 20, 0, 230);
    tokens = add(paragraph({.size = 20, .align = Align::Centre}), 0, 354, 270);
}

void TearPackageItemRenderer::commitData() {
    const auto pack = data<TearPackageData>();
    if (!pack)
        return;
    tips->setData(pack);
    showFace(*pack);
    showPrice(*pack);
    if (std::exchange(counted, pack) != pack)
        followServerTime(*pack);
    showPlate(*pack);
    if (pack->isShine)
        shine();
}

void TearPackageItemRenderer::showFace(const TearPackageData& pack) {
    const bool isTen = pack.id == PackRow::TEN;
    face->setVisible(isOnSale(pack));
    face->setName("pack" + std::to_string(pack.id));
    face->setSkins(Skin(texture("shop/bigger-package" + std::to_string(faceOfPack(pack.id)), PICTURES)));
    face->setY(isTen ? 0 : 10);
    tag->setVisible(isTen ? pack.has_ten == 0 : pack.id == PackRow::GOLD && pack.has == 0);
    showPicture(*tag, isTen ? "shop/first-package4" : "shop/first-package2", PICTURES);
}

void TearPackageItemRenderer::showPrice(const TearPackageData& pack) {
    std::string icons;
    for (const char digit : std::to_string(std::max(0, pack.id == PackRow::TEN ? pack.tenprice : pack.price)))
        icons += std::string("#!shop_") + digit + "#";
    digits->setText(icons);
    digits->validate();
    showPicture(*coin, pack.id == PackRow::SILVER ? "silver-icon" : "red-diamond", "sceneIcons");
    coin->setY((digits->height() - coin->height()) / 2);
    centreOn(priceLine, {MIDDLE, 266})->setVisible(isOnSale(pack));
}

// If the countdown shows 1 to 3 seconds more than the server's time, it continues. Otherwise it would jump at
// every reply.
void TearPackageItemRenderer::followServerTime(const TearPackageData& pack) {
    const std::int64_t lag = std::int64_t{untilFree->secondsLeft()} - pack.downtime;
    if (pack.fcount > 0 || pack.downtime <= 0)
        untilFree->stop();
    else if (lag < 1 || lag > 3)
        untilFree->start(pack.downtime);
}

void TearPackageItemRenderer::showPlate(const TearPackageData& pack) {
    const bool isSingle = pack.id == PackRow::SILVER || pack.id == PackRow::GOLD;
    info->setFormat(textFormat(isSingle ? 24 : 21, 0xFFFFFF, false, Align::Centre));
    info->setY(isSingle ? 304 : 291);
    if (!untilFree->isRunning())
        info->setText(isSingle ? "本次免费"
                               : "再寻 " + coloured(GREEN, std::to_string(pack.next_count)) +
                                     " 次神将十连<br>必出橙卡");
    tokens->setVisible(isSingle);
    tokens->setText(text("shop_shengyu") +
                    coloured(pack.signCount > 0 ? GREEN : "#FFB0A0", std::to_string(pack.signCount)) + "次");
}

void TearPackageItemRenderer::shine() {
    if (shining)
        shining->cancel();
    border->setVisible(true);
    border->setAlpha(1);
    shining = fadeTo(border.get(), 0, 0.6);
    shining->setRepeat(5)->setReverse()->onComplete(this, [this] {
        border->setVisible(false);
        bubble("ShineComplete");
    });
}

void TearPackageItemRenderer::tear(bool isTen) {
    const auto pack = data<TearPackageData>();
    if (!pack || !pack->enable)
        return;
    const bool isSilver = pack->id == PackRow::SILVER;
    Value request = drawRequest(pack->type, isSilver ? PackRow::SILVER : PackRow::TEN, isTen ? 10 : 1);
    if (isSilver)
        request.set("ten", pack->price);
    bubble(isTen ? "TearTenPackage" : "TearOnePackage", request);
}

void TearPackageItemRenderer::onDispose() {
    untilFree->dispose();
    tips->dispose();
    BaseListItemRenderer::onDispose();
}

}  // namespace game::shop
