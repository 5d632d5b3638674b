// The smithy, where the player makes equipment better. Silver raises the level of a piece, every tenth level
// needs a breakthrough, and a piece can pass its levels on to another one.
#include <cmath>

#include "game/manager/DataManager.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/records/common/OwnedItem.h"
#include "localserver/Server.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using Cmd = game::SmithyCmd;
using game::DataManager;

namespace {

constexpr const char* NO_SUCH_PIECE = "装备不存在";
constexpr const char* AT_ITS_BEST = "该装备已强化到上限了！";
constexpr int LEVELS_A_BREAKTHROUGH = 10;
constexpr int VIP_FOR_GOLD = 4;
// After the first breakthrough of a piece, a try to strengthen it can fail. Of all such tries of a player,
// every twelfth fails.
constexpr int STROKES_A_MISS = 12;
// When a piece passes its levels on, this part of the silver spent on them counts.
constexpr double INHERITED_SHARE = 0.8;

/// A piece of the player's equipment, with its row of the item table.
struct Piece {
    Piece(Player& player, const Value& tid) : entry(Bag(player).find(tid.toInt())) {
        if (entry["equip_type"].toInt() != 0)
            kind = DataManager::getItemByID(entry["item_id"].toInt());
    }

    int level() const { return entry["intensifyLv"].toInt(); }
    bool needsBreakthrough() const { return level() > 0 && level() % LEVELS_A_BREAKTHROUGH == 0; }
    int priceOf(int level) const {
        return DataManager::getItemStrengthByID(kind->equip_type, kind->quality, level);
    }
    void raise() { entry.set("intensifyLv", level() + 1); }

    Value entry;
    /// Null if the player has no such piece.
    Ref<game::ItemData> kind;
};

Value open(Player& player) {
    Value pieces = Value::array(), materials = Value::array();
    const Bag bag(player);
    for (const Value& entry : bag.entries()) {
        const int type = DataManager::getItemByID(entry["item_id"].toInt())->item_type;
        if (type == game::OwnedItem::EQUIPMENT)
            pieces.append(entry);
        else if (type == game::OwnedItem::FORGING_MATERIAL)
            materials.append(entry);
    }
    return Value::object({{"equipVO", pieces}, {"stuffVO", materials}});
}

// Counts a try to strengthen a piece. Returns true if this try fails.
bool misses(Player& player) {
    Value own = player.own("smithy");
    own.set("strokes", (own["strokes"].toInt() + 1) % STROKES_A_MISS);
    return own["strokes"].toInt() == 0;
}

Value strengthen(Player& player, const Value& request) {
    Piece piece(player, request["eid"]);
    if (!piece.kind)
        return refused(NO_SUCH_PIECE);
    if (piece.level() >= piece.kind->max_lv)
        return refused(AT_ITS_BEST);
    if (piece.needsBreakthrough())
        return refused("请先突破");
    if (!player.spend("silver", piece.priceOf(piece.level() + 1)))
        return refused(tooLittle("silver"));
    if (piece.level() < LEVELS_A_BREAKTHROUGH || !misses(player))
        piece.raise();
    player.did(Deed::StrengthenedItem, piece.level());
    return done({{"itemInfoArray", piece.entry}});
}

// Returns a copy of the piece that was never strengthened, or none. A breakthrough uses up this copy. Copies
// that the player does not wear come first.
Value spareOf(Player& player, const Piece& piece) {
    const Bag bag(player);
    for (const bool worn : {false, true})
        for (const Value& entry : bag.entries())
            if (entry["item_id"].toInt() == piece.kind->item_id && !entry["intensifyLv"].toBool() &&
                isWorn(entry) == worn)
                return entry;
    return {};
}

Value breakThrough(Player& player, const Value& request) {
    Piece piece(player, request["eid"]);
    if (!piece.kind || !piece.needsBreakthrough())
        return refused("该装备无需突破");
    if (piece.level() >= piece.kind->max_lv)
        return refused(AT_ITS_BEST);
    // The breakthrough raises the level by one. It costs the silver for this level, and in addition a copy of
    // the piece, or gold.
    const int silver = piece.priceOf(piece.level() + 1);
    if (player.number("silver") < silver)
        return refused(tooLittle("silver"));
    Value spare;
    if (request["gold_safe"].toInt() == 1) {
        if (player.number("vip_lv") < VIP_FOR_GOLD)
            return refused("元宝突破需要VIP4以上");
        if (!player.spend("gold", DataManager::getItemThroughByID(piece.kind->quality)))
            return refused(tooLittle("gold"));
    } else {
        spare = spareOf(player, piece);
        if (spare.isNone())
            return refused("背包中没有0级同名装备");
        // If the player wore the copy, he wears the strengthened piece from now on.
        if (isWorn(spare))
            piece.entry.set("is_on", spare["is_on"]);
        Bag(player).takeFrom(spare);
    }
    player.spend("silver", silver);
    piece.raise();
    player.did(Deed::StrengthenedItem, piece.level());
    return done({{"itemInfoArray", piece.entry},
                 {"nbreak", piece.level() / LEVELS_A_BREAKTHROUGH},
                 {"dtid", spare["tid"].toInt()}});
}

// Destroys one piece, and raises the level of another one, the heir. The heir gets the levels that
// INHERITED_SHARE of the silver for the first piece can buy. The last level counts even if the silver pays
// only a part of it.
Value inherit(Player& player, const Value& request) {
    Piece source(player, request["tid1"]), heir(player, request["tid2"]);
    if (!source.kind || !heir.kind)
        return refused(NO_SUCH_PIECE);
    if (source.kind->equip_type != heir.kind->equip_type || source.kind->item_id == heir.kind->item_id ||
        source.level() < LEVELS_A_BREAKTHROUGH || heir.level() != 0)
        return refused("继承失败！");
    double silver = 0;
    for (int level = 1; level <= source.level(); ++level)
        silver += source.priceOf(level);
    for (silver = std::ceil(silver * INHERITED_SHARE); silver > 0 && heir.level() < heir.kind->max_lv;
         heir.raise())
        silver -= heir.priceOf(heir.level() + 1);
    // If the player wore the first piece, he wears the heir from now on, unless his own level is too low for
    // it.
    if (isWorn(source.entry) && heir.kind->use_level <= player.number("level"))
        heir.entry.set("is_on", source.entry["is_on"]);
    Bag(player).takeFrom(source.entry);
    return done({{"itemInfoArray", heir.entry}});
}

}  // namespace

void smithy(Server& server) {
    server.on(Cmd::DEST, Cmd::SMITHY_OPEN_STRENGTHEN, open);
    server.on(Cmd::DEST, Cmd::SMITHY_START_STRENGTHEN, strengthen);
    server.on(Cmd::DEST, Cmd::SMITHY_BREAK_ITEM_LIMIT, breakThrough);
    server.on(Cmd::DEST, Cmd::SMITHY_INHERIT, inherit);
    server.on(Cmd::DEST, Cmd::SMITHY_OPEN_MIX, [](Player& player) {
        return done({{"itemInfoArray", open(player)["equipVO"]}});
    });
    // The item table contains no equipment that can be made from several pieces, so every request is refused.
    server.on(Cmd::DEST, Cmd::SMITHY_START_MIX, [] { return refused("该装备无法合成"); });
}

}  // namespace localserver
