#include "game/controls/StyleLabel.h"

#include "game/controls/Create.h"

namespace game {

namespace {

constexpr double BLINK_INTERVAL = 100;
constexpr int BLINKS = 5;

constexpr int TEN_THOUSAND = 10000;
/// From this amount on, only the ten thousands are written and the rest is omitted.
constexpr int MANY = 10'000'000;

}  // namespace

StyleLabel::StyleLabel(std::string_view type)
    : isAmount(type.empty()), timer(make<Timer>(BLINK_INTERVAL, this, &StyleLabel::blink, BLINKS)) {
    setMarkup(true);
}

void StyleLabel::fadeLabel(const Value& newNum, int type, std::string_view color) {
    newest = newNum;
    if (!shown.toBool()) {
        shown = newNum;
        setText(coloured(color, newNum.toText()));
        return;
    }
    baseColour = color;
    timer->reset();
    if (shown.toText() == newNum.toText())
        return setText(coloured(color, written(shown)));
    blinkColour = type == 1 ? "#00FF00" : "#FF0000";
    timer->start();
}

void StyleLabel::blink() {
    if (timer->fired() == BLINKS)
        shown = newest;
    const bool lit = timer->fired() % 2 == 0;
    setText(coloured(lit ? blinkColour : baseColour, written(shown)));
}

std::string StyleLabel::written(const Value& value) const {
    return isAmount ? getSilver(value, game::text("wan")) : value.toText();
}

// Examples: 1234, 12万, 12万3456, 1234万.
std::string StyleLabel::getSilver(const Value& money, std::string_view wan) {
    const double amount = money.toReal();
    const bool isWhole = amount == std::trunc(amount) && std::abs(amount) <= 0x7FFFFFFF;
    const int silver = isWhole ? static_cast<int>(amount) : 0;
    const std::string tenThousands = std::to_string(silver / TEN_THOUSAND) + std::string(wan);
    if (silver >= MANY || silver <= -MANY / 10)
        return tenThousands;
    if (silver < TEN_THOUSAND)
        return std::to_string(silver);
    return silver % TEN_THOUSAND ? tenThousands + std::to_string(silver % TEN_THOUSAND) : tenThousands;
}

void StyleLabel::onDispose() {
    timer->dispose();
    CustomLabel::onDispose();
}

}  // namespace game
