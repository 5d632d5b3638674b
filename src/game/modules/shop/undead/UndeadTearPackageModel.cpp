/*
 * Loads the packs and the fragment count of the activity, sends the purchases and the exchange,
 * and turns the replies into events. The packs are copies of table rows, and each load writes the
 * server's prices into them. The cards of one pack leave in an event, those of ten packs go to the
 * card dealer. Between two loads the fragment count is adjusted locally.
 */
#include "game/modules/shop/undead/UndeadTearPackageModel.h"

#include "engine/core/Log.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::shop {

namespace {

/// The type of the activity's packs in the table DataManager::tearPackageMap.
constexpr int ACTIVITY_PACK_TYPE = 1400;
/// The difference between the pack ids of DataManager::tearPackageMap and those of the server.
constexpr int PACK_ID_OFFSET = 5;
/// The server's id for the hero pack.
constexpr int HERO_PACK_ID = 2;
/// After an exchange, this number is subtracted from the shown fragments, until the server sends the true
/// count.
constexpr int FRAGMENTS_PER_EXCHANGE = 150;
// The server's codes for the order of the cards from ten packs. For any other code, the best cards come last.
constexpr int BEST_FIRST = 2;
constexpr int PACK_BY_PACK = 3;

}  // namespace

// For example, the pack with package_id 7 is sent as p_id 2, which is the hero pack.
Value activityPackRequest(const TearPackageData& pack, Payment payment) {
    return Value::object(
        {{"p_type", pack.package_type}, {"p_id", pack.package_id - PACK_ID_OFFSET}, {"b_type", payment}});
}

void UndeadTearPackageModel::initialize() {
    using Cmd = CardSetCmd;
    addRequest("openTearPackage", Cmd::UNDEAD_OPEN_TEAR_PACKAGE, &UndeadTearPackageModel::onOpen,
               {.success = SuccessIf::NotZero});
    addService("tearPackage", Cmd::UNDEAD_TEAR_PACKAGE, &UndeadTearPackageModel::onPackOpened,
               {.dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "openTearPackage"});
    addService("tearTenPackage", Cmd::UNDEAD_TEAR_TEN_PACKAGE,
               &UndeadTearPackageModel::tearTenPackageCallback,
               {.success = SuccessIf::NotZero,
                .dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "openTearPackage"});
    addService("undeadExchanges", Cmd::UNDEAD_EXCHANGES, &UndeadTearPackageModel::onExchange,
               {.result = ResultAt::TopLevel,
                .dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "openTearPackage"});
    // Each row is copied, because prices and the enable flag are written into it later and must
    // not change the shared table.
    for (const auto& [id, pack] : DataManager::tearPackageMap)
        if (pack->package_type == ACTIVITY_PACK_TYPE)
            packageItem.push_back(make<TearPackageData>(*pack));
    tenPackDealer->on("almostDealt", this, [this] { dispatch("SetBuyTenButtonEnable"); });
}

// The cells read this flag when a button is tapped, so no redraw is needed after a change.
void UndeadTearPackageModel::setPackageItemEnable(bool isEnable) {
    for (const auto& pack : packageItem)
        pack->enable = isEnable;
}

void UndeadTearPackageModel::onOpen(const Reply& reply) {
    // This price must be read before updatePacks(), which copies it into the hero pack.
    if (const Value detail = reply.value["detailInfoVO"]; detail.isObject())
        tenHeroBagPrice = detail["price"].toInt();
    if (const Value rows = reply.value["shopPackageListVO"]; rows.isArray())
        updatePacks(rows);
    // Without fragment data the old data stays and no opened event is raised, but the packs above
    // have already been updated.
    if (!reply.value["extListVO"].isObject())
        return log("初始化商城撕包数据失败");
    extListVO = reply.value["extListVO"];
    dispatch(openedEvent, extListVO);
}

