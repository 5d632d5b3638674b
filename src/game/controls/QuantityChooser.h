// An input for a quantity: a text field between the buttons "-" and "+". By default, there is also a button
// for the largest quantity. Raises "change" when the quantity changes.
//
//     number = add(make<QuantityChooser>(1, 99), 60, 120);
//     number->on("change", this, &LanternView::showTotalPrice);
#pragma once

#include "game/controls/CustomButton.h"
#include "kit/TextInput.h"

namespace game {

class QuantityChooser : public Control {
public:
    /// The additional buttons: one for the largest quantity, "-5" and "+5", or none.
    enum class ExtraButtons { Maximum, FiveSteps, None };

    QuantityChooser(int minQuantity, int maxQuantity, ExtraButtons extra = ExtraButtons::Maximum);

    /// The chosen quantity. A typed quantity can be less than the minimum. An empty field counts as 0.
    int quantity() const;
    void setQuantity(int quantity);

    /// The functions for taps on "-", "+" and the button for the largest quantity. By default, they change
    /// the quantity, as "-5" and "+5" always do.
    struct TapHandlers {
        Callback<> fewer, more, maximum;
    };
    void setTapHandlers(TapHandlers handlers) { tapHandlers = std::move(handlers); }

protected:
    void initialize() override;
    void draw() override;

private:
    void onTyped();

    const int minQuantity;
    const int maxQuantity;
    const ExtraButtons extra;
    TapHandlers tapHandlers;
    Ref<TextInput> field;
    // The buttons to the left and to the right of the field, each from left to right.
    std::vector<Ref<CustomButton>> buttonsBefore, buttonsAfter;
};

}  // namespace game
