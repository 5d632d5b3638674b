// Asks the server for everything that is done with the bag, and keeps the places as its replies say.
//
// Raises "Piece" (the server's list) until the window was first shown, and "InitView" from then on;
// "SetUpEquipSucc", "RemoveEquipSucc", "RepairEquipSucc", "SellItemSucc" (silver), "ArrangeSucc",
// "UpdateTotalAccount", "ShowEquipAbilityChange" (lines), "UpdateUserInfo", "ReturnPrechange" (the reply),
// "ChangeProfessionSucc", "CardCombined" (its id); and for a use "ItemRewards" (the server's list) and
// "UsedItemSucc", or "PartnerMissing" {tid, item_id, msg}.
#pragma once

#include "game/base/MirrorModel.h"
#include "game/modules/role/RoleSlots.h"
#include "game/records/role/RoleUserData.h"

namespace game::role {

class RoleModel : public MirrorModel {
public:
    static inline bool isNewer = false;

    RoleModel() : MirrorModel("openRole") {}
    void initialize() override;

    void expandBag();
    /// Buys one key or box, and then uses the stack that it was missing for.
    void buyPartner(int partner, int tid);

    RoleSlots slots;
    /// Null until the window was first shown.
    Ref<RoleUserData> userData;
    bool isOpenRole = false;

private:
    void onOpen(const Reply& reply);
    void onArrange(const Reply& reply);
    void onSetUp(const Reply& reply);
    void onRemove(const Reply& reply);
    void onRepair(const Reply& reply);
    void onSell(const Reply& reply);
    void onExpand(const Reply& reply);
    void onPreChange(const Reply& reply);
    void onChangeCareer(const Reply& reply);
    void onUse(const Reply& reply);
    void onBuyPartner(const Reply& reply);
    void onCombine(const Reply& reply);
    void onUpdateValue(Event& event);

    /// In its turn, and done; a refusal is shown, and logged with these words.
    bool isDone(const Reply& reply, std::string_view failure = {});
    void takeUserInfo(const Reply& reply);
    void changeAbility(const Ref<RoleItemData>& oldItem, const Ref<RoleItemData>& newItem);
    void openUpTo(int places);
    void useUp(const Ref<RoleItemData>& used, int number);
    void receive(const Value& prize);

    int placesBeingBought = 0;
    int tidWaitingForPartner = 0;
};

}  // namespace game::role
