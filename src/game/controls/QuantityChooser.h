// How many: a number between "-" and "+", which can also be typed, and a button for the most there can be.
// Raises "change". Given a width, the number takes what the buttons leave.
//
//     number = add(make<QuantityChooser>(1, 99), 60, 120);
//     number->on("change", this, &BuyPopup::showTotal);
#pragma once

#include "game/controls/CustomButton.h"
#include "kit/TextInput.h"

namespace game {

class QuantityChooser : public Control {
public:
    /// Beside "-" and "+": the button for the most, "-5" and "+5", or nothing.
    enum class Extra { Most, Fives, None };

    QuantityChooser(int least, int most, Extra extra = Extra::Most);

    /// An empty field is 0.
    int quantity() const;
    void setQuantity(int quantity);

    /// What its buttons do. A pop-up may answer them itself.
    struct Taps {
        Callback<> fewer, more, most;
    };
    void setTaps(Taps taps) { answers = std::move(taps); }

protected:
    void initialize() override;
    void draw() override;

private:
    void onTyped();

    const int least;
    const int most;
    const Extra extra;
    Taps answers;
    Ref<TextInput> field;
    // The buttons on either side of the field, from left to right.
    std::vector<Ref<CustomButton>> before, behind;
};

}  // namespace game
