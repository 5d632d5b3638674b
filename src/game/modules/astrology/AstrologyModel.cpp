#include "game/modules/astrology/AstrologyModel.h"

#include <cmath>

#include "game/base/Say.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/AstrologyCmd.h"

namespace game::astrology {

namespace {

Ref<AstrologyItemData> rowOf(const Value& sent) {
    const auto row = make<AstrologyItemData>();
    const int id = sent["cid"].toInt();
    if (sent["shop_type"].toInt() == AstrologyItemData::ITEM) {
        row->shop_type = AstrologyItemData::ITEM;
        row->item_id = id;
        row->need_money = Value(std::ceil(sent["need_money"].toReal())).toInt();
        row->equipItemData = DataManager::getItemByID(id);
    } else {
        row->shop_type = AstrologyItemData::CARD;
        row->item_id = sent["item_id"].toInt();
        row->need_money = sent["need_money"].toInt();
        row->cardItemData = DataManager::getCardByID(id);
    }
    row->discount = sent["dis"].toText();
    row->type = sent["type"].toText();
    return row;
}

}  // namespace

void AstrologyModel::initialize() {
    using Cmd = AstrologyCmd;
    addService("OPEN_DIVINE_LIST", Cmd::DEST, Cmd::OPEN_DIVINE_LIST, &AstrologyModel::onState);
    constexpr ServiceOptions AT_THE_WHEEL{.once = true, .asksAgain = "OPEN_DIVINE_LIST"};
    addService("DIVINE_DEAL", Cmd::DEST, Cmd::DIVINE_DEAL, &AstrologyModel::onDraw, AT_THE_WHEEL);
    addService("UP_TOP", Cmd::DEST, Cmd::UP_TOP, &AstrologyModel::onTop, AT_THE_WHEEL);
    addService("GET_SKILL_STORE", Cmd::DEST, Cmd::GET_SKILL_STORE, &AstrologyModel::onShop);
    addService("BUY_STORE_SKILL", Cmd::DEST, Cmd::BUY_STORE_SKILL, &AstrologyModel::onBought,
               {.once = true, .unanswered = Unanswered::MaybePaid, .asksAgain = "GET_SKILL_STORE"});
    addService("GET_DIVINE_AWARD", Cmd::DEST, Cmd::GET_DIVINE_AWARD, &AstrologyModel::onCollected,
               AT_THE_WHEEL);
    gameEvents().on("ConnectionLost", this, &AstrologyModel::breakOff);
}

void AstrologyModel::onState(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    takePieces(reply.value["pieceInfoVO"]);
    dispatch("openDivineListResult", reply.value);
}

void AstrologyModel::onDraw(const Reply& reply) {
    if (reply.acceptedOrTold()) {
        divineFlag = std::max(0, divineFlag - 1);
        return dispatch("divineDealResult", reply.value);
    }
    breakOff();
}

void AstrologyModel::breakOff() {
    divineFlag = 0;
    dispatch("removeFcResult");
    dispatch("divineDealRefused");
}

void AstrologyModel::onTop(const Reply& reply) {
    if (reply.acceptedOrTold())
        dispatch("openDivineListResult", Value::object({{"cur_star", reply.value["cur_star"]}}));
}

void AstrologyModel::onShop(const Reply& reply) {
    takePieces(reply.value["piece_info"]);
    if (!reply.value["listVO"].isArray())
        return;
    Value rows = Value::array();
    for (const Value& sent : reply.value["listVO"])
        rows.append(rowOf(sent));
    allShopItemCollection->replaceAll(rows);
    dispatch("getSkillStoreResult");
}

void AstrologyModel::onBought(const Reply& reply) {
    if (reply.accepted())
        dispatch("buyStoreSkillResult");
    sayMessageOf(reply);
    dispatch("closeComfirm");
}

void AstrologyModel::onCollected(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    say("astrology_shouquchenggong");
    request("OPEN_DIVINE_LIST");
}

void AstrologyModel::takePieces(const Value& counts) {
    if (counts.isObject())
        for (std::size_t kind = 0; kind < pieces.size(); ++kind)
            pieces[kind] = counts[CHIP_KINDS[kind].type].toInt();
}

}  // namespace game::astrology
