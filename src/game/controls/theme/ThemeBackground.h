// The base classes for controls with a background. The background has the size of the control, unless a
// derived class places it differently.
#pragma once

#include "game/base/View.h"

namespace game {

/// Adds a background to a control of any base class.
template <class Base>
class WithBackground : public Base {
public:
    using Base::Base;

    /// Sets a new background. The old one is disposed.
    virtual void setBackground(Ref<DisplayObject> background) {
        if (background == background_)
            return;
        if (background_)
            background_->dispose();
        background_ = std::move(background);
        if (background_)
            this->addAt(background_, 0);
        this->invalidate(Flag::Styles);
    }
    DisplayObject* background() const { return background_.get(); }

protected:
    void draw() override {
        if (background_)
            background_->place(0, 0, this->width(), this->height());
    }

private:
    Ref<DisplayObject> background_;
};

class ThemeBackground : public WithBackground<Control> {};

/// Places a layer of a frame at (x, y). The width and the height of the layer are `sizeDifference` pixels
/// less than those of the frame.
void placeInFrame(DisplayObject* layer, const Control& frame, double x, double y, double sizeDifference);

}  // namespace game
