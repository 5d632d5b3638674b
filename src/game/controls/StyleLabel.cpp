/*
 * Writes a value as coloured text and blinks when it changes. fadeLabel() stores the new value and
 * starts a timer, whose calls to blink() rewrite the old value until the last one takes over the
 * new. A different value that arrives meanwhile restarts the blinking from the same old value.
 */
#include "game/controls/StyleLabel.h"

#include "game/controls/Create.h"

namespace game {

namespace {

constexpr double BLINK_INTERVAL_MILLISECONDS = 100;
constexpr int BLINK_STEPS = 5;

constexpr int TEN_THOUSAND = 10000;
/// From this amount on, only the ten thousands are written and the rest is omitted.
constexpr int MIN_ROUNDED_AMOUNT = 10'000'000;

}  // namespace

StyleLabel::StyleLabel(std::string_view type)
    : isAmount(type.empty()),
      timer(adopt(make<Timer>(BLINK_INTERVAL_MILLISECONDS, this, &StyleLabel::blink, BLINK_STEPS))) {
    setMarkup(true);
}

void StyleLabel::fadeLabel(const Value& newNum, int type, std::string_view color) {
    newData = newNum;
    if (!oldData_.toBool()) {
        oldData_ = newNum;
        setText(coloured(color, newNum.toText()));
        return;
    }
    baseColour = color;
    timer->reset();
    if (oldData_.toText() == newNum.toText())
        return setText(coloured(color, textOf(oldData_)));
    blinkColour = type == 1 ? "#00FF00" : "#FF0000";
    timer->start();
}

void StyleLabel::blink() {
    // At call 5 the new value takes over. As 5 is odd, it appears in the base colour, while calls
    // 2 and 4 use the blink colour.
    if (timer->callCount() == BLINK_STEPS)
        oldData_ = newData;
    const bool hasBlinkColour = timer->callCount() % 2 == 0;
    setText(coloured(hasBlinkColour ? blinkColour : baseColour, textOf(oldData_)));
}

std::string StyleLabel::textOf(const Value& value) const {
    return isAmount ? getSilver(value, game::text("wan")) : value.toText();
}

// Examples: 1234, 12万, 12万3456, 1234万. Negative amounts are shortened from -1000000 on, because the sign
// needs the space of a digit.
std::string StyleLabel::getSilver(const Value& money, std::string_view wan) {
    const double amount = money.toReal();
    // A fraction, or an amount beyond this range, counts as 0.
    const bool isWhole = amount == std::trunc(amount) && std::abs(amount) <= 0x7FFFFFFF;
    const int silver = isWhole ? static_cast<int>(amount) : 0;
    const std::string tenThousands = std::to_string(silver / TEN_THOUSAND) + std::string(wan);
    // Must come before the next test, which would write every negative amount in full. 12345678
    // gives 1234万, and -1234567 gives -123万.
    if (silver >= MIN_ROUNDED_AMOUNT || silver <= -MIN_ROUNDED_AMOUNT / 10)
        return tenThousands;
    if (silver < TEN_THOUSAND)
        return std::to_string(silver);
    return silver % TEN_THOUSAND ? tenThousands + std::to_string(silver % TEN_THOUSAND) : tenThousands;
}

}  // namespace game
