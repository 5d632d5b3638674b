#include "game/modules/shop/creditsExchange/parts/SlotMachine.h"

#include "engine/core/Chance.h"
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
constexpr double PITCH = 145;
constexpr double SPIN_SECONDS = 8.5;
constexpr double HORN_FPS = 3;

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
    // The cards above and below are visible as far as the frame.
    setClip(Rect{0, -28, BaseCardItemRenderer::WIDTH, PITCH + 54});
    column = add(make<Container>());
    setVisible(false);
}

void CreditsExchangeSlotCanvas::fillCardData(std::vector<Value> cards, const Ref<CardData>& result) {
    resetAllCard();
    std::ranges::shuffle(cards, chance());
    cards.emplace_back(result);
    for (const Value& card : cards)
        column->add(make<EnableSlotCardItemRenderer>(), 0, PITCH * column->count())->setData(card);
    setVisible(true);
}

void CreditsExchangeSlotCanvas::startSolt() {
    spin = moveTo(column.get(), 0, -PITCH * (column->count() - 1), SPIN_SECONDS, slowingDown);
    spin->onComplete(this, [this] {
        clearing = after(1, this, &CreditsExchangeSlotCanvas::resetAllCard);
        bubble("EndSolt");
    });
}

void CreditsExchangeSlotCanvas::resetAllCard() {
    if (spin)
        spin->cancel();
    if (clearing)
        clearing->cancel();
    column->clear();
    column->setY(0);
    setVisible(false);
}

void MainSlotCanvas::initialize() {
    setSize(363, 437);
    lever = add(picture("shop/slot-lever", PICTURES), 352, 220);
    lever->setPivot(0, 165);
    add(picture("shop/slot-bg", PICTURES));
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
        lever->setScaleY(-0.7);
        tween(lever.get(), 0.5, ease::outBack)->animate(&Image::scaleY, &Image::setScaleY, 1);
    }
}

void MainSlotCanvas::fillCardData(const std::vector<Value>& cards, const Ref<CardData>& result) {
    reel->fillCardData(cards, result);
    SoundManager::playEffect("tearPackage");
    const auto frames = static_cast<double>(textures("shop/horn-icon", "modulesUI2").size());
    horn = after(frames / HORN_FPS, reel.get(), &CreditsExchangeSlotCanvas::startSolt);
}

void MainSlotCanvas::resetSlotEffect() {
    if (horn)
        horn->cancel();
    reel->resetAllCard();
}

}  // namespace game::shop
