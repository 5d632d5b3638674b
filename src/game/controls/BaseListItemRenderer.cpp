/*
 * Turns the touches on a list cell into a selection, a double tap or a hold. touchHandler() lets
 * trackTouch() pick out the start and end of one finger, and at the end passes the tap to the
 * check for the enabled gesture. Both gestures share gestureTimer: for a hold it runs from the
 * start of the touch, for a double tap from the end of the first tap. The end of a hold comes from
 * the stage, not from the cell.
 */
#include "game/controls/BaseListItemRenderer.h"

#include "engine/core/Event.h"
#include "engine/display/Stage.h"
#include "game/controls/ControlsEvent.h"
#include "kit/PopUps.h"

namespace game {

BaseListItemRenderer::BaseListItemRenderer() {
    on("removedFromStage", this, &BaseListItemRenderer::removedFromStageHandler);
}

// The scroll listener must leave the old list before ListCell::setOwner() replaces owner().
// Otherwise the old list would keep calling this cell.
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
    // An existing timer means that one of the two gestures is already enabled, and its callback
    // fits only that gesture.
    if (!enabled || gestureTimer)
        return;
    isDoubleTapEnabled_ = true;
    gestureTimer = make<Timer>(DOUBLE_TAP_INTERVAL, this, &BaseListItemRenderer::checkTapHandler, 1);
}

void BaseListItemRenderer::setHoldingEnabled(bool enabled) {
    if (!enabled || gestureTimer)
        return;
    isHoldingEnabled_ = true;
    gestureTimer = make<Timer>(HODING_INTERVAL, this, &BaseListItemRenderer::startHoldHandler, 1);
}

void BaseListItemRenderer::draw() {
    if (isInvalid(Flag::Data))
        commitData();
}

bool BaseListItemRenderer::trackTouch(const Touch& touch) {
    // While finger 3 is tracked, finger 5 is ignored. After a scroll or a removal the stored id is
    // NO_TOUCH, so the end of the old touch no longer matches and gives no tap.
    if (touchPointID_ == NO_TOUCH && touch.began()) {
        touchPointID_ = touch.id();
        return true;
    }
    if (touch.id() != touchPointID_ || !touch.ended())
        return false;
    touchPointID_ = NO_TOUCH;
    return true;
}

void BaseListItemRenderer::touchHandler(Event& event) {
    const Touch& touch = Touch::of(event);
    if (!trackTouch(touch))
        return;
    if (touch.began()) {
        if (isHoldingEnabled_)
            watchHold(touch);
        return;
    }
    if (isSelected() || touch.isClaimedByOtherThan(this) || !touch.isOver(*this))
        return;
    if (isHoldingEnabled_)
        checkHolding();
    else if (isDoubleTapEnabled_)
        checkDoubleTap();
    else if (isTapEnabled_)
        setSelected(true);
}

// Holding ------------------------------------------------------------------------------------------------

void BaseListItemRenderer::watchHold(const Touch& touch) {
    // This id is separate from touchPointID_, which scrolling clears. The hold must still find its
    // finger then, so that END_HOLD follows START_HOLD.
    heldTouchID = touch.id();
    gestureTimer->reset();
    gestureTimer->start();
    holdStage = stage();
    holdStage->on("touch", this, &BaseListItemRenderer::stageTouchHandler);
}

void BaseListItemRenderer::startHoldHandler() {
    isHolding = true;
    bubble(ControlsEvent::START_HOLD, data());
}

void BaseListItemRenderer::stageTouchHandler(Event& event) {
    const Touch& touch = Touch::of(event);
    if (touch.id() == heldTouchID && touch.ended())
        endHold();
}

void BaseListItemRenderer::endHold() {
    heldTouchID = NO_TOUCH;
    if (const Ref<Stage> stage = holdStage.lock())
        stage->off("touch", this, &BaseListItemRenderer::stageTouchHandler);
    gestureTimer->reset();
    // Short touches also end here, but END_HOLD is raised only if START_HOLD was.
    if (std::exchange(isHolding, false))
        bubble(ControlsEvent::END_HOLD);
}

// A touch that was a hold selects nothing. `isHolding` is still set here, because it is only reset when the
// end of the touch reaches the stage.
void BaseListItemRenderer::checkHolding() {
    if (isHolding)
        return;
    gestureTimer->reset();
    if (isTapEnabled_)
        setSelected(true);
}

// Double taps --------------------------------------------------------------------------------------------

void BaseListItemRenderer::checkDoubleTap() {
    gestureTimer->reset();
    // Taps at 0 and 200 ms flip the flag twice and make a double tap. Without a second tap, the
    // timer calls checkTapHandler() after 350 ms, and the first tap can select the cell.
    isAwaitingSecondTap = !isAwaitingSecondTap;
    if (isAwaitingSecondTap)
        gestureTimer->start();
    else
        doubleTap();
}

void BaseListItemRenderer::doubleTap() {
    if (isTapEnabled_)
        bubble(ControlsEvent::DOUBLE_TAP, data());
}

// The tap does not count if the cell has left the stage in the meantime, or if a pop-up now covers it.
// Otherwise, quick taps on two cells could ask the same question twice. After the first answer, the second
// question would show an old price.
void BaseListItemRenderer::checkTapHandler() {
    // The exchange comes first, so that the flag is cleared even if the tap does not count.
    // Otherwise the next tap would pass for the second of a pair.
    if (std::exchange(isAwaitingSecondTap, false) && isOnStage() && !PopUps::isCovered(this))
        setSelected(true);
}

void BaseListItemRenderer::reportTap(Event& event) {
    const Touch& touch = Touch::of(event);
    // trackTouch() must see the start of the touch too, because it stores the finger's id there.
    if (trackTouch(touch) && touch.ended() && !touch.isClaimedByOtherThan(this))
        dispatch(ControlsEvent::TAP, data());
}

void BaseListItemRenderer::onDispose() {
    // endHold() resets the timer, so it must run before the timer is disposed.
    if (heldTouchID != NO_TOUCH)
        endHold();
    if (gestureTimer)
        gestureTimer->dispose();
    setOwner(nullptr);
    ListCell::onDispose();
}

}  // namespace game
