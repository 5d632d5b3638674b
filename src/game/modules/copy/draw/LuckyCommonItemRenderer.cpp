#include "game/modules/copy/draw/LuckyCommonItemRenderer.h"

#include <algorithm>

#include "game/controls/Centre.h"
#include "game/controls/IconText.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardTurn.h"
#include "game/records/copy/LuckyData.h"

namespace game::copy {

void LuckyCommonItemRenderer::initialize() {
    seam = add(light("card", {155, 202}, 0xFFFFFF, 0), WIDTH / 2, HEIGHT / 2);
    TapCommonItemRenderer::initialize();
    setName("card" + std::to_string(pos));
    setPivot(WIDTH / 2, HEIGHT / 2);
    badge = add(make<Container>(), 6, HEIGHT - 38);
    badge->add(picture("copy/txt-bg", "modulesUI"), 0, 0, WIDTH - 12, 32);
    diamond = centreOn(badge->add(currencyIcon("G")), {22, 16});
    diamond->centrePivot();
    lblPrice = badge->add(make<CustomLabel>("", true));
    lblPrice->setBitmapTextFormat(32);
    window = add(make<Container>());
    window->setClip(Rect{3, 3, WIDTH - 6, HEIGHT - 6});
    glint = window->add(light("streak", {260, 40}, 0xFFFFFF, 0.9));
    glint->setRotation(-62);
    window->setVisible(false);
}

bool LuckyCommonItemRenderer::isRevealed() const {
    return data<ItemData>() ? data<ItemData>()->item_id != 0 : data<CardData>() && data<CardData>()->id > 0;
}

void LuckyCommonItemRenderer::show(const Value& entry) {
    if (turning)
        turning->cancel();
    setData(entry);
    showTurn(CardTurn::SECONDS);
}

void LuckyCommonItemRenderer::turnTo(const Value& entry) {
    show(entry);
    showsBack = true;
    turning = tween(this, CardTurn::SECONDS);
    turning->onUpdate(this, [this](Tween& turn) { showTurn(turn.elapsed()); });
}

void LuckyCommonItemRenderer::showTurn(double now) {
    const double crossed = progressAt(now, 0.34, 0.28);
    seam->setVisible(!CardTurn::pose(*this, now));
    window->setVisible(crossed > 0 && now < CardTurn::SECONDS);
    glint->place(-50 + (WIDTH + 100) * crossed, HEIGHT / 2);
    update(this, showsBack, now < CardTurn::EDGE_ON, Flag::Data);
}

void LuckyCommonItemRenderer::showPrice(int price) {
    if (isRevealed())
        return;
    const int formerPrice = data()["isGold"].toInt();
    const auto back = make<LuckyCardData>();
    back->isGold = price;
    setData(back);
    if (formerPrice <= 0 || (pulsing && !pulsing->isDone()))
        return;
    pulsing = scaleTo(diamond.get(), diamond->scale() * 1.5, 0.5);
    pulsing->setRepeat(2)->setReverse();
}

void LuckyCommonItemRenderer::commitData() {
    if (showsBack)
        return;
    TapCommonItemRenderer::commitData();
    const int price = data()["isGold"].toInt();
    badge->setVisible(price > 0);
    lblPrice->setText(std::to_string(price));
    centreOn(lblPrice, {63, 16});
    showLight();
}

// A card that somebody has won has a light in the colour of its quality.
void LuckyCommonItemRenderer::showLight() {
    constexpr Colour COLOURS[] = {0xCFD8E0, 0x8DF05A, 0x58B0FF, 0xC878FF, 0xFFB83A, 0xFF5A3A};
    const int quality = data()[data<ItemData>() ? "quality" : "lv"].toInt();
    seam->setTint(COLOURS[std::clamp(quality, 1, 6) - 1]);
    seam->setAlpha(data()["userName"].toText().empty() ? 0 : 0.8);
}

}  // namespace game::copy