void UndeadTearPackageModel::updatePacks(const Value& serverRows) {
    for (const auto& pack : packageItem)
        for (const Value& row : serverRows) {
            // Server row 2 belongs to the pack with package_id 7. A pack without a row keeps its
            // former prices.
            if (row["id"].toInt() != pack->package_id - PACK_ID_OFFSET)
                continue;
            pack->discount = row["discount"].toReal();
            pack->silverCoin = row["sliver"].toInt();
            pack->goldCoin = row["gold"].toInt();
            pack->diamondCoin = row["qpoint"].toInt();
            pack->first = row["first"].toInt();
            if (row["id"].toInt() == HERO_PACK_ID)
                pack->tearTenPrice = tenHeroBagPrice;
        }
    allPackageItemCollection->replaceAll(packageItem);
    dispatch("GetAllTipsComplete");
}

void UndeadTearPackageModel::onPackOpened(const Reply& reply) {
    // The packs become available again only if neither kind of purchase is still waiting.
    setPackageItemEnable(!isOpeningPack());
    if (!reply.acceptedOrShowRefusal())
        return dispatch("SetBuyButtonEnable");
    if (reply.request["p_id"].toInt() == HERO_PACK_ID)
        addFragments(1);
    // The best card must come last, because the screen for one pack takes the light behind its fan
    // from the last card.
    dispatch("returnTearPackageCardData",
             sortedCards(cardsOf(reply.value["cardStrInfoVO"]), Order::BestLast));
}

void UndeadTearPackageModel::tearTenPackageCallback(const Reply& reply) {
    setPackageItemEnable(!isOpeningPack());
    // The code is stored before the cards are sorted below. A missing or non-positive code leaves
    // the previous order in force.
    if (reply.accepted() && reply.value["type"].toInt() > 0)
        sortType = reply.value["type"].toInt();
    const Cards cards = reply.acceptedOrShowRefusal() ? cardsInOrder(reply.value["cardStrInfoVO"]) : Cards();
    // A refusal and an accepted reply without cards end in the same way, so the page always leaves
    // its tearing animation.
    if (cards.empty()) {
        tenPackDealer->prepareForNextCards();
        return dispatch("TearTenFailed");
    }
    tenPackDealer->storeCards(cards, 0);
    addFragments(10);
}

// With PACK_BY_PACK, each pack is sorted on its own and the packs keep the server's order.
// Otherwise the cards of all packs are joined first and sorted as one list, so a pack's cards may
// end up far apart.
Cards UndeadTearPackageModel::cardsInOrder(const Value& packs) const {
    Cards allCards;
    for (const Value& pack : packs) {
        const Cards cards = cardsOf(pack["str"]);
        std::ranges::copy(sortType == PACK_BY_PACK ? sortedCards(cards, Order::BestFirst) : cards,
                          std::back_inserter(allCards));
    }
    if (sortType == PACK_BY_PACK)
        return allCards;
    return sortedCards(allCards, sortType == BEST_FIRST ? Order::BestFirst : Order::BestLast);
}

void UndeadTearPackageModel::onExchange(const Reply& reply) {
    setPackageItemEnable(!isOpeningPack());
    if (reply.value.isNone())
        return log("不死王魂碎片兑换卡牌数据异常！");
    if (!reply.acceptedOrShowRefusal())
        return;
    // The reward is the card named in the fragment data, not one taken from the reply.
    RewardListTip::show(cardsOf(extListVO["ccid"]));
    addFragments(-FRAGMENTS_PER_EXCHANGE);
}

// Raises the same event as a load. With 160 fragments, an exchange shows 10 at once. The sum is
// made in 64 bits, so it can't overflow an int.
void UndeadTearPackageModel::addFragments(int number) {
    if (extListVO.isNone())
        return;
    extListVO.set("cur_num", std::int64_t{extListVO["cur_num"].toInt()} + number);
    dispatch(openedEvent, extListVO);
}

}  // namespace game::shop
