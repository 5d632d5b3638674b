/*
 * Leads the player from a tapped item to a request on the view. "SelectedItem" chooses a panel by
 * the kind of item and gives it a copy, and the panel's buttons raise events that carry this copy.
 * Selling, repairing and using in quantity first go through a question, whose answer supplies the
 * number or the type of charge. The dialogs are created once and reused: closing takes them off
 * the stage, and onDispose destroys them.
 */
#include "game/modules/role/parts/BagDialogs.h"

#include <tuple>

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/role/ItemKinds.h"

namespace game::role {

namespace {

// Tapping a second item of the same kind finds its panel already open. The panel then has new data
// and must not be added again.
void showModal(Control& popUp) {
    if (!CustomPopUpManager::isPopUp(&popUp))
        CustomPopUpManager::addPopUp(&popUp, nullptr, true);
}

}  // namespace

template <class Question>
void BagDialogs::openQuestion(Question& question, const Value& item) {
    // The data is set before the pop-up appears, so that it never opens with the previous item.
    question.setData(item.as<RoleItemData>());
    showModal(question);
}

// The shared events are connected for all dialogs first, then those that belong to one dialog. The
// questions for selling and using both raise "ConfirmOperate", so the name of the request is bound
// here.
BagDialogs::BagDialogs(DisplayObject* window) : view(window) {
    for (Control* dialog : allDialogs())
        listenTo(*dialog);
    itemDetail->on("UsedItem", this, &BagDialogs::onUsedItem);
    signDetail->on("UsedSign", this, &BagDialogs::openPacks);
    pieceDetail->on("UsedPiece", this, [this](Event& event) {
        closeDetail();
        view->dispatch("UnitedCrads", {{"item_id", event.data["item_id"]}});
    });
    equipDetail->on("RepairEquip", this,
                    [this](Event& event) { openQuestion(*roleRepairConfirm, event.data); });
    roleSellItemConfirm->on("ConfirmOperate", this,
                            [this](Event& event) { onQuantityChosen("SellOne", event); });
    roleUseConfirm->on("ConfirmOperate", this, [this](Event& event) { onQuantityChosen("UsedItem", event); });
    roleRepairConfirm->on("ConfirmRepair", this, &BagDialogs::onRepair);
}

// A new dialog must be added to this list, or it won't be connected, closed or disposed with the
// others.
std::array<Control*, 7> BagDialogs::allDialogs() const {
    return {itemDetail.get(),          equipDetail.get(),    pieceDetail.get(),      signDetail.get(),
            roleSellItemConfirm.get(), roleUseConfirm.get(), roleRepairConfirm.get()};
}

void BagDialogs::listenTo(Object& part) {
    part.on("SelectedItem", this, [this](Event& event) { showDetail(*event.data.as<RoleItemData>()); });
    for (const char* request : {"SetUpEquip", "RemoveEquip"})
        part.on(request, this, [this, request](Event& event) { requestEquip(request, event.data); });
    // The number is already chosen here, so the item is used without another question.
    part.on("ConfirmUse", this,
            [this](Event& event) { use(*event.data["item"].as<RoleItemData>(), event.data["num"].toInt()); });
    part.on("SellItem", this, [this](Event& event) { openQuestion(*roleSellItemConfirm, event.data); });
    part.on(ControlsEvent::CLOSE, this, &BagDialogs::closeDetail);
}

BaseItemDetailPanel* BagDialogs::panelFor(const RoleItemData& item) const {
    if (item.item_type == OwnedItem::EQUIPMENT)
        return equipDetail.get();
    if (isCardPiece(item))
        return pieceDetail.get();
    return item.item_type == OwnedItem::SHOP_SIGN ? signDetail.get() : itemDetail.get();
}

void BagDialogs::changeState(BaseItemDetailPanel* panel) {
    // If the next item needs the same panel, the panel stays on the stage and just gets new data.
    if (roleDetailCanvas && roleDetailCanvas != panel)
        roleDetailCanvas->removeFromParent();
    roleDetailCanvas = panel;
}

// The window may have been closed before the bag was loaded.
void BagDialogs::showDetail(const RoleItemData& item) {
    // closeDetail also raises "DetailClosed", which removes the selection that the tap has left in
    // the list.
    if (!view->isOnStage())
        return closeDetail();
    changeState(panelFor(item));
    // The records in the bag are overwritten in place. Without the clone, closeOutdatedDetail
    // would compare a record with itself and find no change.
    roleDetailCanvas->setData(item.clone());
    showModal(*roleDetailCanvas);
}

void BagDialogs::closeDetail() {
    for (Control* dialog : allDialogs())
        dialog->removeFromParent();
    // Raised even if no dialog was open, so listeners must accept it at any time.
    dispatch("DetailClosed");
}

void BagDialogs::closeOutdatedDetail(const RoleSlots& slots) {
    const bool isOpen = roleDetailCanvas && roleDetailCanvas->isOnStage();
    const auto shownItem = isOpen ? roleDetailCanvas->data().as<RoleItemData>() : nullptr;
    if (!shownItem)
        return;
    // getItemDataByTID searches just the bag, so a worn item is looked up by its type. If it was
    // taken off, its slot has another `tid` or none, and the panel closes.
    const auto currentItem =
        shownItem->is_on ? slots.getEquip(shownItem->equip_type) : slots.getItemDataByTID(shownItem->tid);
    // The fields that decide whether the panel is outdated. If it shows 5 items and the bag now
    // has 3 under the same `tid`, the panel and its questions close; if all four fields match,
    // they stay open.
    const auto state = [](const RoleItemData& item) {
        return std::tuple(item.tid, item.num, item.intensifyLv, item.durable.toInt());
    };
    if (!currentItem || state(*currentItem) != state(*shownItem))
        closeDetail();
}

void BagDialogs::requestEquip(std::string_view request, const Value& piece) {
    view->dispatch(request, {{"tid", piece["tid"]}, {"equip_type", piece["equip_type"]}});
}

void BagDialogs::onUsedItem(Event& event) {
    const auto item = event.data.as<RoleItemData>();
    if (item->item_type == OwnedItem::USED_IN_QUANTITY)
        openQuestion(*roleUseConfirm, item);
    else
        use(*item, 1);
}

// Shop signs and career books just open another window, so no "UsedItem" is sent for them. The
// details close first, so that they don't stay open beside that window.
void BagDialogs::use(const RoleItemData& item, int number) {
    if (item.item_type == OwnedItem::SHOP_SIGN)
        return openPacks();
    if (item.item_type != OwnedItem::CAREER_BOOK)
        return view->dispatch("UsedItem", {{"tid", item.tid}, {"num", number}});
    closeDetail();
    dispatch("CareerBook");
}

void BagDialogs::onQuantityChosen(std::string_view request, Event& event) {
    // The question leaves closing to its listener. The detail panel stays open until the view
    // hears of the success and calls closeDetail.
    static_cast<Control*>(event.target())->removeFromParent();
    view->dispatch(request, {{"tid", event.data["item"]["tid"]}, {"num", event.data["num"]}});
}

void BagDialogs::onRepair(Event& event) {
    const Value wings = event.data["item"];
    roleRepairConfirm->removeFromParent();
    view->dispatch(
        "RepairEquip",
        {{"tid", wings["tid"]}, {"equip_type", wings["equip_type"]}, {"charge_type", event.data["type"]}});
}

void BagDialogs::openPacks() {
    closeDetail();
    // The shop is told to show its packs only if openFeature has succeeded.
    if (openFeature("shop"))
        ModuleManager::tell("shop", "openPacks");
}

// Closed dialogs have no parent that could dispose them, so it is done here.
void BagDialogs::onDispose() {
    for (Control* dialog : allDialogs())
        dialog->dispose();
    Object::onDispose();
}

}  // namespace game::role
