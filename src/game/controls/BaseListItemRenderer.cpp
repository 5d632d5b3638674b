#include "game/controls/BaseListItemRenderer.h"

#include "engine/core/Event.h"
#include "engine/display/Stage.h"
#include "game/controls/ControlsEvent.h"

namespace game {

BaseListItemRenderer::BaseListItemRenderer() {
    on("removedFromStage", this, &BaseListItemRenderer::removedFromStageHandler);
}

void BaseListItemRenderer::setOwner(List* newOwner) {
    if (newOwner == owner())
        return;
    if (owner())
        owner()->off("scroll", this, &BaseListItemRenderer::ownerScrollHandler);
    if (newOwner)
        newOwner->on("scroll", this, &BaseListItemRenderer::ownerScrollHandler);
    ListCell::setOwner(newOwner);
}

void BaseListItemRenderer::setDoubleTapEnabled(bool enabled) {
    if (!enabled || timer)
        return;
    doubleTapEnabled = true;
    timer = make<Timer>(DOUBLE_TAP_INTERVAL, this, &BaseListItemRenderer::checkTapHandler, 1);
}

void BaseListItemRenderer::setHoldingEnabled(bool enabled) {
    if (!enabled || timer)
        return;
    holdingEnabled = true;
    timer = make<Timer>(HODING_INTERVAL, this, &BaseListItemRenderer::startHoldHandler, 1);
}

void BaseListItemRenderer::draw() {
    if (isInvalid(Flag::Data))
        commitData();
}

bool BaseListItemRenderer::follow(const Touch& touch) {
    if (followed == NONE && touch.began()) {
        followed = touch.id();
        return true;
    }
    if (touch.id() != followed || !touch.ended())
        return false;
    followed = NONE;
    return true;
}

void BaseListItemRenderer::touchHandler(Event& event) {
    const Touch& touch = Touch::of(event);
    if (!follow(touch))
        return;
    if (touch.began()) {
        if (holdingEnabled)
            watchHold(touch);
        return;
    }
    if (isSelected() || touch.isLostTo(this) || !touch.isOver(*this))
        return;
    if (holdingEnabled)
        checkHolding();
    else if (doubleTapEnabled)
        checkDoubleTap();
    else if (tapEnabled)
        setSelected(true);
}

// Holding ------------------------------------------------------------------------------------------------

void BaseListItemRenderer::watchHold(const Touch& touch) {
    held = touch.id();
    timer->reset();
    timer->start();
    watched = stage();
    watched->on("touch", this, &BaseListItemRenderer::stageTouchHandler);
}

void BaseListItemRenderer::startHoldHandler() {
    holding = true;
    bubble(ControlsEvent::START_HOLD, data());
}

void BaseListItemRenderer::stageTouchHandler(Event& event) {
    const Touch& touch = Touch::of(event);
    if (touch.id() == held && touch.ended())
        endHold();
}

void BaseListItemRenderer::endHold() {
    held = NONE;
    if (const Ref<Stage> stage = watched.lock())
        stage->off("touch", this, &BaseListItemRenderer::stageTouchHandler);
    timer->reset();
    if (std::exchange(holding, false))
        bubble(ControlsEvent::END_HOLD);
}

// The end of a touch reaches the cell before it reaches the stage, so `isHolding` is still set here after a
// hold.
void BaseListItemRenderer::checkHolding() {
    if (holding)
        return;
    timer->reset();
    if (tapEnabled)
        setSelected(true);
}

// Double taps --------------------------------------------------------------------------------------------

void BaseListItemRenderer::checkDoubleTap() {
    timer->reset();
    tapped = !tapped;
    if (tapped)
        timer->start();
    else
        doubleTap();
}

void BaseListItemRenderer::doubleTap() {
    if (tapEnabled)
        bubble(ControlsEvent::DOUBLE_TAP, data());
}

void BaseListItemRenderer::checkTapHandler() {
    if (std::exchange(tapped, false))
        setSelected(true);
}

void BaseListItemRenderer::reportTap(Event& event) {
    const Touch& touch = Touch::of(event);
    if (follow(touch) && touch.ended() && !touch.isLostTo(this))
        dispatch(ControlsEvent::TAP, data());
}

void BaseListItemRenderer::onDispose() {
    if (held != NONE)
        endHold();
    if (timer)
        timer->dispose();
    setOwner(nullptr);
    ListCell::onDispose();
}

}  // namespace game
