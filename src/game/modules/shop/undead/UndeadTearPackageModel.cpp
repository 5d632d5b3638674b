#include "game/modules/shop/undead/UndeadTearPackageModel.h"

#include "engine/core/Log.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::shop {

namespace {

// The type of the event's packs in our table, and the difference between the table's pack ids and those of
// the server.
constexpr int EVENT_PACKS = 1400;
constexpr int ID_OFFSET = 5;
constexpr int HERO_PACK = 2;
/// After an exchange, this number is subtracted from the shown fragments, until the server sends the true
/// count.
constexpr int FRAGMENTS_AN_EXCHANGE = 150;
// The server's codes for the order of the cards from ten packs. For any other code, the best cards come last.
constexpr int BEST_FIRST = 2;
constexpr int PACK_BY_PACK = 3;

}  // namespace

Value eventDrawRequest(const TearPackageData& pack, Payment payment) {
    return Value::object(
        {{"p_type", pack.package_type}, {"p_id", pack.package_id - ID_OFFSET}, {"b_type", payment}});
}

void UndeadTearPackageModel::initialize() {
    using Cmd = CardSetCmd;
    addService("openTearPackage", Cmd::DEST, Cmd::UNDEAD_OPEN_TEAR_PACKAGE, &UndeadTearPackageModel::onOpen,
               {.success = SuccessIf::NotZero});
    addService("tearPackage", Cmd::DEST, Cmd::UNDEAD_TEAR_PACKAGE, &UndeadTearPackageModel::onDraw,
               {.once = true, .unanswered = Unanswered::MaybePaid, .asksAgain = "openTearPackage"});
    addService("tearTenPackage", Cmd::DEST, Cmd::UNDEAD_TEAR_TEN_PACKAGE,
               &UndeadTearPackageModel::tearTenPackageCallback,
               {.success = SuccessIf::NotZero,
                .once = true,
                .unanswered = Unanswered::MaybePaid,
                .asksAgain = "openTearPackage"});
    addService("undeadExchanges", Cmd::DEST, Cmd::UNDEAD_EXCHANGES, &UndeadTearPackageModel::onExchange,
               {.result = ResultAt::TopLevel,
                .once = true,
                .unanswered = Unanswered::MaybePaid,
                .asksAgain = "openTearPackage"});
    for (const auto& [id, pack] : DataManager::tearPackageMap)
        if (pack->package_type == EVENT_PACKS)
            packageItem.push_back(make<TearPackageData>(*pack));
    tenPacks->on("almostDealt", this, [this] { dispatch("SetBuyTenButtonEnable"); });
}

void UndeadTearPackageModel::setPackageItemEnable(bool isEnable) {
    for (const auto& pack : packageItem)
        pack->enable = isEnable;
}

void UndeadTearPackageModel::onOpen(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    if (const Value detail = reply.value["detailInfoVO"]; detail.isObject())
        tenHeroBagPrice = detail["price"].toInt();
    if (const Value rows = reply.value["shopPackageListVO"]; rows.isArray())
        merge(rows);
    if (!reply.value["extListVO"].isObject())
        return log("初始化商城撕包数据失败");
    extListVO = reply.value["extListVO"];
    dispatch(opened, extListVO);
}

void UndeadTearPackageModel::merge(const Value& serverRows) {
    for (const auto& pack : packageItem)
        for (const Value& row : serverRows) {
            if (row["id"].toInt() != pack->package_id - ID_OFFSET)
                continue;
            pack->discount = row["discount"].toReal();
            pack->silverCoin = row["sliver"].toInt();
            pack->goldCoin = row["gold"].toInt();
            pack->diamondCoin = row["qpoint"].toInt();
            pack->first = row["first"].toInt();
            if (row["id"].toInt() == HERO_PACK)
                pack->tearTenPrice = tenHeroBagPrice;
        }
    allPackageItemCollection->replaceAll(packageItem);
    dispatch("GetAllTipsComplete");
}

void UndeadTearPackageModel::onDraw(const Reply& reply) {
    setPackageItemEnable(!isDrawing());
    if (!reply.acceptedOrTold())
        return dispatch("SetBuyButtonEnable");
    if (reply.request["p_id"].toInt() == HERO_PACK)
        addFragments(1);
    dispatch("returnTearPackageCardData", ordered(cardsOf(reply.value["cardStrInfoVO"]), Order::BestLast));
}

void UndeadTearPackageModel::tearTenPackageCallback(const Reply& reply) {
    setPackageItemEnable(!isDrawing());
    if (reply.accepted() && reply.value["type"].toInt() > 0)
        sortType = reply.value["type"].toInt();
    const Cards cards = reply.acceptedOrTold() ? inOrder(reply.value["cardStrInfoVO"]) : Cards();
    if (cards.empty()) {
        tenPacks->expect();
        return dispatch("TearTenFailed");
    }
    tenPacks->store(cards, 0);
    addFragments(10);
}

Cards UndeadTearPackageModel::inOrder(const Value& packs) const {
    Cards all;
    for (const Value& pack : packs) {
        const Cards cards = cardsOf(pack["str"]);
        std::ranges::copy(sortType == PACK_BY_PACK ? ordered(cards, Order::BestFirst) : cards,
                          std::back_inserter(all));
    }
    if (sortType == PACK_BY_PACK)
        return all;
    return ordered(all, sortType == BEST_FIRST ? Order::BestFirst : Order::BestLast);
}

void UndeadTearPackageModel::onExchange(const Reply& reply) {
    setPackageItemEnable(!isDrawing());
    if (reply.value.isNone())
        return log("不死王魂碎片兑换卡牌数据异常！");
    if (!reply.acceptedOrTold())
        return;
    RewardListTip::show(cardsOf(extListVO["ccid"]));
    addFragments(-FRAGMENTS_AN_EXCHANGE);
}

void UndeadTearPackageModel::addFragments(int number) {
    if (extListVO.isNone())
        return;
    extListVO.set("cur_num", std::int64_t{extListVO["cur_num"].toInt()} + number);
    dispatch(opened, extListVO);
}

}  // namespace game::shop
