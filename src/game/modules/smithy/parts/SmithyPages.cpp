/*
 * Connects a grid with a panel so that neither has to know the other: what one raises under its
 * own event name arrives at the other as "setEquipData". The page for strengthening also stands
 * between its panel and the payment pop-up, and turns each outcome of the pop-up into an event on
 * the panel.
 */
#include "game/modules/smithy/parts/SmithyPages.h"

#include "engine/core/Event.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/smithy/SmithyModel.h"

namespace game::smithy {

SmithyPage::SmithyPage(SmithyModel* forgeModel, const char* request)
    : smithyEquip(add(make<SmithyEquip>(forgeModel), 484, 92)), model(forgeModel) {
    // The lambda keeps the bare pointer, so `request` must outlive the page, as a string literal
    // does.
    on("addedToStage", this, [this, request] { model->dispatch(request); });
}

// Called from the constructors of the derived pages, because their panels do not exist yet while
// the base constructor runs.
void SmithyPage::addPanel(const Ref<ForgePanel>& panel, std::string_view panelEvent,
                          std::string_view gridEvent) {
    add(panel, 13, 92);
    const auto passTo = [](Object* receiver) {
        return [receiver](Event& event) { receiver->dispatch("setEquipData", event.data); };
    };
    smithyEquip->on(panelEvent, panel.get(), passTo(panel.get()));
    panel->on(gridEvent, smithyEquip.get(), passTo(smithyEquip.get()));
}

SmithyThroughView::SmithyThroughView(SmithyModel* forgeModel) : SmithyPage(forgeModel, "openThroughRequest") {
    setName("throughView");
    addPanel(smithyThrough, "equipToThrough", "throughToEquip");
    smithyThrough->on("throughRequest", this, &SmithyThroughView::openPaymentPopup);
    // The same event name has two meanings: from the panel it asks for the pop-up, from the pop-up
    // it means payment with a spare copy.
    throughWin->on("throughRequest", this, [this] { smithyThrough->dispatch("throughResult"); });
    throughWin->on("throughByCoinRequest", this, [this] { smithyThrough->dispatch("throughByCoinResult"); });
    throughWin->on("throughError", this, [this] {
        smithyThrough->dispatch("setEquipData", message(ToStrengthenPanel::NoSpareCopy));
    });
    // The pop-up is about the piece in the slot. The slot becomes empty when a new list arrives, so close the
    // pop-up too.
    forgeModel->on("openEquipResult", this, [this] { throughWin->removeFromParent(); });
}

void SmithyThroughView::openPaymentPopup(Event& event) {
    if (CustomPopUpManager::isPopUp(throughWin.get()))
        return;
    const auto piece = event.data["equipData"].as<EquipData>();
    // The pop-up gets a clone, because the grid clears the panel's piece when it is taken back.
    throughWin->setData(piece->clone(), model->spareCopiesOf(*piece));
    CustomPopUpManager::show(throughWin.get(), this);
}

SmithyInheritView::SmithyInheritView(SmithyModel* forgeModel) : SmithyPage(forgeModel, "openInheritRequest") {
    addPanel(smithyInherit, "equipToInherit", "inheritToEquip");
}

}  // namespace game::smithy
