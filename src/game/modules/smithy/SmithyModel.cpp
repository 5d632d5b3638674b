/*
 * Turns the server's replies about the forge into filled lists and events. initialize() ties each
 * request to the handler of its reply. Each handler first checks the order of the reply, then
 * looks at the server's verdict where it needs it, and finally reads the data and raises an event.
 * Lists made of slots are refilled in place by fillSlots(). Replies to strengthening, breakthrough
 * and inheritance go through pieceOrReload(), which accepts only the piece that was asked about.
 */
#include "game/modules/smithy/SmithyModel.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/base/Notices.h"
#include "game/manager/OwnedItems.h"
#include "game/modules/smithy/ForgeRules.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/records/smithy/MaterialsData.h"

namespace game::smithy {

namespace {

constexpr const char* MISSING_PIECE_LOG = "强化装备数据返回异常！";

// Overwrites the fields of the existing records and keeps the records themselves. With 3 entries
// and 5 slots, slots 0 to 2 are filled and slots 3 and 4 are cleared. Entries beyond the last slot
// are dropped.
void fillSlots(kit::ListCollection& slots, const std::vector<Value>& entries) {
    for (int i = 0; i < slots.size(); ++i) {
        if (i < std::ssize(entries))
            slots.at<EquipData>(i)->copy(
                itemFromServer<EquipData>(entries[static_cast<std::size_t>(i)]).get());
        else
            slots.at<EquipData>(i)->clear();
        // The slot still holds the same record, so the list has to be told that its content has
        // changed.
        slots.updateAt(i);
    }
}

// Stores in the piece what its current level adds over the level below it. If the value is 100 at
// level 4 and 120 at level 5, a piece at level 5 gets a gain of 20. The level before the request
// plays no part, so the gain doesn't tell whether a try has succeeded.
Ref<EquipData> withCalculatedGain(Ref<EquipData> piece) {
    const Value now = statAtLevel(*piece, piece->intensifyLv),
                before = statAtLevel(*piece, std::max(0, piece->intensifyLv) - 1);
    // Without a stat or without a value for one of the two levels, the gain field stays as it was.
    if (const Stat* stat = statOf(*piece); stat && !now.isNone() && !before.isNone())
        (*piece).*stat->gainField = now.toInt() - before.toInt();
    return piece;
}

}  // namespace

// The slots must hold EquipData, because fillSlots() and getEmptyItemData() read them as that
// type. The function is static, since the members of the model call it while the object is still
// being built.
Ref<kit::ListCollection> SmithyModel::makeSlots(int count) {
    const auto slots = make<kit::ListCollection>();
    while (slots->size() < count)
        slots->append(make<EquipData>());
    return slots;
}

void SmithyModel::initialize() {
    using Cmd = SmithyCmd;
    constexpr ServiceOptions DROPS_REPEATS{.dropsRepeats = true};
    // The constructor hands the same service name to MirrorModel, so change both together.
    addService("openEquip", Cmd::SMITHY_OPEN_STRENGTHEN, &SmithyModel::onOpen,
               {.unansweredNotice = UnansweredNotice::None});
    // The requests that change equipment or buy something set dropsRepeats. Those that only load a
    // list don't.
    addService("strengthenEquip", Cmd::SMITHY_START_STRENGTHEN, &SmithyModel::onStrengthen, DROPS_REPEATS);
    addService("throughEquip", Cmd::SMITHY_BREAK_ITEM_LIMIT, &SmithyModel::onThrough, DROPS_REPEATS);
    addService("inheritEquip", Cmd::SMITHY_INHERIT, &SmithyModel::onInherit, DROPS_REPEATS);
    addService("openComposite", Cmd::SMITHY_OPEN_MIX, &SmithyModel::onOpenComposite);
    addService("compositeEquip", Cmd::SMITHY_START_MIX, &SmithyModel::onComposite, DROPS_REPEATS);
    addService("getStoneList", Cmd::GET_STONE_LIST, &SmithyModel::onStoneList);
    addService("buyStone", Cmd::BUY_STONE, &SmithyModel::onBuyStone,
               {.result = ResultAt::TopLevel, .dropsRepeats = true});
}

Ref<EquipData> SmithyModel::getEmptyItemData(std::string_view type) const {
    // Any type other than "equip" and "material" selects the list for combining, even a misspelt
    // one.
    const auto& list = type == "equip"      ? lcStrengthenEquipsCollection
                       : type == "material" ? lcStrengthenMaterialCollection
                                            : lcEquipsCollection;
    for (const Value& slot : list->items())
        if (slot.as<EquipData>()->isEmpty())
            return slot.as<EquipData>();
    return nullptr;
}

int SmithyModel::spareCopiesOf(const EquipData& piece) const {
    const auto& all = lcStrengthenEquipsCollection->items();
    return static_cast<int>(std::count_if(all.begin(), all.end(), [&](const Value& candidate) {
        // Compares the kind and not the tid, so an unstrengthened piece that is itself in the list
        // is counted too.
        return candidate["item_id"].toInt() == piece.item_id && candidate["intensifyLv"].toInt() == 0;
    }));
}

bool SmithyModel::checkReply(const Reply& reply, std::string_view logText) {
    // This comes before the order check, so the event is raised even if that check then rejects
    // the reply.
    if (reply.value.isNone()) {
        log(std::string(logText));
        dispatch("strengthenEquipError");
    }
    return checkReplyOrder(reply);
}

Ref<EquipData> SmithyModel::pieceOrReload(const Reply& reply, std::string_view field) {
    const Value entry = reply.value["itemInfoArray"];
    // The field is "eid" for strengthening and breakthrough, and "tid2" for inheritance. If the
    // request held 17 there, only a piece with the tid 17 is passed on.
    if (entry["tid"].toInt() == reply.request[field].toInt())
        return itemFromServer<EquipData>(entry);
    dispatch("strengthenEquipError");
    refresh();
    return nullptr;
}

void SmithyModel::onOpen(const Reply& reply) {
    // A refusal contains no list. If it were used, the grid would become empty.
    if (!checkReply(reply, "强化装备界面数据返回异常！") ||
        (!reply.value.has("equipVO") && !reply.acceptedOrShowRefusal()))
        return;
    std::vector<Value> pieces = reply.value["equipVO"].items();
    // The order has to be changed before fillSlots(), which puts entry 0 into slot 0 and so on.
    if (isNewer)
        putLessonArmourFirst(pieces, true);
    fillSlots(*lcStrengthenEquipsCollection, pieces);
    fillSlots(*lcStrengthenMaterialCollection, reply.value["stuffVO"].items());
    dispatch("openEquipResult");
}

void SmithyModel::onStrengthen(const Reply& reply) {
    if (!checkReply(reply, MISSING_PIECE_LOG))
        return;
    // An accepted request leads to "strengthenEquipResult" even if the level did not rise. Only a
    // refusal ends in the error event here.
    if (!reply.acceptedOrShowRefusal())
        dispatch("strengthenEquipError");
    else if (const auto piece = pieceOrReload(reply, "eid"))
        dispatch("strengthenEquipResult", withCalculatedGain(piece));
}

void SmithyModel::onThrough(const Reply& reply) {
    if (!checkReply(reply, MISSING_PIECE_LOG))
        return;
    // Uses accepted(), unlike the other handlers, because the server's message travels in
    // "throughRefused" instead.
    if (!reply.accepted()) {
        dispatch("throughRefused", reply.result().msg);
        dispatch("strengthenEquipError");
    } else if (const auto piece = pieceOrReload(reply, "eid")) {
        dispatch("openThroughResult", {{"equip", withCalculatedGain(piece)},
                                       {"nbreak", reply.value["nbreak"]},
                                       {"dtid", reply.value["dtid"]}});
    }
}

void SmithyModel::onInherit(const Reply& reply) {
    if (!checkReply(reply, MISSING_PIECE_LOG) || !reply.acceptedOrShowRefusal())
        return;
    // The piece in the reply is the target. The tid of the source is therefore taken from the
    // request.
    if (const auto piece = pieceOrReload(reply, "tid2"))
        dispatch("openInheritResult", {{"equip", piece}, {"tid1", reply.request["tid1"]}});
}

// Requests for combining pieces and for buying stones, which no page uses --------------------------------

void SmithyModel::onOpenComposite(const Reply& reply) {
    if (!checkReply(reply, "合成装备界面数据返回异常！") || !reply.acceptedOrShowRefusal())
        return;
    fillSlots(*lcEquipsCollection, reply.value["itemInfoArray"].items());
    dispatch("openCompositeResult");
}

void SmithyModel::onComposite(const Reply& reply) {
    if (!checkReply(reply, "合成装备数据返回异常！") || !reply.acceptedOrShowRefusal())
        return;
    const Value newPiece = reply.value["itemInfoArray"];
    // An item_id of zero means that there is no new piece. The event is then still raised, with
    // null.
    dispatch("compositeEquipResult",
             newPiece["item_id"].toBool() ? itemFromServer<EquipData>(newPiece) : nullptr);
}

void SmithyModel::onStoneList(const Reply& reply) {
    if (!checkReplyOrder(reply))
        return;
    Value stones = Value::array();
    // A list in the reply is used without a look at the verdict. After a refusal without a list,
    // the collection becomes empty and the event is still raised.
    if (reply.value.has("stoneListVO") || reply.acceptedOrShowRefusal())
        for (const Value& entry : reply.value["stoneListVO"])
            stones.append(itemFromServer<MaterialsData>(entry));
    lcAllMaterialsCollection->replaceAll(stones);
    dispatch("getStonListResult", lcAllMaterialsCollection);
}

void SmithyModel::onBuyStone(const Reply& reply) {
    // Skips checkReply(), so a missing value does not raise "strengthenEquipError" here.
    if (!checkReplyOrder(reply) || !reply.acceptedOrShowRefusal())
        return;
    showNotice("smithy_goumaichenggong");
    dispatch("resetBuyMaterialsWin");
}

}  // namespace game::smithy
