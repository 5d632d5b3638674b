// A number that blinks when it changes: red or green, the old value first, then the new one.
//
//     silver->fadeLabel(user.silver, user.silver > silver->oldData().toInt());
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/CustomLabel.h"

namespace game {

class StyleLabel : public CustomLabel {
public:
    /// Without a type values are amounts, and large ones are written in ten thousands; with any type, such as
    /// "normal", they are written as they are.
    explicit StyleLabel(std::string_view type = "");

    /// `type` 1 blinks green, 0 red; `color` is that of the text.
    void fadeLabel(const Value& newNum, int type = 0, std::string_view color = "#ffffff");
    /// Takes note of what the screen has written itself.
    void setOldData(const Value& data) { shown = data; }
    const Value& oldData() const { return shown; }

    static std::string getSilver(const Value& money, std::string_view wan);

protected:
    void onDispose() override;

private:
    void blink();
    std::string written(const Value& value) const;

    const bool isAmount;
    Value shown;
    Value newest;
    std::string baseColour;
    std::string blinkColour;
    Ref<Timer> timer;
};

}  // namespace game
