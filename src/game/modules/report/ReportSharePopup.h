// Asks for a few words to go with a report, and where to share it.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/TextInput.h"

namespace game::report {

/// Bubbles "ShareReport" with the whole request.
class ReportSharePopup : public Popup {
public:
    explicit ReportSharePopup(std::string key) : key(std::move(key)) {}

private:
    void initialize() override;
    void share(int channel);

    const std::string key;
    Ref<TextInput> input;
};

}  // namespace game::report
