/*
 * Draws one reward card as a back, a back with a price, or a revealed card or item, and animates
 * the turn between them. The record in data() decides which of these it is, and commitData() draws
 * it. During a turn the new record is already set, but `keepsOldSide` holds back the drawing until
 * the card is seen edge-on. show() and the turn animation share showTurnAt(), so a card without
 * animation looks like one whose turn has ended.
 */
#include "game/modules/copy/draw/LuckyCommonItemRenderer.h"

#include <algorithm>

#include "game/controls/Centre.h"
#include "game/controls/IconText.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardFlip.h"
#include "game/records/copy/LuckyData.h"

namespace game::copy {

void LuckyCommonItemRenderer::initialize() {
    cardLight = add(light("card", {155, 202}, 0xFFFFFF, 0), WIDTH / 2, HEIGHT / 2);
    TapCommonItemRenderer::initialize();
    setName("card" + std::to_string(pos));
    // With the pivot in the middle, place() sets the centre of the card, and scaling keeps it
    // there.
    setPivot(WIDTH / 2, HEIGHT / 2);
    priceTag = add(make<Container>(), 6, HEIGHT - 38);
    priceTag->add(picture("copy/txt-bg", "modulesUI"), 0, 0, WIDTH - 12, 32);
    imgCurrency = centreOn(priceTag->add(currencyIcon("G")), {22, 16});
    imgCurrency->centrePivot();
    lblPrice = priceTag->add(make<CustomLabel>("", true));
    lblPrice->setBitmapTextFormat(32);
    glintArea = add(make<Container>());
    glintArea->setClip(Rect{3, 3, WIDTH - 6, HEIGHT - 6});
    glint = glintArea->add(light("streak", {260, 40}, 0xFFFFFF, 0.9));
    glint->setRotation(-62);
    glintArea->setVisible(false);
}

bool LuckyCommonItemRenderer::isRevealed() const {
    // The type alone is not enough: a face-down card with a price also holds a LuckyCardData, but
    // showPrice() gives it no id.
    return data<ItemData>() ? data<ItemData>()->item_id != 0 : data<CardData>() && data<CardData>()->id > 0;
}

void LuckyCommonItemRenderer::show(const Value& entry) {
    if (turnTween)
        turnTween->cancel();
    setData(entry);
    showTurnAt(CardFlip::SECONDS);
}

void LuckyCommonItemRenderer::turnTo(const Value& entry) {
    show(entry);
    // This must follow show(), whose last step clears the flag.
    keepsOldSide = true;
    turnTween = tween(this, CardFlip::SECONDS);
    turnTween->onUpdate(this, [this](Tween& turn) { showTurnAt(turn.elapsedSeconds()); });
}

void LuckyCommonItemRenderer::showTurnAt(double seconds) {
    const double glintProgress = progressAt(seconds, 0.34, 0.28);
    cardLight->setVisible(!CardFlip::applyTo(*this, seconds));
    glintArea->setVisible(glintProgress > 0 && seconds < CardFlip::SECONDS);
    // The streak runs from 50 left of the card to 50 beyond its right edge, so it enters and
    // leaves outside the clipped area.
    glint->place(-50 + (WIDTH + 100) * glintProgress, HEIGHT / 2);
    // Once the edge is passed, the flag becomes false and the data counts as changed, so
    // commitData() draws the new side.
    update(this, keepsOldSide, seconds < CardFlip::EDGE_SECONDS, Flag::Data);
}

void LuckyCommonItemRenderer::showPrice(int price) {
    if (isRevealed())
        return;
    const int formerPrice = data()["isGold"].toInt();
    const auto faceDownCard = make<LuckyCardData>();
    faceDownCard->isGold = price;
    setData(faceDownCard);
    // The first price simply appears, while a change from 10 to 20 pulses. A second pulse during a
    // running one would start from the enlarged icon: at scale 1.2 it would grow to 1.8.
    if (formerPrice <= 0 || (pulseTween && !pulseTween->isDone()))
        return;
    pulseTween = scaleTo(imgCurrency.get(), imgCurrency->scale() * 1.5, 0.5);
    pulseTween->setRepeat(2)->setReverse();
}

void LuckyCommonItemRenderer::commitData() {
    if (keepsOldSide)
        return;
    TapCommonItemRenderer::commitData();
    const int price = data()["isGold"].toInt();
    priceTag->setVisible(price > 0);
    lblPrice->setText(std::to_string(price));
    // The width depends on the number of digits, so the label is centred again after each new
    // text.
    centreOn(lblPrice, {63, 16});
    showLight();
}

// A card that somebody has won has a light in the colour of its quality.
void LuckyCommonItemRenderer::showLight() {
    constexpr Colour COLOURS[] = {0xCFD8E0, 0x8DF05A, 0x58B0FF, 0xC878FF, 0xFFB83A, 0xFF5A3A};
    // Items keep their grade in "quality" and cards in "lv". Grade 4 takes the fourth colour, 0
    // takes the first, and 9 the last.
    const int quality = data()[data<ItemData>() ? "quality" : "lv"].toInt();
    cardLight->setTint(COLOURS[std::clamp(quality, 1, 6) - 1]);
    cardLight->setAlpha(data()["userName"].toText().empty() ? 0 : 0.8);
}

}  // namespace game::copy
