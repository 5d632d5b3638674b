/*
 * Builds the window and connects its parts with the model. Taps on the parts become events on the
 * view, either directly or through the dialogs, and the model's events bring the results back. The
 * lists get the slot collections at "InitView"; after that, the collections report changed cells
 * themselves, and the view refreshes just the general and the slot counts. A change of career runs
 * from openCareers to "ReturnPrechange", then to "ChangeProfession", and ends with
 * "ChangeProfessionSucc".
 */
#include "game/modules/role/RoleView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Lights.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/modules/role/parts/Glint.h"
#include "game/records/role/CareerPayment.h"

namespace game::role {

namespace {

// Each name ends with a space because the number follows directly: Gold with 100 gives "消耗元宝 100".
// An unknown value gives an empty name, so the question then shows just the number after its text.
const char* paymentName(CareerPayment payment) {
    switch (payment) {
        case CareerPayment::Gold:
            return "消耗元宝 ";
        case CareerPayment::Silver:
            return "消耗银币 ";
        case CareerPayment::Book:
            return "转职书 ";
        default:
            return "";
    }
}

}  // namespace

void RoleView::initialize() {
    Atlases::loadForWindow(this, "role");
    Atlases::loadForWindow(this, "lights");
    addBackground();
    add(panel("panel_TWENTY"), 480, 13, 468, 617);
    Window::initialize();
    createMiddle();
    roleInfoCanvas = add(make<RoleInfoCanvas>(), 14, 20);
    roleItemCanvas = add(make<RoleItemCanvas>(), 488, 128);
    // The canvases were added last and would otherwise lie above the close button.
    bringToFront(closeButton());
    // Must come after the canvases are created, because their members are null until then.
    listenToParts();
    listenToModel();
}

void RoleView::addBackground() {
    add(picture("role/background", "role"), 10, 13);
    add(light("glow", {420, 520}, 0x9FC0FF, 0.45), 244, 300);
    add(make<Glint>(std::vector<Point>{{366, 463}, {128, 500}, {322, 512}, {184, 518}}));
}

void RoleView::listenToParts() {
    for (Control* part : std::initializer_list<Control*>{roleInfoCanvas.get(), roleItemCanvas.get()})
        dialogs->listenTo(*part);
    roleInfoCanvas->on("ChangeProfession", this, &RoleView::openCareers);
    // Raises the same event again on the view, so that a listener of the window doesn't need to
    // know the canvas.
    for (const char* event : {"ArrangeItem", "ExpandBagRequest"})
        roleItemCanvas->on(event, this, [this, event] { dispatch(event); });
    dialogs->on("CareerBook", this, &RoleView::openCareers);
    // Clears the selection on both sides, since the item may have been picked in the bag or among
    // the equipment.
    dialogs->on("DetailClosed", this, [this] {
        roleItemCanvas->setSelectedIndex(-1);
        roleInfoCanvas->setSelectedIndex(-1);
    });
    // The dialogs are pop-ups and not children of this window, so they would stay open without it.
    on("removedFromStage", this, [this] { dialogs->closeDetail(); });
}

void RoleView::listenToModel() {
    model()->on("InitView", this, &RoleView::showAll);
    for (const char* event :
         {"SetUpEquipSucc", "RemoveEquipSucc", "RepairEquipSucc", "UsedItemSucc", "GotoOther"})
        model()->on(event, this, &RoleView::onItemChanged);
    // Selling has its own handler because its event carries the silver that was earned.
    model()->on("SellItemSucc", this, &RoleView::onSold);
    model()->on("ArrangeSucc", this, &RoleView::showSlotCounts);
    model()->on("UpdateTotalAccount", this, &RoleView::showSlotCounts);
    model()->on("UpdateUserInfo", this, &RoleView::showGeneral);
    model()->on("ShowEquipAbilityChange", this, [this](Event& event) {
        roleInfoCanvas->showEquipAbilityChange(event.data.records<RoleEquipChangeData>());
    });
    model()->on("ReturnPrechange", this, &RoleView::confirmCareerPayment);
    model()->on("ChangeProfessionSucc", this, [this] {
        roleChangeProfession->removeFromParent();
        showGeneral();
    });
}

void RoleView::showAll() {
    const RoleSlots& slots = model()->slots;
    roleInfoCanvas->setLeftEquipdataProvider(slots.leftEquipCollection);
    roleInfoCanvas->setRightEquipdataProvider(slots.rightEquipCollection);
    roleItemCanvas->setListDataProvider(slots.allItemCollection);
    // The bag has just been filled again, so an open panel may show an item that was changed,
    // moved or removed.
    dialogs->closeOutdatedDetail(slots);
    showGeneral();
    showSlotCounts();
}

void RoleView::showGeneral() {
    roleInfoCanvas->setUserData(model()->userData);
    // Requests the update explicitly, so that it doesn't depend on userData being a different
    // object than before.
    roleInfoCanvas->invalidate(Flag::Data);
}

void RoleView::showSlotCounts() {
    const RoleSlots& slots = model()->slots;
    roleItemCanvas->setSlotCounts(slots.occupiedCount(), slots.userBagNum());
}

void RoleView::onItemChanged() {
    dialogs->closeDetail();
    showGeneral();
    showSlotCounts();
}

void RoleView::onSold(Event& event) {
    onItemChanged();
    // The sign of the amount is dropped, so -250 is shown as 250. For 0, no message appears.
    if (const std::int64_t silver = event.data.toInt())
        CustomAlert::show("获得" + std::to_string(std::abs(silver)) + "银币");
}

void RoleView::openCareers() {
    // Both the button and a career book lead here. The check keeps a pop-up that is already open
    // from being added twice.
    if (!CustomPopUpManager::isPopUp(roleChangeProfession.get()))
        CustomPopUpManager::addPopUp(roleChangeProfession.get(), this, true);
}

void RoleView::confirmCareerPayment(Event& event) {
    const auto change = [this] { dispatch("ChangeProfession"); };
    const auto payment = static_cast<CareerPayment>(event.data["type"].toInt());
    // Without a price there is nothing to accept, so the request goes out at once. Otherwise it is
    // passed to the question as the action to confirm.
    if (payment == CareerPayment::Nothing)
        return change();
    CustomAlert::confirm(
        text("role_changeCost") + paymentName(payment) + std::to_string(event.data["num"].toInt()), this,
        change);
}

}  // namespace game::role
