// The window with the list of saved reports.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/report/ReportModel.h"

namespace game::report {

/// Raises "DeleteReport" with the key of a report, "SaveReport" with "" for the latest battle, and
/// "ShareReport" with the complete data of the request.
class ReportView : public ViewOf<ReportModel, Window> {
    void initialize() override;
    void openSharePopup(const Value& key);

    Ref<Control> sharePopup;
};

}  // namespace game::report
