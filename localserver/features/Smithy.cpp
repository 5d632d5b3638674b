// The smithy, where the player makes equipment better. Silver raises the level of a piece, a breakthrough is
// necessary after every tenth level, and a piece can pass its levels on to another one.
#include <cmath>

#include "game/manager/DataManager.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/records/common/OwnedItem.h"
#include "localserver/Server.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using game::DataManager;
using game::SmithyCmd;

namespace {

constexpr const char* NO_SUCH_PIECE_MESSAGE = "装备不存在";
constexpr const char* MAX_LEVEL_MESSAGE = "该装备已强化到上限了！";
constexpr int LEVELS_PER_BREAKTHROUGH = 10;
constexpr int MIN_VIP_LEVEL_FOR_GOLD = 4;
// After the first breakthrough of a piece, a try to strengthen it can fail. Of all such tries of a player,
// every twelfth fails.
constexpr int TRIES_PER_FAILURE = 12;
// The share of the silver spent on a piece that counts when it passes its levels on to another one.
constexpr double INHERITED_SHARE = 0.8;

/// A piece of the player's equipment, with its row of the item table.
struct Piece {
    Piece(Player& player, const Value& tid) : entry(Bag(player).find(tid.toInt())) {
        if (entry["equip_type"].toInt() != 0)
            itemData = DataManager::getItemByID(entry["item_id"].toInt());
    }

    int level() const { return entry["intensifyLv"].toInt(); }
    bool needsBreakthrough() const { return level() > 0 && level() % LEVELS_PER_BREAKTHROUGH == 0; }
    int silverForLevel(int level) const {
        return DataManager::getItemStrengthByID(itemData->equip_type, itemData->quality, level);
    }
    void raiseLevel() { entry.set("intensifyLv", level() + 1); }

    Value entry;
    /// Null if the player has no such piece.
    Ref<game::ItemData> itemData;
};

Value piecesReply(Player& player) {
    Value pieces = Value::array(), materials = Value::array();
    for (const Value& entry : Bag(player).entries()) {
        const int type = DataManager::getItemByID(entry["item_id"].toInt())->item_type;
        if (type == game::OwnedItem::EQUIPMENT)
            pieces.append(entry);
        else if (type == game::OwnedItem::FORGING_MATERIAL)
            materials.append(entry);
    }
    return {{"equipVO", pieces}, {"stuffVO", materials}};
}

// Counts a try to strengthen a piece. Returns true if this try fails.
bool countTryAndCheckFailure(Player& player) {
    Value savedData = player.own("smithy");
    savedData.set("strokes", (savedData["strokes"].toInt() + 1) % TRIES_PER_FAILURE);
    return savedData["strokes"].toInt() == 0;
}

Value strengthen(Player& player, const Value& request) {
    Piece piece(player, request["eid"]);
    refuseIf(!piece.itemData, NO_SUCH_PIECE_MESSAGE);
    refuseIf(piece.level() >= piece.itemData->max_lv, MAX_LEVEL_MESSAGE);
    refuseIf(piece.needsBreakthrough(), "请先突破");
    player.pay("silver", piece.silverForLevel(piece.level() + 1));
    if (piece.level() < LEVELS_PER_BREAKTHROUGH || !countTryAndCheckFailure(player))
        piece.raiseLevel();
    player.recordDeed(Deed::StrengthenedItem, piece.level());
    return successReply({{"itemInfoArray", piece.entry}});
}

// Returns another piece of the same kind that was never strengthened, or none. A breakthrough uses it up.
// Prefers a piece that the player does not wear.
Value findSpareCopy(Player& player, const Piece& piece) {
    for (const bool isWornCopy : {false, true})
        for (const Value& entry : Bag(player).entries())
            if (entry["item_id"].toInt() == piece.itemData->item_id && !entry["intensifyLv"].toBool() &&
                isWorn(entry) == isWornCopy)
                return entry;
    return {};
}

Value breakThrough(Player& player, const Value& request) {
    Piece piece(player, request["eid"]);
    refuseIf(!piece.itemData || !piece.needsBreakthrough(), "该装备无需突破");
    refuseIf(piece.level() >= piece.itemData->max_lv, MAX_LEVEL_MESSAGE);
    // The breakthrough raises the level by one. It costs the silver for this level, and in addition a copy of
    // the piece, or gold.
    const int silver = piece.silverForLevel(piece.level() + 1);
    refuseIf(player.number("silver") < silver, notEnough("silver"));
    Value spare;
    if (request["gold_safe"].toInt() == 1) {
        refuseIf(player.number("vip_lv") < MIN_VIP_LEVEL_FOR_GOLD, "元宝突破需要VIP4以上");
        player.pay("gold", DataManager::getItemThroughByID(piece.itemData->quality));
    } else {
        spare = findSpareCopy(player, piece);
        refuseIf(spare.isNone(), "背包中没有0级同名装备");
        // If the player wore the copy, he wears the strengthened piece from now on.
        if (isWorn(spare))
            piece.entry.set("is_on", spare["is_on"]);
        Bag(player).removeFrom(spare);
    }
    player.spend("silver", silver);
    piece.raiseLevel();
    player.recordDeed(Deed::StrengthenedItem, piece.level());
    return successReply({{"itemInfoArray", piece.entry},
                         {"nbreak", piece.level() / LEVELS_PER_BREAKTHROUGH},
                         {"dtid", spare["tid"].toInt()}});
}

// Destroys one piece, and raises the level of another one, the heir. The heir gets as many levels as it can
// buy with INHERITED_SHARE of the silver that the levels of the first piece cost. The last level counts even
// if the silver pays only a part of it.
Value passLevelsOn(Player& player, const Value& request) {
    Piece source(player, request["tid1"]), heir(player, request["tid2"]);
    refuseIf(!source.itemData || !heir.itemData, NO_SUCH_PIECE_MESSAGE);
    refuseIf(source.itemData->equip_type != heir.itemData->equip_type ||
                 source.itemData->item_id == heir.itemData->item_id ||
                 source.level() < LEVELS_PER_BREAKTHROUGH || heir.level() != 0,
             "继承失败！");
    double silver = 0;
    for (int level = 1; level <= source.level(); ++level)
        silver += source.silverForLevel(level);
    for (silver = std::ceil(silver * INHERITED_SHARE); silver > 0 && heir.level() < heir.itemData->max_lv;
         heir.raiseLevel())
        silver -= heir.silverForLevel(heir.level() + 1);
    // If the player wore the first piece, he wears the heir from now on, unless his own level is too low for
    // it.
    if (isWorn(source.entry) && heir.itemData->use_level <= player.number("level"))
        heir.entry.set("is_on", source.entry["is_on"]);
    Bag(player).removeFrom(source.entry);
    return successReply({{"itemInfoArray", heir.entry}});
}

}  // namespace

void smithy(Server& server) {
    server.on(SmithyCmd::SMITHY_OPEN_STRENGTHEN, piecesReply);
    server.on(SmithyCmd::SMITHY_START_STRENGTHEN, strengthen);
    server.on(SmithyCmd::SMITHY_BREAK_ITEM_LIMIT, breakThrough);
    server.on(SmithyCmd::SMITHY_INHERIT, passLevelsOn);
    server.on(SmithyCmd::SMITHY_OPEN_MIX, [](Player& player) {
        return successReply({{"itemInfoArray", piecesReply(player)["equipVO"]}});
    });
    // The item table contains no equipment that can be made from several pieces, so every request is refused.
    server.on(SmithyCmd::SMITHY_START_MIX, [] { refuse("该装备无法合成"); });
}

}  // namespace localserver
