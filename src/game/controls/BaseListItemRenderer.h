// The base of every list cell of the game, with the game's rules for fingers.
//
// A tap selects. A cell may also ask for double taps, which make it wait a moment before a tap selects, or
// for holds; a hold selects nothing. Derived cells build their parts in initialize() and fill them in
// commitData().
#pragma once

#include "engine/display/Touch.h"
#include "engine/time/Timer.h"
#include "game/base/View.h"
#include "kit/List.h"

namespace game {

/// Raises "DoubleTap" and "StartHold" with its data, and "EndHold"; all of them bubble.
class BaseListItemRenderer : public ListCell {
public:
    /// In milliseconds.
    static constexpr double DOUBLE_TAP_INTERVAL = 350;
    static constexpr double HODING_INTERVAL = 700;

    BaseListItemRenderer();

    void setOwner(List* owner) override;

    /// Whether a tap selects.
    virtual bool isTapEnabled() const { return tapEnabled; }
    virtual void setTapEnabled(bool enabled) { tapEnabled = enabled; }
    /// The first of the two that is turned on stays.
    virtual bool isDoubleTapEnabled() const { return doubleTapEnabled; }
    virtual void setDoubleTapEnabled(bool enabled);
    virtual bool isHoldingEnabled() const { return holdingEnabled; }
    virtual void setHoldingEnabled(bool enabled);
    /// The finger that may become a tap, or -1.
    virtual int touchPointID() const { return followed; }

protected:
    /// Fills the parts with the data; called whenever another entry is to be shown, or the same one anew.
    virtual void commitData() {}
    void draw() override;

    void touchHandler(engine::Event& event) override;
    virtual void checkHolding();
    virtual void checkDoubleTap();
    virtual void doubleTap();
    virtual void stageTouchHandler(engine::Event& event);
    virtual void checkTapHandler();
    virtual void startHoldHandler();
    virtual void removedFromStageHandler() { followed = NONE; }
    virtual void ownerScrollHandler() { followed = NONE; }

    /// Follows one finger at a time: true at its first contact, and at its end if nothing came between.
    bool follow(const Touch& touch);
    /// For cells that report taps instead of being selected: raises "Tap" with the data when the finger
    /// lifts, wherever that is.
    void reportTap(engine::Event& event);

    void onDispose() override;

private:
    static constexpr int NONE = -1;

    void watchHold(const engine::Touch& touch);
    void endHold();

    int followed = NONE;
    int held = NONE;
    bool tapEnabled = true;
    bool doubleTapEnabled = false;
    bool holdingEnabled = false;
    bool holding = false;
    bool tapped = false;
    Ref<engine::Timer> timer;
    // Where the hold is watched, also after this cell has left it.
    Weak<Stage> watched;
};

}  // namespace game
