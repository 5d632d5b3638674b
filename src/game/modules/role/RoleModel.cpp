/*
 * Keeps a local copy of the bag, the worn equipment and the general, and changes it to match what
 * the server accepts. A typical handler checks the order and success of a reply, applies the
 * change to the slots, and then raises an event. Where the reply tells too little to work out the
 * new content, the whole bag is loaded again. Lists loaded before the window is first shown are
 * passed on without filling the slots. Buying a missing key or box takes two requests in a row,
 * with the waiting item remembered between them.
 */
#include "game/modules/role/RoleModel.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/base/Notices.h"
#include "game/manager/OwnedItems.h"
#include "game/modules/role/AbilityChange.h"
#include "game/modules/role/ItemKinds.h"
#include "game/net/cmd/RoleCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/records/common/UserData.h"

namespace game::role {

namespace {

constexpr int SLOTS_PER_PURCHASE = 5;

}  // namespace

void RoleModel::initialize() {
    using Cmd = RoleCmd;
    constexpr ServiceOptions DROPS_REPEATS{.dropsRepeats = true},
        TOP_LEVEL{.result = ResultAt::TopLevel, .dropsRepeats = true};
    addService("openRole", Cmd::OPEN_USER_BAG_ITEM, &RoleModel::onOpen,
               {.unansweredNotice = UnansweredNotice::None});
    addService("setUpEquip", Cmd::SET_UP_ITEM, &RoleModel::onSetUp, DROPS_REPEATS);
    addService("removeEquip", Cmd::SET_DOWN_ITEM, &RoleModel::onRemove, DROPS_REPEATS);
    addService("sellOne", Cmd::SELL_ONE_ITEM, &RoleModel::onSell, TOP_LEVEL);
    addService("sellAll", Cmd::BATCH_SELL_ITEM, TOP_LEVEL);
    addService("arrange", Cmd::SORT_OUT, &RoleModel::onArrange, DROPS_REPEATS);
    addService("expandBag", Cmd::EXPAND_BAG, &RoleModel::onExpand,
               {.result = ResultAt::TopLevel, .success = SuccessIf::NotZero, .dropsRepeats = true});
    addService("preChange", Cmd::PRE_CHANGE, &RoleModel::onPreChange, DROPS_REPEATS);
    addService("changeCareer", Cmd::CHANGE_CAREER, &RoleModel::onChangeCareer, TOP_LEVEL);
    addService("usedItem", Cmd::USED_ITEM, &RoleModel::onUse, DROPS_REPEATS);
    addService("repairEquip", Cmd::CHARGE_ITEM_TIME, &RoleModel::onRepair, DROPS_REPEATS);
    addService("UnitCard", Cmd::COMBINE_CARD_PIECES, &RoleModel::onCombine, TOP_LEVEL);
    // Buys the missing key for a box, or the missing box for a key. Then the box is opened.
    addService("itemBuyShop", SmithyCmd::BUY_ITEM, &RoleModel::onMissingItemBought, TOP_LEVEL);

    slots.openGrid(DataManager::userData->bag_num);
    DataManager::userData->on("bag_num", this, [this] { openSlotsUpTo(DataManager::userData->bag_num); });
    DataManager::userData->on(UserData::UPDATE_VALUE, this, &RoleModel::onUpdateValue);
}

bool RoleModel::succeededOrShowRefusal(const Reply& reply, std::string_view logText) {
    // A reply out of order ends here, before its refusal is logged or shown.
    if (!checkReplyOrder(reply))
        return false;
    if (!reply.accepted() && !logText.empty())
        log(std::string(logText) + reply.result().msg);
    return reply.acceptedOrShowRefusal();
}

void RoleModel::readGeneral(const Reply& reply) {
    // A reply without this record leaves the present general in place.
    if (const auto general = reply.value["userInfo"].to<RoleUserData>())
        userData = general;
}

void RoleModel::onUpdateValue(Event& event) {
    const std::string field = event.data["type"].toText();
    // Copies the one changed field from the player's record to the general's. While there is no
    // general yet, the change is skipped.
    if (userData && userData->set(field, DataManager::userData->get(field)))
        dispatch("UpdateUserInfo");
}

// The whole bag ------------------------------------------------------------------------------------------

void RoleModel::onOpen(const Reply& reply) {
    if (!succeededOrShowRefusal(reply, "请求人物初始化数据失败."))
        return;
    // Listeners get the server's own list here. Neither the slots nor the general is touched, so
    // nothing may rely on them yet.
    if (!isOpenRole)
        return dispatch("Piece", reply.value["itemInfoArray"]);
    std::vector<Value> entries = reply.value["itemInfoArray"].items();
    if (isNewer)
        putLessonArmourFirst(entries, false);
    slots.fillAll(entries);
    readGeneral(reply);
    dispatch("InitView");
}

void RoleModel::onArrange(const Reply& reply) {
    if (!succeededOrShowRefusal(reply, "刷新背包失败, msg:"))
        return;
    slots.fillAll(reply.value["itemInfoArray"].items());
    dispatch("ArrangeSucc");
}

// The new slots are opened by the reply or by the change of `bag_num`, whichever comes first. The reply does
// not contain the new number of slots, so calculate it here.
void RoleModel::expandBag() {
    // While a purchase is waiting, the expected number must stay. With 20 slots it is 25; if the
    // change of `bag_num` has already opened those 5, a new calculation would give 30, and the
    // reply would open 5 slots too many.
    if (!isWaiting("expandBag"))
        expectedSlotCount = slots.userBagNum() + SLOTS_PER_PURCHASE;
    request("expandBag");
}

void RoleModel::onExpand(const Reply& reply) {
    if (!succeededOrShowRefusal(reply))
        return;
    openSlotsUpTo(expectedSlotCount);
    showMessageOf(reply);
}

void RoleModel::openSlotsUpTo(int slotCount) {
    // Works with totals so that the second caller changes nothing: from 20 to 25, the first opens
    // 25 - 20 = 5 slots, and the second finds that 25 is not above 25. A lower total is ignored.
    if (slotCount > slots.userBagNum() && slots.openGrid(slotCount - slots.userBagNum()))
        dispatch("UpdateTotalAccount");
}

// Equipment ----------------------------------------------------------------------------------------------

void RoleModel::changeAbility(const Ref<RoleItemData>& oldItem, const Ref<RoleItemData>& newItem) {
    dispatch("ShowEquipAbilityChange", abilityChange(oldItem.get(), newItem.get()));
}

void RoleModel::onSetUp(const Reply& reply) {
    if (!succeededOrShowRefusal(reply, "装备装备失败, msg:"))
        return;
    const auto bagSlot = slots.getItemDataByTID(reply.request["tid"].toInt());
    const auto wornSlot = slots.getEquip(reply.request["equip_type"].toInt());
    if (bagSlot && wornSlot) {
        // Compare before the swap, while each slot still holds its own piece.
        changeAbility(wornSlot, bagSlot);
        // The copy keeps the old piece, because its slot is overwritten before the bag slot
        // receives it.
        const auto oldPiece = wornSlot->clone();
        slots.setItem(wornSlot, *bagSlot);
        slots.setItem(bagSlot, *oldPiece);
    }
    readGeneral(reply);
    dispatch("SetUpEquipSucc");
}

void RoleModel::onRemove(const Reply& reply) {
    if (!succeededOrShowRefusal(reply, "卸下装备失败, msg:"))
        return;
    const auto wornSlot = slots.getEquip(reply.request["equip_type"].toInt());
    // The slot may have changed since the request, so the piece is moved only if it is still the
    // one that the request named.
    if (wornSlot && wornSlot->tid == reply.request["tid"].toInt()) {
        changeAbility(wornSlot, nullptr);
        // Fill the bag slot first; clearing the worn slot first would lose the piece.
        slots.setItem(slots.getEmptyItemData(), *wornSlot);
        slots.clearSlot(wornSlot);
    }
    readGeneral(reply);
    dispatch("RemoveEquipSucc");
}

void RoleModel::onRepair(const Reply& reply) {
    if (!succeededOrShowRefusal(reply))
        return;
    const auto piece = itemFromServer<RoleItemData>(reply.value["itemInfoArray"][0]);
    // The piece may lie in the bag or be worn, and the worn slot of this type may hold a different
    // piece, so a slot is updated only if its tid matches.
    for (const auto& slot : {slots.getItemDataByTID(piece->tid), slots.getEquip(piece->equip_type)})
        if (slot && !slot->isEmpty() && slot->tid == piece->tid)
            slots.setItem(slot, *piece);
    readGeneral(reply);
    dispatch("RepairEquipSucc");
    showMessageOf(reply);
}

// Careers ------------------------------------------------------------------------------------------------

void RoleModel::onPreChange(const Reply& reply) {
    if (succeededOrShowRefusal(reply))
        dispatch("ReturnPrechange", reply.value);
}

void RoleModel::onChangeCareer(const Reply& reply) {
    const int career = reply.request["career_id"].toInt();
    // Even if the reply is lost, the change of the player's data may show that the request was successful.
    const bool hasCareerAlready = reply.value.isNone() && DataManager::userData->career_id == career;
    if (!succeededOrShowRefusal(reply) && !hasCareerAlready)
        return;
    DataManager::userData->updateValue("career_id", career);
    if (userData) {
        userData->career_id = DataManager::userData->career_id;
        userData->set("gold", std::int64_t{userData->gold} - reply.result().gold);
    }
    refresh();
    dispatch("ChangeProfessionSucc");
}

// Selling and using --------------------------------------------------------------------------------------

void RoleModel::onSell(const Reply& reply) {
    if (!succeededOrShowRefusal(reply, "出售失败, msg:"))
        return;
    slots.changeCount(slots.getItemDataByTID(reply.request["tid"].toInt()), -reply.request["num"].toInt());
    dispatch("SellItemSucc", reply.value["silver"]);
}

void RoleModel::onUse(const Reply& reply) {
    // Checks the order directly instead of through succeededOrShowRefusal, because the refusal for
    // a missing key or box must become a question and not a plain message.
    if (!checkReplyOrder(reply))
        return;
    const auto usedItem = slots.getItemDataByTID(reply.request["tid"].toInt());
    const std::string& message = reply.result().msg;
    // This case is recognised by the wording of the message alone, so the message must equal one
    // of these two texts exactly.
    const bool isKeyOrBoxMissing =
        message == hooks().textFor("role_haventKey") || message == hooks().textFor("role_haventBox");
    if (!reply.accepted() && isKeyOrBoxMissing && usedItem)
        return dispatch("PartnerMissing",
                        {{"tid", usedItem->tid}, {"item_id", usedItem->item_id}, {"msg", message}});
    if (!reply.acceptedOrShowRefusal())
        return;
    if (usedItem)
        removeUsed(usedItem, reply.request["num"].toInt());
    const Value rewards = reply.value["returnItemVO"];
    for (const Value& reward : rewards)
        if (reward["type"].text() == "item")
            addReward(reward);
    if (!rewards.isEmpty())
        dispatch("ItemRewards", rewards);
    dispatch("UsedItemSucc");
}

void RoleModel::removeUsed(const Ref<RoleItemData>& item, int number) {
    const BoxKeyPair* pair = findPair(item->item_id);
    // Using 2 boxes while their key is in the bag takes 2 from both stacks, unless the box is of
    // the kept kind. An item without a pair goes straight to the last step.
    if (const auto counterpart = pair ? slots.getItemDataByID(pair->counterpart) : nullptr) {
        // Of a box and its key, the box has the lower id. If the box stays in the bag, its counterpart stays
        // there too.
        const auto& box = pair->item < pair->counterpart ? item : counterpart;
        if (box->item_type != OwnedItem::KEPT_WHEN_USED) {
            // The server has also taken some from other stacks, but does not say from which.
            if (counterpart->num < number)
                refresh();
            slots.changeCount(counterpart, -number);
        }
    }
    if (item->item_type != OwnedItem::KEPT_WHEN_USED)
        slots.changeCount(item, -number);
}

void RoleModel::addReward(const Value& reward) {
    // A known tid means that the stack is already in the bag: 3 items and a reward of 2 make 5.
    // Otherwise the item is new and needs an empty slot.
    if (const auto stack = slots.getItemDataByTID(reward["tid"].toInt()))
        return slots.changeCount(stack, reward["num"].toInt());
    const auto item = itemFromServer<RoleItemData>(
        {{"tid", reward["tid"]}, {"item_id", reward["id"]}, {"num", reward["num"]}});
    slots.setItem(slots.getEmptyItemData(), *item);
    // The reply does not contain the durability of new wings, but the whole list does.
    if (item->equip_type == OwnedItem::WINGS)
        refresh();
}

void RoleModel::buyMissingItem(int missingItemId, int tid) {
    // A second purchase would overwrite the waiting tid before the first reply has used it.
    if (isWaiting("itemBuyShop"))
        return;
    waitingItemTid = tid;
    request("itemBuyShop", {{"num", 1}, {"item_id", missingItemId}});
}

void RoleModel::onMissingItemBought(const Reply& reply) {
    if (!succeededOrShowRefusal(reply))
        return;
    // The reply does not say in which slot the new item lies, so the list must be loaded again later.
    reloadAfterNextReply();
    // The bought item has not been put into the slots, so onUse can't count it down; the reload
    // makes up for that. The exchange also clears the waiting tid, so it is used once.
    request("usedItem", {{"tid", std::exchange(waitingItemTid, 0)}, {"num", 1}});
}

void RoleModel::onCombine(const Reply& reply) {
    if (!succeededOrShowRefusal(reply))
        return;
    // The used pieces are not counted down here, so their new number comes from the reload.
    refresh();
    dispatch("CardCombined", DataManager::getItemByID(reply.request["item_id"].toInt())->combine_card_id);
}

}  // namespace game::role
