// The base class of nearly all list cells in the game. It recognises taps, double taps and holds.
//
// A tap selects the cell. A derived cell can enable double taps or holds, but not both. With double taps, a
// single tap selects only after a short wait. A hold does not select the cell. Derived cells create their
// parts in initialize() and fill them in commitData().
#pragma once

#include "engine/display/Touch.h"
#include "engine/time/Timer.h"
#include "game/base/View.h"
#include "kit/List.h"

namespace game {

/// Raises "DoubleTap" and "StartHold" with the cell's data, and "EndHold" without data. All three events
/// bubble.
class BaseListItemRenderer : public ListCell {
public:
    /// The longest time between the two taps of a double tap, in milliseconds.
    static constexpr double DOUBLE_TAP_INTERVAL = 350;
    /// The time after which a touch becomes a hold, in milliseconds.
    static constexpr double HODING_INTERVAL = 700;

    BaseListItemRenderer();

    void setOwner(List* owner) override;

    /// Whether a tap selects the cell. In a cell with double taps, this setting only says whether double taps
    /// are reported.
    virtual bool isTapEnabled() const { return isTapEnabled_; }
    virtual void setTapEnabled(bool enabled) { isTapEnabled_ = enabled; }
    /// Double taps and holds exclude each other: after one of them was enabled, the other can't be enabled
    /// any more.
    virtual bool isDoubleTapEnabled() const { return isDoubleTapEnabled_; }
    virtual void setDoubleTapEnabled(bool enabled);
    virtual bool isHoldingEnabled() const { return isHoldingEnabled_; }
    virtual void setHoldingEnabled(bool enabled);
    /// The id of the touch that can still become a tap, or -1 if there is none.
    virtual int touchPointID() const { return touchPointID_; }

protected:
    /// Fills the parts with data(). It is called when the cell is first drawn, when it gets another entry,
    /// and when the same entry has changed. data() can be none.
    virtual void commitData() {}
    void draw() override;

    void touchHandler(engine::Event& event) override;
    virtual void checkHolding();
    virtual void checkDoubleTap();
    virtual void doubleTap();
    virtual void stageTouchHandler(engine::Event& event);
    virtual void checkTapHandler();
    virtual void startHoldHandler();
    virtual void removedFromStageHandler() { touchPointID_ = NO_TOUCH; }
    virtual void ownerScrollHandler() { touchPointID_ = NO_TOUCH; }

    /// Follows one finger. Returns true when the finger touches the cell, and when it lifts, unless the list
    /// was scrolled or the cell was removed in between.
    bool trackTouch(const Touch& touch);
    /// For cells that report taps instead of being selected. Raises "Tap" with the cell's data when the
    /// finger lifts, even outside the cell, but not if the touch has scrolled or dragged something.
    void reportTap(engine::Event& event);

    void onDispose() override;

private:
    static constexpr int NO_TOUCH = -1;

    void watchHold(const engine::Touch& touch);
    void endHold();

    int touchPointID_ = NO_TOUCH;
    int heldTouchID = NO_TOUCH;
    bool isTapEnabled_ = true;
    bool isDoubleTapEnabled_ = false;
    bool isHoldingEnabled_ = false;
    bool isHolding = false;
    bool isAwaitingSecondTap = false;
    Ref<engine::Timer> gestureTimer;
    // The stage that reports the end of the hold. It is stored because the cell may have left the stage by
    // then.
    Weak<Stage> holdStage;
};

}  // namespace game
