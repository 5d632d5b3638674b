/*
 * Connects the forge's view with its model: requests from the view are checked against the forge
 * rules and sent on, and results go back to the panel that shows the piece. Strengthening and
 * breakthrough share one path, requestStrengthening(), and differ in the service and one flag.
 * Results pass through onResult, which reloads the equipment when a panel does not accept them.
 * The reloaded list then reaches both views through showEquipment().
 */
#include "game/modules/smithy/SmithyController.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/smithy/ForgeRules.h"

namespace game::smithy {

void SmithyController::initialize() {
    for (const char* event : {"openThroughRequest", "openInheritRequest"})
        model()->on(event, this, [this] { model()->refresh(); });
    view()->on("strengthenRequest", this,
               [this](Event& event) { requestStrengthening("strengthenEquip", event.data, false); });
    view()->on("throughEquip", this,
               [this](Event& event) { requestStrengthening("throughEquip", event.data, true); });
    view()->on("inheritRequest", this, &SmithyController::requestInheritance);
    requestOn("buyMaterialsRequest", "buyStone");

    model()->on("openEquipResult", this, &SmithyController::showEquipment);
    // The panel hears of a failure from the server in the same way as of a refusal in
    // requestStrengthening().
    model()->on("strengthenEquipError", this, [this] { strengthenPanel().throughFailed(); });
    model()->on("throughRefused", this, [](Event& event) { confirmTopUpAfterRefusal(event.data.toText()); });
    // A panel accepts a result only for the piece in its slot. For any other piece, load the list again.
    const auto onResult = [this](std::string_view result, auto showOnPanel) {
        model()->on(result, this, [this, showOnPanel](Event& event) {
            if (!showOnPanel(event.data))
                model()->refresh();
        });
    };
    onResult("strengthenEquipResult", [this](const Value& piece) {
        return strengthenPanel().setStrengthenEquipData(*piece.as<EquipData>());
    });
    onResult("openThroughResult",
             [this](const Value& result) { return strengthenPanel().setThroughEquipData(result); });
    onResult("openInheritResult", [this](const Value& result) {
        return view()->inheritView->smithyInherit->setInheritEquipData(result);
    });
}

SmithyThrough& SmithyController::strengthenPanel() const {
    return *view()->throughView->smithyThrough;
}

void SmithyController::showEquipment() {
    log("返回强化界面数据！");
    view()->throughView->smithyEquip->onStrengthenData();
    view()->inheritView->smithyEquip->onStrengthenData();
}

void SmithyController::requestStrengthening(std::string_view service, Value requestData,
                                            bool isBreakthrough) {
    const auto piece = requestData["equipData"].as<EquipData>();
    // An empty slot gives a null piece, for which the rule returns a key too. Past this block, the
    // piece is therefore not null.
    if (const char* refusalKey = strengthenRefusalKey(piece.get())) {
        CustomAlert::show(text(refusalKey));
        return strengthenPanel().throughFailed();
    }
    requestData.set("eid", piece->tid);
    // The three stone fields are sent as 0 in both kinds of request.
    for (const char* stone : {"sid1", "sid2", "sid3"})
        requestData.set(stone, 0);
    requestData.set("gold_up", isBreakthrough ? 1 : 0);
    requestData.set("gold_safe", requestData["gold_safe"].toInt());
    model()->request(service, requestData);
}

void SmithyController::requestInheritance(Event& event) {
    const auto source = event.data["equipData"].as<EquipData>(),
               target = event.data["inheritData"].as<EquipData>();
    if (!source || !target)
        CustomAlert::show(text("smithy_qingjianchajichengyubeijicheng"));
    else if (inheritRefusalKey(*source, *target))
        CustomAlert::show(text("smithy_jichengshibai"));
    else
        model()->request("inheritEquip", {{"tid1", source->tid}, {"tid2", target->tid}});
}

}  // namespace game::smithy
