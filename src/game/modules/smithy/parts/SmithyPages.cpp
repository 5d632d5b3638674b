#include "game/modules/smithy/parts/SmithyPages.h"

#include "engine/core/Event.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/smithy/SmithyModel.h"

namespace game::smithy {

SmithyPage::SmithyPage(SmithyModel* forge, const char* request)
    : smithyEquip(add(make<SmithyEquip>(forge), 484, 92)), model(forge) {
    on("addedToStage", this, [this, request] { model->dispatch(request); });
}

void SmithyPage::join(const Ref<ForgePanel>& panel, std::string_view toPanel, std::string_view toGrid) {
    add(panel, 13, 92);
    const auto carryTo = [](Object* receiver) {
        return [receiver](Event& event) { receiver->dispatch("setEquipData", event.data); };
    };
    smithyEquip->on(toPanel, panel.get(), carryTo(panel.get()));
    panel->on(toGrid, smithyEquip.get(), carryTo(smithyEquip.get()));
}

SmithyThroughView::SmithyThroughView(SmithyModel* forge) : SmithyPage(forge, "openThroughRequest") {
    setName("throughView");
    join(smithyThrough, "equipToThrough", "throughToEquip");
    smithyThrough->on("throughRequest", this, &SmithyThroughView::askHowToPay);
    throughWin->on("throughRequest", this, [this] { smithyThrough->dispatch("throughResult"); });
    throughWin->on("throughByCoinRequest", this, [this] { smithyThrough->dispatch("throughByCoinResult"); });
    throughWin->on("throughError", this,
                   [this] { smithyThrough->dispatch("setEquipData", message(ToThrough::ThroughError)); });
    // The pop-up is about the piece in the slot. The slot becomes empty when a new list arrives, so close the
    // pop-up too.
    forge->on("openEquipResult", this, [this] { throughWin->removeFromParent(); });
}

void SmithyThroughView::askHowToPay(Event& event) {
    if (CustomPopUpManager::isPopUp(throughWin.get()))
        return;
    const auto piece = event.data["equipData"].as<EquipData>();
    throughWin->setData(piece->clone(), model->spareCopiesOf(*piece));
    CustomPopUpManager::show(throughWin.get(), this);
}

void SmithyThroughView::onDispose() {
    throughWin->dispose();
    SmithyPage::onDispose();
}

SmithyInheritView::SmithyInheritView(SmithyModel* forge) : SmithyPage(forge, "openInheritRequest") {
    join(smithyInherit, "equipToInherit", "inheritToEquip");
}

}  // namespace game::smithy
