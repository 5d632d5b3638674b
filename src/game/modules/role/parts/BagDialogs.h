// The panels with the details of an item, and the pop-ups that ask how many items to sell or to use, or how
// much of the wings to repair. They turn a tap on an item into a request.
//
// The dialogs show a copy of the item. If another item comes into its slot in the meantime, the player still
// sells or uses the one that he sees.
//
// This class raises these events on the view:
// - "SetUpEquip" and "RemoveEquip" with {tid, equip_type}
// - "RepairEquip" with {tid, equip_type, charge_type}
// - "SellOne" and "UsedItem" with {tid, num}
// - "UnitedCrads" with {item_id}
//
// It raises "CareerBook" and "DetailClosed" on itself.
#pragma once

#include "game/modules/role/RoleSlots.h"
#include "game/modules/role/parts/DetailCanvases.h"
#include "game/modules/role/parts/RoleBaseConfirm.h"
#include "game/modules/role/parts/RoleRepairConfirm.h"

namespace game::role {

class BagDialogs : public Object {
public:
    explicit BagDialogs(DisplayObject* view);

    /// Handles the events that a panel or a part of the window raises for an item.
    void listenTo(Object& part);
    void showDetail(const RoleItemData& item);
    /// Closes the panel and all questions about its item.
    void closeDetail();
    /// Called after the bag was loaded again. Closes the panel if its item has changed or no longer exists.
    void closeOutdatedDetail(const RoleSlots& slots);

protected:
    void onDispose() override;

private:
    std::array<Control*, 7> allDialogs() const;
    BaseItemDetailPanel* panelFor(const RoleItemData& item) const;
    /// Remembers this panel as the current one, and removes the panel that was open before.
    void changeState(BaseItemDetailPanel* panel);
    template <class Question>
    void openQuestion(Question& question, const Value& item);

    void requestEquip(std::string_view request, const Value& piece);
    void use(const RoleItemData& item, int number);
    void onUsedItem(Event& event);
    void onQuantityChosen(std::string_view request, Event& event);
    void onRepair(Event& event);
    void openPacks();

    const Weak<DisplayObject> view;
    const Ref<RoleItemDetailCanvas> itemDetail = make<RoleItemDetailCanvas>();
    const Ref<RoleEquipDetailCanvas> equipDetail = make<RoleEquipDetailCanvas>();
    const Ref<RolePieceDeatailCanvas> pieceDetail = make<RolePieceDeatailCanvas>();
    const Ref<RoleSignDetailCanvas> signDetail = make<RoleSignDetailCanvas>();
    const Ref<RoleSellItemConfirm> roleSellItemConfirm = make<RoleSellItemConfirm>();
    const Ref<RoleUseItemConfirm> roleUseConfirm = make<RoleUseItemConfirm>();
    const Ref<RoleRepairConfirm> roleRepairConfirm = make<RoleRepairConfirm>();
    /// The panel that was shown last. It may be closed.
    Ref<BaseItemDetailPanel> roleDetailCanvas;
};

}  // namespace game::role
