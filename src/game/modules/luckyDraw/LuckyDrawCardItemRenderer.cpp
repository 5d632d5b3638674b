/*
 * Draws a lottery card that lies face down, lies face up with a glow, or turns from one to the
 * other. show() stores the new card at once and, for an animated turn, starts a tween that calls
 * showTurn(). While isFaceHidden is set, commitData() leaves the old contents in place, so the
 * face appears only when the turn has passed the card's edge. The glow is in a separate layer, so
 * moveTo() has to move it together with the card.
 */
#include "game/modules/luckyDraw/LuckyDrawCardItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardFlip.h"
#include "game/controls/cards/Sheen.h"
#include "game/manager/DataManager.h"
#include "kit/DoubleClick.h"

namespace game::luckyDraw {

namespace {

constexpr double SHEEN_DELAY_SECONDS = 0.34;

}  // namespace

LuckyDrawCardItemRenderer::LuckyDrawCardItemRenderer(int pos, Ref<Container> glowLayer)
    : pos(pos), glowLayer(std::move(glowLayer)) {
    setName("lottery" + std::to_string(pos));
    // With the pivot in the centre, moveTo() can place the card by its middle, and scaling keeps
    // that point in place.
    setPivot(WIDTH / 2, HEIGHT / 2);
    // The parameter has been moved from by now, so this must use the member.
    glow = this->glowLayer->add(light("glow", {240, 280}, 0xFFFFFF, 0.7));
    glow->setVisible(false);
}

void LuckyDrawCardItemRenderer::initialize() {
    TapCardItemRenderer::initialize();
    pricePlate = add(make<Container>(), 0, HEIGHT - 42);
    pricePlate->add(picture("copy/txt-bg", "modulesUI"), 0, 0, WIDTH, 32);
    centreOn(pricePlate->add(currencyIcon("G")), {24, 16});
    priceLabel = pricePlate->add(make<CustomLabel>("", true));
    priceLabel->setBitmapTextFormat(32);
}

void LuckyDrawCardItemRenderer::moveTo(Point middle) {
    place(middle.x, middle.y);
    glow->place(middle.x, middle.y);
}

void LuckyDrawCardItemRenderer::show(int cardId, bool isAnimated, int newPrice) {
    const Value face = cardId ? Value(DataManager::getCardByID(cardId)) : Value();
    // This must be read before setData() replaces the old card: only a change from back to face
    // counts as new.
    const bool isNew = data().isNone() && cardId;
    update(this, price, newPrice, Flag::Data);
    // If the card has not changed, an animation that is running goes on.
    if (data()["id"].toInt() == cardId && !face.isNone())
        return;
    // A tween that is still running would go on turning the card after its contents have changed.
    if (turnTween)
        turnTween->cancel();
    setData(face);
    // The end of the turn is the state of rest. Setting it here also clears what a cancelled tween
    // has left halfway.
    showTurn(CardFlip::SECONDS);
    if (!isNew || !isAnimated)
        return;
    // Ignore the second tap of a double tap. It would open the details of the card while the card still
    // turns.
    kit::ignoreDoubleClick(this);
    turnTween = tween(this, CardFlip::SECONDS);
    turnTween->onUpdate(this, [this](Tween& turn) { showTurn(turn.elapsedSeconds()); });
    showSheen(*this, {3, 3, WIDTH - 6, HEIGHT - 6}, SHEEN_DELAY_SECONDS);
}

void LuckyDrawCardItemRenderer::showTurn(double seconds) {
    CardFlip::applyTo(*this, seconds);
    update(this, isFaceHidden, seconds < CardFlip::EDGE_SECONDS, Flag::Data);
}

void LuckyDrawCardItemRenderer::commitData() {
    if (isFaceHidden)
        return;
    TapCardItemRenderer::commitData();
    const auto card = data<CardData>();
    pricePlate->setVisible(!card && price > 0);
    priceLabel->setText(std::to_string(price));
    centreOn(priceLabel, {66, 16});
    glow->setVisible(static_cast<bool>(card));
    if (card)
        glow->setTint(colourOfQuality(card->lv));
}

}  // namespace game::luckyDraw
