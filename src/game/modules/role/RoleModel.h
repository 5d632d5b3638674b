// Sends the requests that change the bag and the general's equipment, and keeps the content of their slots.
//
// Raises these events:
// - "Piece" with the server's list when the bag was loaded before the window was first shown
// - "InitView" whenever the bag was loaded later
// - "SetUpEquipSucc", "RemoveEquipSucc", "RepairEquipSucc", "ArrangeSucc" and "ChangeProfessionSucc" after
//   successful requests, and "SellItemSucc" with the silver
// - "UpdateTotalAccount" when new slots of the bag were opened
// - "ShowEquipAbilityChange" with the lines about the general's values, and "UpdateUserInfo" when his other
//   data have changed
// - "ReturnPrechange" with the price of another career
// - "CardCombined" with the id of a card that was made from pieces
// - "ItemRewards" with the server's list after an item was used, and "UsedItemSucc"
// - "PartnerMissing" with {tid, item_id, msg} when a box needs its key, or a key its box
// - "GotoOther" when the player has answered the question whether he wants to get the missing item
#pragma once

#include "game/base/MirrorModel.h"
#include "game/modules/role/RoleSlots.h"
#include "game/records/role/RoleUserData.h"

namespace game::role {

class RoleModel : public MirrorModel {
public:
    /// True while the guide for new players runs a lesson about the bag. The armour for this lesson is then
    /// the first item.
    static inline bool isNewer = false;

    RoleModel() : MirrorModel("openRole") {}
    void initialize() override;

    void expandBag();
    /// Buys the missing key or box with the id `missingItemId`, and then uses the box or key with this `tid`,
    /// which the player already has.
    void buyMissingItem(int missingItemId, int tid);

    RoleSlots slots;
    /// The general. Null until the window is shown for the first time.
    Ref<RoleUserData> userData;
    /// True after the window was shown for the first time.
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
    void onMissingItemBought(const Reply& reply);
    void onCombine(const Reply& reply);
    void onUpdateValue(Event& event);

    /// Returns whether the request was successful and its reply came in the right order. The player reads a
    /// refusal. If `logText` is not empty, the refusal is also written to the log, after this text.
    bool succeededOrShowRefusal(const Reply& reply, std::string_view logText = {});
    void readGeneral(const Reply& reply);
    void changeAbility(const Ref<RoleItemData>& oldItem, const Ref<RoleItemData>& newItem);
    void openSlotsUpTo(int slotCount);
    void removeUsed(const Ref<RoleItemData>& item, int number);
    void addReward(const Value& reward);

    /// The number of slots that will be open after the last requested purchase of slots.
    int expectedSlotCount = 0;
    /// The `tid` of the box or key that is used as soon as the missing item has been bought; 0 for none.
    int waitingItemTid = 0;
};

}  // namespace game::role
