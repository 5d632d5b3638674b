/*
 * Keeps the rows of the pack list, opens packs and passes the cards on. loadPacks() asks for the
 * list; onOpen() turns the server's two entries into three rows, restarts the countdown to the
 * next free pack and tells the view. Cards from an opening go to the dealer if there are many, or
 * out with an event if there are few; then the list is loaded again, because prices and amounts
 * may have changed. setSubData() must run before packs are opened, since new cards are marked
 * against the families it stored.
 */
#include "game/modules/shop/tearPackage/TearPackageModel.h"

#include "engine/core/Log.h"
#include "game/base/Module.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/IconText.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/items/RewardListTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/WebCanvas.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/WeiboCmd.h"
#include "game/utils/Hooks.h"

namespace game::shop {

namespace {

constexpr std::size_t CARDS_PER_PACK = 3;
/// The length of the flash after the opening of ten packs. Their cards are dealt after the flash.
constexpr double FLASH_SECONDS = 0.9;

// A lack of money is recognised by a phrase in the server's message. Any other wording ends in a
// plain alert, and an empty message shows nothing.
void showOpeningRefusal(const std::string& reason) {
    if (reason.find("元宝不足") != std::string::npos)
        confirmTopUpAfterRefusal(reason);
    else if (!reason.empty())
        CustomAlert::show(reason);
}

}  // namespace

Value openPackRequest(int type, int pack, int count) {
    return {{"p_type", type}, {"p_id", pack}, {"b_type", count}};
}

// Free packs are used up first, then tokens, then money. The server uses the same order.
std::string priceTextOfOnePack(const TearPackageData& row) {
    if (row.fcount > 0)
        return text("shop_free");
    return row.signCount > 0 ? text("shop_oneToken")
                             : priceText(row.price, row.id == PackRow::SILVER ? "silver" : "gold");
}

void TearPackageModel::initialize() {
    addService("openTearPackage", CardSetCmd::OPEN_TEAR_PACKAGE, &TearPackageModel::onOpen);
    // The same request, but it does not cover the screen. It updates the badge of the shop in the city.
    addService("watchPacks", CardSetCmd::OPEN_TEAR_PACKAGE, &TearPackageModel::onOpen,
               {.coversScreen = false});
    addService("tearPackage", CardSetCmd::TEAR_PACKAGE, &TearPackageModel::onPackOpened,
               {.dropsRepeats = true, .unansweredNotice = UnansweredNotice::MaybePaid});
    addService("shareMicroBlog", WeiboCmd::WEIBO_CONFIRM, &TearPackageModel::onShare);
    addService("shareMicroBlogContent", WeiboCmd::WEIBO_SHARE, &TearPackageModel::onShared,
               {.result = ResultAt::TopLevel, .dropsRepeats = true});
    tenPackDealer->on("almostDealt", this, [this] { dispatch("SetBuyTenButtonEnable"); });
    gameEvents().on("BackInGame", this, &TearPackageModel::loadPacks);
    freePackCountdown->on("over", this, [this] {
        if (!isShown)
            request("watchPacks", {{"m_type", CardSetCmd::SHOP_PACK_TYPE}});
    });
}

void TearPackageModel::loadPacks() {
    request("openTearPackage", {{"m_type", CardSetCmd::SHOP_PACK_TYPE}});
}

void TearPackageModel::onOpen(const Reply& reply) {
    const Value entries = reply.value["shopPackageListVO"], money = reply.value["resouceInfoVO"];
    // A refusal that still brings both entries counts as a usable list; one with fewer than two
    // makes the rows stale.
    areRowsStale = !reply.accepted() && entries.size() < 2;
    if (areRowsStale)
        return onRowsFailed(reply);
    hasRepeatedRequest = false;
    // An accepted but incomplete answer leaves the old rows in place, because the code below needs
    // entries[1].
    if (entries.size() < 2 || money.isNone())
        return log("初始化商城撕包数据失败");
    std::vector<Ref<TearPackageData>> rows;
    // The totals are summed over the server's entries, before the gold pack gets its second row,
    // so gold packs are counted once.
    freeCount = signCount = 0;
    for (const Value& entry : entries) {
        rows.push_back(readRow(entry, money));
        freeCount += rows.back()->fcount;
        signCount += rows.back()->signCount;
    }
    // The gold pack has two rows: one for a single pack, and one for ten packs.
    rows.push_back(readRow(entries[1], money));
    // readRow() makes a new record each time, so the two gold rows can differ. With one free gold
    // pack and no waiting time, the row TEN keeps fcount 1 and the row GOLD gets 0. With a
    // downtime of 600 both get 0, and of these two only GOLD keeps the 600.
    rows.back()->id = PackRow::TEN;
    // The server may count a free pack that the player can open only later.
    if (rows.back()->downtime > 0)
        rows.back()->fcount = 0;
    rows.back()->downtime = 0;
    rows[1]->id = PackRow::GOLD;
    rows[1]->fcount = 0;
    allPackageItemCollection->replaceAll(rows);
    awaitFreePack();
    dispatch("openTearPackageResult", Value::array({rows[0]->signCount, rows[1]->signCount}));
}

void TearPackageModel::awaitFreePack() {
    // 0 means that no waiting pack has been found yet. Downtimes of 600, 90 and 0 give 90, because
    // rows without a wait are skipped.
    int secondsLeft = 0;
    for (const Value& entry : allPackageItemCollection->items())
        if (const int seconds = entry["downtime"].toInt();
            seconds > 0 && (secondsLeft == 0 || seconds < secondsLeft))
            secondsLeft = seconds;
    // Stopped even if no pack is waiting; otherwise the countdown of the previous list would run
    // on.
    freePackCountdown->stop();
    if (secondsLeft > 0)
        freePackCountdown->start(secondsLeft);
}

// The request is repeated only once, because the player cannot tap anything while it waits for its reply.
void TearPackageModel::onRowsFailed(const Reply& reply) {
    if (!isShown)
        return;
    // The flag is set by the first repetition and cleared in onOpen() by the next answer that is
    // not stale. Until then, further failures show the refusal but send nothing.
    if (!reply.acceptedOrShowRefusal() && !std::exchange(hasRepeatedRequest, true))
        loadPacks();
}

Ref<TearPackageData> TearPackageModel::readRow(const Value& entry, const Value& money) const {
    const auto pack = make<TearPackageData>();
    pack->fill(entry);
    pack->tenprice = entry["ten"].toInt();
    pack->signCount = entry["cur_num"].toInt();
    pack->goldCoin = money["gold"].toInt();
    pack->silverCoin = money["silver"].toInt();
    pack->diamondCoin = money["gold_ticket"].toInt();
    pack->isShine = isNeedShine && (pack->fcount > 0 || pack->signCount > 0);
    // The list can arrive while an opening is still waiting for its answer; the new rows must then
    // stay locked.
    pack->enable = !isWaiting("tearPackage");
    return pack;
}

Ref<TearPackageData> TearPackageModel::row(int id) const {
    // An empty record instead of null lets callers read a price before the list has come.
    auto found = make<TearPackageData>();
    for (const Value& entry : allPackageItemCollection->items())
        if (entry["id"].toInt() == id)
            found = entry.as<TearPackageData>();
    return found;
}

void TearPackageModel::setPackageItemEnable(bool isEnable) {
    for (const Value& entry : allPackageItemCollection->items())
        entry.as<TearPackageData>()->enable = isEnable;
}

void TearPackageModel::setSubData() {
    ownedFamilies.clear();
    for (const auto& card : CardModel::instance().getAllCard(false))
        ownedFamilies.insert(card->sub_career);
}

std::vector<Ref<NewCardData>> TearPackageModel::getOneCardData(const Cards& cards) const {
    std::vector<Ref<NewCardData>> markedCards;
    for (const auto& card : cards) {
        markedCards.push_back(make<NewCardData>());
        markedCards.back()->cardData = card;
        // The stored families do not change here, so two cards of the same new family in one
        // opening are both marked.
        markedCards.back()->isNew = !ownedFamilies.contains(card->sub_career);
    }
    return markedCards;
}

void TearPackageModel::onPackOpened(const Reply& reply) {
    if (reply.accepted()) {
        setPackageItemEnable(true);
        announceCards(sortedCards(cardsOf(reply.value["cardStrInfoVO"]), Order::BestFirst));
    } else {
        abandonOpening();
        showOpeningRefusal(reply.result().msg);
    }
    loadPacks();
}

void TearPackageModel::announceCards(const Cards& cards) {
    if (cards.size() > CARDS_PER_PACK) {
        // Stored before the event: if the player has left the tab, the view answers "showTenWin"
        // by clearing the dealer, and these cards must already be there to be dropped.
        tenPackDealer->storeCards(getOneCardData(cards), FLASH_SECONDS);
        dispatch("showTenWin");
    } else {
        dispatch("returnTearPackageCardData", getOneCardData(cards));
    }
    dispatch("showPrice");
}

void TearPackageModel::abandonOpening() {
    setPackageItemEnable(true);
    dispatch("SetBuyButtonEnable");
}

void TearPackageModel::onShare(const Reply& reply) {
    if (!reply.value.isObject())
        return log("分享微博数据异常");
    // Stored before the event, because the view reads the record from here when it opens the
    // popup.
    shareMicroBlogData = reply.value.to<WeiboConfirm>();
    const std::string& url = shareMicroBlogData->url;
    if (reply.accepted() && ModuleManager::isShowing("setting"))
        ModuleManager::tell("setting", "microBlogBound", reply.request["stype"]);
    else if (reply.accepted())
        dispatch("shareMicroBlogResult", reply.request["stype"]);
    else if (url.starts_with("http://") || url.starts_with("https://"))
        WebCanvas::show(url);
    else
        reply.showRefusal();
}

void TearPackageModel::onShared(const Reply& reply) {
    if (reply.value.isNone())
        return log("分享微博内容数据异常");
    // The smallest int has no positive counterpart in int, so the sign is removed in 64 bits.
    if (const int silver = clampToInt(std::abs(std::int64_t{reply.result().silver}));
        reply.accepted() && silver)
        RewardListTip::show({}, {.silver = silver});
    // Raised after a refusal too, so the popup is closed before the message appears.
    dispatch("shareMicroBlogContentResult");
    if (!reply.result().msg.empty())
        CustomAlert::show(reply.result().msg);
}

}  // namespace game::shop
