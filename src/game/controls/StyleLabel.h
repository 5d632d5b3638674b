// A number that blinks in red or green when it changes. It shows the old value while it blinks, and then the
// new one.
//
//     silver->fadeLabel(user.silver, user.silver > silver->oldData().toInt());
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/CustomLabel.h"

namespace game {

class StyleLabel : public CustomLabel {
public:
    /// With an empty `type`, the values are amounts, and large amounts are written in units of 万 (ten
    /// thousand). With any other type, such as "normal", the values are written in full.
    explicit StyleLabel(std::string_view type = "");

    /// Shows a new value. The label blinks green if `type` is 1, and red if it is 0. If there is no old value
    /// or if it is the number 0, the label does not blink, and writes the new value in full. `color` is the
    /// normal colour of the text.
    void fadeLabel(const Value& newNum, int type = 0, std::string_view color = "#ffffff");
    /// Sets the old value without changing the text. Necessary if the first text was set with setText().
    void setOldData(const Value& data) { oldData_ = data; }
    const Value& oldData() const { return oldData_; }

    /// Returns an amount as text. From ten thousand on, it is in units of 万. `wan` is the text for this unit.
    static std::string getSilver(const Value& money, std::string_view wan);

private:
    void blink();
    std::string textOf(const Value& value) const;

    const bool isAmount;
    Value oldData_;
    Value newData;
    std::string baseColour;
    std::string blinkColour;
    Ref<Timer> timer;
};

}  // namespace game
