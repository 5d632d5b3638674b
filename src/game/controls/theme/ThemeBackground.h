// The base classes for controls with a background. The background always has the size of the control.
#pragma once

#include "game/base/View.h"

namespace game {

/// Adds a background to a control of any base class.
template <class Base>
class Backed : public Base {
public:
    using Base::Base;

    /// Sets a new background. The old one is disposed.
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

/// Places a layer of a frame at (x, y). `less` says by how many pixels the layer is narrower and lower than
/// the frame.
void placeInFrame(DisplayObject* layer, const Control& frame, double x, double y, double less);

}  // namespace game
