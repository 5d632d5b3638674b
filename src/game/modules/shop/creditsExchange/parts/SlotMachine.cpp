/*
 * Builds the slot machine in layers and runs one draw on it. setPulled(true) clears the last draw
 * and swings the lever; fillCardData() then loads the reel and schedules the spin. When the reel
 * stops, "EndSolt" bubbles up from it, and a second later the reel empties itself. The spin and
 * the delayed steps are kept in members so that a reset can cancel them.
 */
#include "game/modules/shop/creditsExchange/parts/SlotMachine.h"

#include "engine/core/RandomGenerator.h"
#include "engine/display/Motion.h"
#include "engine/display/Touch.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/manager/SoundManager.h"
#include "game/modules/shop/parts/CardLight.h"
#include "game/records/shop/SlotCardItemData.h"

namespace game::shop {

namespace {

/// The distance from one card of the reel to the next.
constexpr double CARD_DISTANCE = 145;
constexpr double SPIN_SECONDS = 8.5;
constexpr double HORN_FPS = 3;

// Cubic easing: after half of the time the reel has covered 1 - 0.125 = 0.875 of the way, so the
// last cards pass slowly.
double slowingDown(double time) {
    return 1 - std::pow(1 - time, 3);
}

}  // namespace

void EnableSlotCardItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    cover = add(make<Container>());
    cover->add(picture("disabled-mask", "cardParts"));
    centreIn(cover->add(label(30, 0xFFFFFF, text("shop_yichou"))), contentBounds());
}

void EnableSlotCardItemRenderer::commitData() {
    BaseCardItemRenderer::commitData();
    const auto card = data<SlotCardItemData>();
    cover->setVisible(card && !card->enabled);
}

CreditsExchangeSlotCanvas::CreditsExchangeSlotCanvas() {
    setName("reel");
    setTouchable(false);
    // Besides the card in the middle, parts of the cards above and below it are visible, as far as the frame.
    setClip(Rect{0, -28, BaseCardItemRenderer::WIDTH, CARD_DISTANCE + 54});
    column = add(make<Container>());
    setVisible(false);
}

// `cards` is a copy, so the shuffle leaves the caller's list as it is. The won card is appended
// after the shuffle because the spin ends at the last card.
void CreditsExchangeSlotCanvas::fillCardData(std::vector<Value> cards, const Ref<CardData>& result) {
    resetAllCard();
    std::ranges::shuffle(cards, randomGenerator());
    cards.emplace_back(result);
    // count() is read before the new card is added. Three cards and the result therefore stand at
    // 0, 145, 290 and 435, and the spin moves the column to -435.
    for (const Value& card : cards)
        column->add(make<EnableSlotCardItemRenderer>(), 0, CARD_DISTANCE * column->count())->setData(card);
    setVisible(true);
}

void CreditsExchangeSlotCanvas::startSolt() {
    spinTween = moveTo(column.get(), 0, -CARD_DISTANCE * (column->count() - 1), SPIN_SECONDS, slowingDown);
    spinTween->onComplete(this, [this] {
        // Schedule the reset before raising the event, so that a listener that resets the reel at
        // once cancels this call too.
        pendingReset = after(1, this, &CreditsExchangeSlotCanvas::resetAllCard);
        bubble("EndSolt");
    });
}

// Cancel both steps before emptying the column. Otherwise an old spin would move the next cards,
// or an old reset would remove them.
void CreditsExchangeSlotCanvas::resetAllCard() {
    if (spinTween)
        spinTween->cancel();
    if (pendingReset)
        pendingReset->cancel();
    column->disposeChildren();
    column->setY(0);
    setVisible(false);
}

void MainSlotCanvas::initialize() {
    setSize(363, 437);
    // The order of adding sets the layers: the lever lies behind the machine, and the last panel
    // frames the reel.
    lever = add(picture("shop/slot-lever", PICTURE_ATLAS), 352, 220);
    lever->setPivot(0, 165);
    add(picture("shop/slot-bg", PICTURE_ATLAS));
    centreOn(add(picture("jifenchoujiang", "wordart")), {181, 78});
    const Rect plate{99, 116, 165, 210};
    add(panel(Panel::PANEL_THREE), plate.x, plate.y, plate.width, plate.height);
    clbCost = add(label({.size = 22, .bold = true, .align = Align::Centre}, text("shop_jifenchoujiang")));
    centreIn(clbCost, plate);
    reel = add(make<CreditsExchangeSlotCanvas>(), 129, 149);
    add(panel(Panel::PANEL_TWENTYTWO), plate.x, plate.y, plate.width, plate.height);
    quadStick = add(make<Quad>(65, 65, 0, 0), 340, 45);
    quadStick->setName("lever");
    quadStick->on("touch", this, [this](Event& event) {
        if (Touch::of(event).endedOver(*quadStick))
            dispatch("StartExchange");
    });
}

void MainSlotCanvas::setPulled(bool isPulled) {
    clbCost->setVisible(!isPulled);
    quadStick->setTouchable(!isPulled);
    if (isPulled) {
        resetSlotEffect();
        // The negative scale mirrors the lever about its pivot, so it points down and then springs
        // back up.
        lever->setScaleY(-0.7);
        tween(lever.get(), 0.5, ease::outBack)->animate(&Image::scaleY, &Image::setScaleY, 1);
    }
}

void MainSlotCanvas::fillCardData(const std::vector<Value>& cards, const Ref<CardData>& result) {
    reel->fillCardData(cards, result);
    SoundManager::playEffect("tearPackage");
    const auto frames = static_cast<double>(textures("shop/horn-icon", "modulesUI2").size());
    pendingSpin = after(frames / HORN_FPS, reel.get(), &CreditsExchangeSlotCanvas::startSolt);
}

void MainSlotCanvas::resetSlotEffect() {
    // A spin that started on the emptied reel would still raise "EndSolt".
    if (pendingSpin)
        pendingSpin->cancel();
    reel->resetAllCard();
}

}  // namespace game::shop
