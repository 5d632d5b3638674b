/*
 * Registers the services of the divination and the shop, and turns their replies into events for
 * the two tabs. The window sets divineFlag when a series starts, and each accepted divination
 * lowers it. A refusal or a lost connection sets it to 0. Chip counts and articles are stored
 * before the event that announces them, so listeners can read them at once.
 */
#include "game/modules/astrology/AstrologyModel.h"

#include <cmath>

#include "game/base/Notices.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/AstrologyCmd.h"

namespace game::astrology {

namespace {

Ref<AstrologyItemData> articleFrom(const Value& entry) {
    const auto article = make<AstrologyItemData>();
    const int id = entry["cid"].toInt();
    // The meaning of "cid" depends on the kind of article. For an item it is the item's own id.
    // For a card it only finds the card's data, and the article's id comes from "item_id".
    // Whatever is not an item is handled as a card.
    if (entry["shop_type"].toInt() == AstrologyItemData::ITEM) {
        article->shop_type = AstrologyItemData::ITEM;
        article->item_id = id;
        // A fractional price is rounded up, so 12.3 becomes 13.
        article->need_money = Value(std::ceil(entry["need_money"].toReal())).toInt();
        article->equipItemData = DataManager::getItemByID(id);
    } else {
        article->shop_type = AstrologyItemData::CARD;
        article->item_id = entry["item_id"].toInt();
        article->need_money = entry["need_money"].toInt();
        article->cardItemData = DataManager::getCardByID(id);
    }
    article->discount = entry["dis"].toText();
    article->type = entry["type"].toText();
    return article;
}

}  // namespace

void AstrologyModel::initialize() {
    using Cmd = AstrologyCmd;
    addRequest("OPEN_DIVINE_LIST", Cmd::OPEN_DIVINE_LIST, &AstrologyModel::onState,
               {.reloadService = "OPEN_DIVINE_LIST"});
    constexpr ServiceOptions CHANGE_OPTIONS{.dropsRepeats = true, .reloadService = "OPEN_DIVINE_LIST"};
    addService("DIVINE_DEAL", Cmd::DIVINE_DEAL, &AstrologyModel::onDivined, CHANGE_OPTIONS);
    addService("UP_TOP", Cmd::UP_TOP, &AstrologyModel::onStarRaised, CHANGE_OPTIONS);
    addService("GET_SKILL_STORE", Cmd::GET_SKILL_STORE, &AstrologyModel::onShop);
    addService("BUY_STORE_SKILL", Cmd::BUY_STORE_SKILL, &AstrologyModel::onBought,
               {.dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "GET_SKILL_STORE"});
    // The reply can contain anything, or nothing.
    addRequest("GET_DIVINE_AWARD", Cmd::GET_DIVINE_AWARD, &AstrologyModel::onCollected,
               {.dropsRepeats = true, .reloadService = "OPEN_DIVINE_LIST", .bringsList = true});
    // This also runs when no series is active. Then the window only finds nothing to unblock.
    gameEvents().on("ConnectionLost", this, &AstrologyModel::endSeries);
}

void AstrologyModel::onState(const Reply& reply) {
    setChipCounts(reply.value["pieceInfoVO"]);
    dispatch("openDivineListResult", reply.value);
}

void AstrologyModel::onDivined(const Reply& reply) {
    if (reply.acceptedOrShowRefusal()) {
        // Count down before the event, because AstrologyWin::showDivination() reads the number to
        // decide whether to go on. In a series of ten, the first result leaves 9. The limit of 0
        // matters when a result arrives after endSeries(): a value of -1 would count as a running
        // series.
        divineFlag = std::max(0, divineFlag - 1);
        return dispatch("divineDealResult", reply.value);
    }
    endSeries();
}

void AstrologyModel::endSeries() {
    // With 0, a next divination that is still waiting for its pause is not requested any more.
    divineFlag = 0;
    dispatch("removeFcResult");
    dispatch("divineDealRefused");
}

void AstrologyModel::onStarRaised(const Reply& reply) {
    // The event carries only the star, so the window keeps its prices, chips and rewards.
    if (reply.acceptedOrShowRefusal())
        dispatch("openDivineListResult", {{"cur_star", reply.value["cur_star"]}});
}

void AstrologyModel::onShop(const Reply& reply) {
    setChipCounts(reply.value["piece_info"]);
    // Without a list, the former articles stay and no event is raised, but the chip counts above
    // are already updated.
    if (!reply.value["listVO"].isArray())
        return;
    Value rows = Value::array();
    for (const Value& entry : reply.value["listVO"])
        rows.append(articleFrom(entry));
    allShopItemCollection->replaceAll(rows);
    dispatch("getSkillStoreResult");
}

void AstrologyModel::onBought(const Reply& reply) {
    if (reply.accepted())
        dispatch("buyStoreSkillResult");
    showMessageOf(reply);
    dispatch("closeComfirm");
}

void AstrologyModel::onCollected() {
    showNotice("astrology_shouquchenggong");
    request("OPEN_DIVINE_LIST");
}

void AstrologyModel::setChipCounts(const Value& counts) {
    // If the reply has no counts, the stored ones stay valid.
    if (counts.isObject())
        for (std::size_t kind = 0; kind < chipCounts.size(); ++kind)
            chipCounts[kind] = counts[CHIP_KINDS[kind].type].toInt();
}

}  // namespace game::astrology
