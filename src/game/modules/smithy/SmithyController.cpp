#include "game/modules/smithy/SmithyController.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/smithy/ForgeRules.h"
#include "game/modules/smithy/SmithyModel.h"
#include "game/modules/smithy/SmithyView.h"

namespace game::smithy {

void SmithyController::initialize() {
    for (const char* wish : {"openThroughRequest", "openInheritRequest"})
        model()->on(wish, this, [this] { model<SmithyModel>()->refresh(); });
    view()->on("strengthenRequest", this,
               [this](Event& event) { strike("strengthenEquip", event.data, false); });
    view()->on("throughEquip", this, [this](Event& event) { strike("throughEquip", event.data, true); });
    view()->on("inheritRequest", this, &SmithyController::inherit);
    requestOn("buyMaterialsRequest", "buyStone");

    model()->on("openEquipResult", this, &SmithyController::showList);
    model()->on("strengthenEquipError", this, [this] { strengthening().throughFailed(); });
    model()->on("throughRefused", this, [](Event& event) { offerGold(event.data.toText()); });
    // A panel accepts a result only for the piece in its slot. For any other piece, load the list again.
    const auto onResult = [this](std::string_view result, auto handOn) {
        model()->on(result, this, [this, handOn](Event& event) {
            if (!handOn(event.data))
                model<SmithyModel>()->refresh();
        });
    };
    onResult("strengthenEquipResult", [this](const Value& piece) {
        return strengthening().setStrengthenEquipData(*piece.as<EquipData>());
    });
    onResult("openThroughResult",
             [this](const Value& result) { return strengthening().setThroughEquipData(result); });
    onResult("openInheritResult", [this](const Value& result) {
        return view<SmithyView>()->inheritView->smithyInherit->setInheritEquipData(result);
    });
}

SmithyThrough& SmithyController::strengthening() const {
    return *view<SmithyView>()->throughView->smithyThrough;
}

void SmithyController::showList() {
    log("返回强化界面数据！");
    view<SmithyView>()->throughView->smithyEquip->onStrengthenData();
    view<SmithyView>()->inheritView->smithyEquip->onStrengthenData();
}

void SmithyController::strike(std::string_view service, Value wish, bool isBreakthrough) {
    const auto piece = wish["equipData"].as<EquipData>();
    if (const char* refusal = strokeRefusal(piece.get())) {
        CustomAlert::show(text(refusal));
        return strengthening().throughFailed();
    }
    wish.set("eid", piece->tid);
    for (const char* stone : {"sid1", "sid2", "sid3"})
        wish.set(stone, 0);
    wish.set("gold_up", isBreakthrough ? 1 : 0);
    wish.set("gold_safe", wish["gold_safe"].toInt());
    model()->request(service, wish);
}

void SmithyController::inherit(Event& event) {
    const auto source = event.data["equipData"].as<EquipData>(),
               target = event.data["inheritData"].as<EquipData>();
    if (!source || !target)
        CustomAlert::show(text("smithy_qingjianchajichengyubeijicheng"));
    else if (inheritRefusal(*source, *target))
        CustomAlert::show(text("smithy_jichengshibai"));
    else
        model()->request("inheritEquip", {{"tid1", source->tid}, {"tid2", target->tid}});
}

}  // namespace game::smithy
