// The light that runs around a button with something to give.
//
//     glow = add(make<ButtonGlow>(mail.get()));
//     glow->setOn(unread > 0);
#pragma once

#include "engine/display/Image.h"
#include "game/base/View.h"

namespace game {

class ButtonGlow : public engine::FrameClip {
public:
    /// Round the middle of a button, as it stands now in the same parent; moved from there by an offset.
    explicit ButtonGlow(const Control* button = nullptr, Point offset = {});

    /// Off it is hidden, and costs nothing.
    void setOn(bool isOn);
    bool isOn() const { return isVisible(); }
    void stayAround(const Control& button, Point offset = {});
};

}  // namespace game
