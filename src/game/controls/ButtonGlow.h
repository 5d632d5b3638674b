// An animated ring of light around a button, for example while a reward is waiting behind it.
//
//     glow = add(make<ButtonGlow>(mail.get()));
//     glow->setOn(unread > 0);
#pragma once

#include "engine/display/Image.h"
#include "game/base/View.h"

namespace game {

class ButtonGlow : public engine::FrameClip {
public:
    /// Places the glow around the current position of `button`, moved by `offset`. The glow and the button
    /// must have the same parent. Without a button, call placeAround() later.
    explicit ButtonGlow(const Control* button = nullptr, Point offset = {});

    /// While the glow is off, it is hidden and its animation does not run.
    void setOn(bool isOn);
    bool isOn() const { return isVisible(); }
    /// Moves the glow to the current position of `button`, plus `offset`.
    void placeAround(const Control& button, Point offset = {});
};

}  // namespace game
