// The forge: equipment is strengthened, broken through at every tenth level, and passed on.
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
// Beyond the first breakthrough one stroke in so many misses.
constexpr int STROKES_A_MISS = 12;
constexpr double INHERITED_SHARE = 0.8;

/// A piece of the player's with what the tables say of it.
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
    /// Null when he has no such piece.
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

// One that he wears goes last; the better piece is there to take its place.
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
    // It brings the next level, and costs that level's silver on top of the copy or the gold.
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
        // What was worn is replaced by the better piece.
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

// The heir gets the levels that most of the silver spent on the other would buy; one that is begun counts.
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
    // What was worn is replaced by the heir, if the player may wear it.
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
    // The item table names no piece that others could be joined into.
    server.on(Cmd::DEST, Cmd::SMITHY_START_MIX, [] { return refused("该装备无法合成"); });
}

}  // namespace localserver
