// How many: a number between "-" and "+", which can also be typed, and a button for the most there can be.
// Raises "change".
//
//     number = add(make<QuantityChooser>(1, 99), 60, 120);
//     number->on("change", this, &BuyPopup::showTotal);
#pragma once

#include "game/controls/CustomButton.h"
#include "kit/TextInput.h"

namespace game {

class QuantityChooser : public Control {
public:
    QuantityChooser(int least, int most);

    /// An empty field is 0.
    int quantity() const;
    void setQuantity(int quantity);
    void setMost(int most);

    /// What its buttons do. A pop-up may answer them itself.
    struct Taps {
        Callback<> fewer, more, most;
    };
    void setTaps(Taps taps) { answers = std::move(taps); }

protected:
    void initialize() override;

private:
    void onTyped();

    int least;
    int most;
    Taps answers;
    Ref<TextInput> field;
};

}  // namespace game
