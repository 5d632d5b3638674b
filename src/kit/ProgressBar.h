// A bar that fills from the left.
#pragma once

#include "kit/Control.h"
#include "kit/Skin.h"

namespace kit {

class ProgressBar : public Control {
public:
    ProgressBar();
    ~ProgressBar() override;

    /// The filled part of the bar, from 0 to 1.
    double value() const { return value_; }
    void setValue(double value);

    void setSkins(Skin background, Skin fill);
    /// Sets the distance between the fill and the edges of the background.
    void setInset(double inset);

protected:
    void draw() override;

private:
    double value_ = 0;
    double inset = 0;
    Skin backgroundSkin;
    Skin fillSkin;
    Ref<engine::NineSlice> background;
    Ref<engine::NineSlice> fill;
};

}  // namespace kit
