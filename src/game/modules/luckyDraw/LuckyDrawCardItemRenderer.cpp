#include "game/modules/luckyDraw/LuckyDrawCardItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardTurn.h"
#include "game/controls/cards/Sheen.h"
#include "game/manager/DataManager.h"
#include "kit/DoubleClick.h"

namespace game::luckyDraw {

namespace {

constexpr double GLINT = 0.34;

}  // namespace

LuckyDrawCardItemRenderer::LuckyDrawCardItemRenderer(int pos, Ref<Container> lights)
    : pos(pos), lights(std::move(lights)) {
    setName("lottery" + std::to_string(pos));
    setPivot(WIDTH / 2, HEIGHT / 2);
    glow = this->lights->add(light("glow", {240, 280}, 0xFFFFFF, 0.7));
    glow->setVisible(false);
}

void LuckyDrawCardItemRenderer::initialize() {
    TapCardItemRenderer::initialize();
    plate = add(make<Container>(), 0, HEIGHT - 42);
    plate->add(picture("copy/txt-bg", "modulesUI"), 0, 0, WIDTH, 32);
    centreOn(plate->add(currencyIcon("G")), {24, 16});
    gold = plate->add(make<CustomLabel>("", true));
    gold->setBitmapTextFormat(32);
}

void LuckyDrawCardItemRenderer::moveTo(Point middle) {
    place(middle.x, middle.y);
    glow->place(middle.x, middle.y);
}

void LuckyDrawCardItemRenderer::show(int card, bool isTurned, int newPrice) {
    const Value face = card ? Value(DataManager::getCardByID(card)) : Value();
    const bool isNew = data().isNone() && card;
    update(this, price, newPrice, Flag::Data);
    // If the card has not changed, an animation that is running goes on.
    if (data()["id"].toInt() == card && !face.isNone())
        return;
    if (turning)
        turning->cancel();
    setData(face);
    pose(CardTurn::SECONDS);
    if (!isNew || !isTurned)
        return;
    // Ignore the second tap of a double tap. It would open the details of the card while the card still
    // turns.
    kit::ignoreDoubleClick(this);
    turning = tween(this, CardTurn::SECONDS);
    turning->onUpdate(this, [this](Tween& turn) { pose(turn.elapsed()); });
    sweepSheen(*this, {3, 3, WIDTH - 6, HEIGHT - 6}, GLINT);
}

void LuckyDrawCardItemRenderer::pose(double now) {
    CardTurn::pose(*this, now);
    update(this, isFaceHidden, now < CardTurn::EDGE_ON, Flag::Data);
}

void LuckyDrawCardItemRenderer::commitData() {
    if (isFaceHidden)
        return;
    TapCardItemRenderer::commitData();
    const auto card = data<CardData>();
    plate->setVisible(!card && price > 0);
    gold->setText(std::to_string(price));
    centreOn(gold, {66, 16});
    glow->setVisible(static_cast<bool>(card));
    if (card)
        glow->setTint(colourOfQuality(card->lv));
}

}  // namespace game::luckyDraw
