/*
 * Turns events into requests to the model. The list is loaded again each time the view comes onto
 * the stage.
 */
#include "game/modules/report/ReportController.h"

#include "engine/core/Event.h"
#include "game/base/Module.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::report {

void ReportController::initialize() {
    view()->on("addedToStage", this, [this] { model()->request("Initialize"); });
    // A save can come from the module itself or from its view, so both are listened to.
    requestWithKeyOn(*owner(), "SaveReport", "Save");
    requestWithKeyOn(*view(), "SaveReport", "Save");
    requestWithKeyOn(*view(), "DeleteReport", "Delete");
    requestOn("ShareReport", "Share");
}

void ReportController::requestWithKeyOn(Object& source, std::string_view event, const char* service) {
    source.on(event, this, [this, service](Event& raisedEvent) {
        // The data of the event is the report's key itself, not an object that holds it.
        model()->request(service, {{"user_id", DataManager::userData->id}, {"rpt_key", raisedEvent.data}});
    });
}

}  // namespace game::report
