// A frame with a picture behind it, which is stretched with the frame.
#pragma once

#include "game/base/View.h"

namespace game {

/// The background of a control of any base class.
template <class Base>
class Backed : public Base {
public:
    using Base::Base;

    /// Replaces and disposes the one before.
    virtual void setBackground(Ref<DisplayObject> background) {
        if (background == backdrop)
            return;
        if (backdrop)
            backdrop->dispose();
        backdrop = std::move(background);
        if (backdrop)
            this->addAt(backdrop, 0);
        this->invalidate(Flag::Styles);
    }
    DisplayObject* background() const { return backdrop.get(); }

protected:
    void draw() override {
        if (backdrop)
            backdrop->place(0, 0, this->width(), this->height());
    }

private:
    Ref<DisplayObject> backdrop;
};

class ThemeBackground : public Backed<Control> {};

/// Places one layer of a frame at (x, y), smaller than the frame by `less` both ways.
void placeInFrame(DisplayObject* layer, const Control& frame, double x, double y, double less);

}  // namespace game
