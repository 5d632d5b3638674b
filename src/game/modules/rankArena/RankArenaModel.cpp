// The part of the model for the ladder. The part for the defence is in RankArenaModelDefence.cpp.
#include "game/modules/rankArena/RankArenaModel.h"

#include <algorithm>

#include "engine/time/Timer.h"
#include "game/base/Module.h"
#include "game/base/Notices.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/rankArena/DefianterInfoVO.h"
#include "game/records/tower/TowerShopItemData.h"

namespace game::rankArena {

using Cmd = RankArenaCmd;
using Self = RankArenaModel;

namespace {

constexpr ServiceOptions WITHOUT_RESULT{.result = ResultAt::None};
constexpr ServiceOptions SUCCESS_IF_NOT_ZERO{.success = SuccessIf::NotZero};

constexpr int ITEM_SHOP_TYPE = 2;

Ref<TowerShopItemData> readArticle(const Value& entry) {
    const auto article = entry.to<TowerShopItemData>();
    const auto fillArticle = article->shop_type == ITEM_SHOP_TYPE ? &setArticleItem : &setArticleCard;
    fillArticle(*article, article->item_id);
    return article;
}

}  // namespace

void RankArenaModel::initialize() {
    addLadderServices();
    addDefenceServices();
    fight->on("BattleFinish", this, [this] { request("openRankArena"); });
    DataManager::userData->on("sum_score", this, &Self::onHonour);
}

// Every ten minutes, the player gains honour. Ignore a loss: onPurchase() subtracts the price.
void RankArenaModel::onHonour() {
    const int honour = DataManager::userData->sum_score;
    if (!athleticsData || honour <= athleticsData->sum_score)
        return;
    athleticsData->sum_score = honour;
    dispatch("updateSumScore");
}

void RankArenaModel::addLadderServices() {
    addService("openRankArena", Cmd::LOAD_DEFIANT, &Self::onLadder, WITHOUT_RESULT);
    // The same request, but a refusal is not shown. The city sends it for every player, also if the arena is
    // not open for him yet.
    addService("watchRankArena", Cmd::LOAD_DEFIANT, &Self::onLadder);
    addService("openRankArenaShop", Cmd::ATHLETICS_OPEN_SHOP, &Self::onShop, WITHOUT_RESULT);
    addService("goChallenge", Cmd::ATHLETICS_FIGHT_NOTICE, &Self::onChallengeChecked,
               {.result = ResultAt::TopLevel, .success = SuccessIf::NotZero, .dropsRepeats = true});
    addService("athletics_fight_notice", Cmd::ATHLETICS_FIGHT, &Self::onFightReply,
               {.result = ResultAt::TopLevel, .dropsRepeats = true});
    addService("buyShopItem", Cmd::ATHLETICS_BUY_SHOP, &Self::onPurchase,
               {.result = ResultAt::TopLevel,
                .dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "openRankArena"});
    addService("athletics_buy_vip_num", Cmd::ATHLETICS_BUY_VIP_NUM, &Self::onChallengeBought,
               {.success = SuccessIf::NotZero,
                .dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "openRankArena"});
    addService("athletics_see_card", Cmd::ATHLETICS_SEE_CARD, &Self::onOpponentDeck, SUCCESS_IF_NOT_ZERO);
    addService("battlefieid_see", Cmd::BATTLEFIEID_SEE, &Self::onReports, SUCCESS_IF_NOT_ZERO);
    // Without a reason, the reply is no refusal: some servers send the report and an empty result.
    addService("read_report", Cmd::READ_REPORT,
               [this](const Reply& reply) {
                   if (!reply.result().msg.empty())
                       replayStarter->handleReply(reply);
               },
               {.dropsRepeats = true, .unansweredNotice = UnansweredNotice::None});
    addService("openNormalArena", ArenaCmd::ARENA_NORMAL_ENTER,
               [this](const Reply& reply) { dispatch("openNormalArena", reply.result().clone()); },
               {.result = ResultAt::TopLevel});
}

// Fills the list: first the best players, then a separator, then the players whom the user can attack, and at
// the end the user himself.
void RankArenaModel::onLadder(const Reply& reply) {
    if (reply.value.isNone())
        return;
    if (const auto athletics = reply.value["athleticsVO"].to<AthleticsVO>()) {
        athleticsData = athletics;
        DataManager::userData->updateValue("sum_score", athletics->sum_score);
    }
    const Value opponents = reply.value["defianterInfoVO"];
    if (opponents.isNone()) {
        defianterInfoCollection->removeAll();
        return;
    }
    auto rows = reply.value["topInfoVO"].records<DefianterInfoVO>();
    rows.push_back(make<DefianterInfoVO>());
    Ref<DefianterInfoVO> ownRow;
    for (const auto& row : opponents.records<DefianterInfoVO>()) {
        row->is_user = row->userid == DataManager::userData->id;
        if (row->is_user)
            ownRow = row;
        else
            rows.push_back(row);
    }
    if (ownRow)
        rows.push_back(ownRow);
    defianterInfoCollection->replaceAll(rows);
    dispatch("setRankArenaData", athleticsData);
}

// If the server refuses this check, the player reads a warning, but he can fight nevertheless. If he has
// closed the window in the meantime, ignore the reply.
void RankArenaModel::onChallengeChecked(const Reply& reply) {
    if (!owner()->view()->isOnStage())
        return;
    const auto startFight = [this, challenge = reply.request] {
        dispatch("athleticsFightNoticeResult", challenge);
    };
    if (reply.accepted())
        startFight();
    else if (!reply.value.isNone())
        CustomAlert::confirm(reply.result().msg, this, startFight);
}

void RankArenaModel::onFightReply(const Reply& reply) {
    if (!fight->handleReply(reply) && owner()->view()->isOnStage())
        request("openRankArena");
}

void RankArenaModel::replayReport(const Value& report) {
    replayStarter->start({.music = "arenaBattle", .report = report["battle_key"].toText()}, *this,
                         "read_report", report);
}

void RankArenaModel::onOpponentDeck(const Reply& reply) {
    if (!reply.accepted())
        return;
    lookCardCollection->replaceAll(reply.value["currentKitInfoVO"]["kit_card"]);
    dispatch("athleticSeeCardResult");
}

// Even if the server refuses, its reply may contain the number of fights that the player has used up today.
void RankArenaModel::onChallengeBought(const Reply& reply) {
    const int usedFights = reply.value["cun_num"].toInt();
    if ((!reply.accepted() && usedFights == 0) || !athleticsData) {
        reply.showRefusal();
        return;
    }
    if (reply.value.has("cun_num"))
        athleticsData->cur_fight_count = usedFights;
    if (reply.value.has("next_gold"))
        athleticsData->buy_gold = reply.value["next_gold"].toInt();
    dispatch("athleticsBuyVipNumResult");
}

// The shop -------------------------------------------------------------------------------------------------

void RankArenaModel::onShop(const Reply& reply) {
    if (!reply.value["shopListVO"].isArray())
        return;
    shopRenewalTime = RealTime::now() + reply.value["next"].toInt() * 1000.0;
    setArticles(reply.value["shopListVO"], &readArticle);
}

void RankArenaModel::onPurchase(const Reply& reply) {
    if (reply.accepted() && athleticsData) {
        athleticsData->sum_score -= static_cast<int>(itemPrice);
        DataManager::userData->updateValue("sum_score", athleticsData->sum_score);
    }
    dispatch("updateSumScore");
    onBought(reply);
}

// Reports --------------------------------------------------------------------------------------------------

void RankArenaModel::onReports(const Reply& reply) {
    if (!reply.accepted() || reply.value.isNone())
        return;
    const Value defences = reply.value["def_all"];
    akAllCollection->replaceAll(reply.value["ak_all"]);
    defAllCollection->replaceAll(defences);
    isDefLost = std::ranges::any_of(defences, [](const Value& row) {
        return row["battle_type"].toInt() == RankArenaCmd::LOST &&
               row["battle_flag"].toInt() == RankArenaCmd::DEFENDER;
    });
    dispatch("bAttlefieidSeeResult");
}

}  // namespace game::rankArena
