/*
 * Keeps the list of saved reports and handles the replies to saving, deleting and sharing. Saving
 * and deleting load the list anew instead of changing it here, so its content comes from the
 * server alone.
 */
#include "game/modules/report/ReportModel.h"

#include "game/base/Notices.h"
#include "game/net/cmd/ReportCmd.h"
#include "game/records/report/ReportData.h"

namespace game::report {

void ReportModel::initialize() {
    // Records are told apart by their report key.
    reportCollection->setKey("rpt_key");
    const ServiceOptions actionOptions{
        .result = ResultAt::TopLevel, .dropsRepeats = true, .reloadService = "Initialize"};
    addRequest("Save", ReportCmd::SAVE, &ReportModel::onSave, actionOptions);
    addService("Initialize", ReportCmd::LIST, &ReportModel::onList,
               {.result = ResultAt::None, .bringsList = true});
    addService("Delete", ReportCmd::DELETE, &ReportModel::onDelete, actionOptions);
    addService("Share", ReportCmd::SHARE, &ReportModel::onShare, actionOptions);
}

void ReportModel::onSave(const Reply& reply) {
    // Runs whatever the server answered. The message then tells the player the result.
    request("Initialize");
    showMessageOf(reply);
}

void ReportModel::onList(const Reply& reply) {
    // After a refusal, the previous list stays as it was.
    if (reply.acceptedOrShowRefusal())
        reportCollection->replaceAll(reply.value.records<ReportData>());
}

void ReportModel::onDelete(const Reply& reply) {
    if (reply.acceptedOrShowRefusal())
        request("Initialize");
}

void ReportModel::onShare(const Reply& reply) {
    if (reply.acceptedOrShowRefusal())
        dispatch("ShareSucceed");
}

}  // namespace game::report
