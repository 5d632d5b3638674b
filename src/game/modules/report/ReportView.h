// The window of the saved reports.
#pragma once

#include "game/controls/windows/Window.h"

namespace game::report {

/// Raises "SaveReport" and "DeleteReport" with a report's key, and "ShareReport" with the whole request.
class ReportView : public Window {
    void initialize() override;
    void share(const std::string& key);

    Ref<Control> sharePopup;
};

}  // namespace game::report
