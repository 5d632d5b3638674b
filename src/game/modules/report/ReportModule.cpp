/*
 * Connects the model, the view and the controller of the saved reports when the module starts.
 */
#include "game/modules/report/ReportModule.h"

#include "game/modules/report/ReportController.h"
#include "game/modules/report/ReportModel.h"
#include "game/modules/report/ReportView.h"

namespace game::report {

void ReportModule::initialize() {
    build<ReportModel, ReportView, ReportController>();
}

}  // namespace game::report
