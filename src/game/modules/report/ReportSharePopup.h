// The pop-up in which the player writes a short text for a report, and chooses the chat channel in which he
// shares the report.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/TextInput.h"

namespace game::report {

/// Raises the bubbling event "ShareReport" with the complete data of the request.
class ReportSharePopup : public Popup {
public:
    explicit ReportSharePopup(Value key) : key(std::move(key)) {}

private:
    void initialize() override;
    void share(int channel);

    const Value key;
    Ref<TextInput> input;
};

}  // namespace game::report
