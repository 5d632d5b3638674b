// What stands between a tap on an item and a request: its panel, and the questions how many and how much.
//
// They show a copy of the item, so that what is sold is what the player saw, whatever lies in its place by
// then. On the view they raise "SetUpEquip" and "RemoveEquip" {tid, equip_type}, "RepairEquip" (also with
// charge_type), "SellOne" and "UsedItem" {tid, num}, "UnitedCrads" {item_id}; on themselves "CareerBook" and
// "DetailClosed".
#pragma once

#include "game/modules/role/RoleSlots.h"
#include "game/modules/role/parts/DetailCanvases.h"
#include "game/modules/role/parts/RoleBaseConfirm.h"
#include "game/modules/role/parts/RoleRepairConfirm.h"

namespace game::role {

class BagDialogs : public Object {
public:
    explicit BagDialogs(DisplayObject* view);

    /// Answers what a panel or a half of the window raises about an item.
    void listenTo(Object& part);
    void showDetail(const RoleItemData& item);
    /// With its questions.
    void closeDetail();
    /// The bag has come anew: what is shown may have been sold or used up though no answer said so.
    void compareDetail(const RoleSlots& slots);

protected:
    void onDispose() override;

private:
    std::array<Control*, 7> all() const;
    BaseItemDetailPanel* panelFor(const RoleItemData& item) const;
    void changeState(BaseItemDetailPanel* panel);
    template <class Question>
    void ask(Question& question, const Value& item);

    void wear(std::string_view wish, const Value& piece);
    void use(const RoleItemData& item, int number);
    void onUsedItem(Event& event);
    void onQuantity(std::string_view wish, Event& event);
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
    Ref<BaseItemDetailPanel> roleDetailCanvas;
};

}  // namespace game::role
