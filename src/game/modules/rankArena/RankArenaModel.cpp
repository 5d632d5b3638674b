// The part of the model for the ladder. The part for the defence is in RankArenaModelDefence.cpp.
#include "game/modules/rankArena/RankArenaModel.h"

#include <algorithm>

#include "engine/time/Timer.h"
#include "game/base/Module.h"
#include "game/base/Say.h"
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

constexpr ServiceOptions RAW{.result = ResultAt::None};
constexpr ServiceOptions NOT_ZERO{.success = SuccessIf::NotZero};

constexpr int ITEM = 2;
// Values of `battle_type` and `battle_flag` in a report.
constexpr int LOST = 2, DEFENDED = 2;

Ref<TowerShopItemData> articleOf(const Value& entry) {
    const auto article = entry.to<TowerShopItemData>();
    const auto offer = article->shop_type == ITEM ? &offerItem : &offerCard;
    offer(*article, article->item_id);
    return article;
}

}  // namespace

void RankArenaModel::initialize() {
    addLadderServices();
    addDefenceServices();
    fight->on("BattleFinish", this, [this] { request("openRankArena"); });
}

void RankArenaModel::onDispose() {
    fight->dispose();
    replay->dispose();
    Model::onDispose();
}

void RankArenaModel::addLadderServices() {
    addService("openRankArena", Cmd::DEST, Cmd::LOAD_DEFIANT, &Self::onLadder, RAW);
    addService("openRankArenaShop", Cmd::DEST, Cmd::ATHLETICS_OPEN_SHOP, &Self::onShop, RAW);
    addService("goChallenge", Cmd::DEST, Cmd::ATHLETICS_FIGHT_NOTICE, &Self::onChecked,
               {.result = ResultAt::TopLevel, .success = SuccessIf::NotZero, .once = true});
    addService("athletics_fight_notice", Cmd::DEST, Cmd::ATHLETICS_FIGHT, &Self::onFight,
               {.result = ResultAt::TopLevel, .once = true});
    addService("buyShopItem", Cmd::DEST, Cmd::ATHLETICS_BUY_SHOP, &Self::onPurchase,
               {.result = ResultAt::TopLevel,
                .once = true,
                .unanswered = Unanswered::MaybePaid,
                .asksAgain = "openRankArena"});
    addService("athletics_buy_vip_num", Cmd::DEST, Cmd::ATHLETICS_BUY_VIP_NUM, &Self::onChallengeBought,
               {.success = SuccessIf::NotZero,
                .once = true,
                .unanswered = Unanswered::MaybePaid,
                .asksAgain = "openRankArena"});
    addService("athletics_see_card", Cmd::DEST, Cmd::ATHLETICS_SEE_CARD, &Self::onDeck, NOT_ZERO);
    addService("battlefieid_see", Cmd::DEST, Cmd::BATTLEFIEID_SEE, &Self::onReports, NOT_ZERO);
    addService("read_report", Cmd::DEST, Cmd::READ_REPORT,
               [this](const Reply& reply) { replay->answer(reply); },
               {.once = true, .unanswered = Unanswered::Silent});
    addService("openNormalArena", ArenaCmd::DEST, ArenaCmd::ARENA_NORMAL_ENTER,
               [this](const Reply& reply) { dispatch("openNormalArena", reply.result().clone()); },
               {.result = ResultAt::TopLevel});
}

// The list has the best players first, then a separator, then the players whom the user can attack, and the
// user himself at the end.
void RankArenaModel::onLadder(const Reply& reply) {
    if (reply.value.isNone())
        return;
    if (const auto own = reply.value["athleticsVO"].to<AthleticsVO>()) {
        athleticsData = own;
        DataManager::userData->updateValue("sum_score", own->sum_score);
    }
    const Value challengers = reply.value["defianterInfoVO"];
    if (challengers.isNone()) {
        defianterInfoCollection->removeAll();
        return;
    }
    auto rows = reply.value["topInfoVO"].records<DefianterInfoVO>();
    rows.push_back(make<DefianterInfoVO>());
    Ref<DefianterInfoVO> self;
    for (const auto& row : challengers.records<DefianterInfoVO>()) {
        row->is_user = row->userid == DataManager::userData->id;
        if (row->is_user)
            self = row;
        else
            rows.push_back(row);
    }
    if (self)
        rows.push_back(self);
    defianterInfoCollection->replaceAll(rows);
    dispatch("setRankArenaData", athleticsData);
}

// If the server refuses this check, the player reads a warning, but he can fight nevertheless. If he has
// closed the window in the meantime, ignore the reply.
void RankArenaModel::onChecked(const Reply& reply) {
    if (!owner()->view()->isOnStage())
        return;
    const auto begin = [this, challenge = reply.request] {
        dispatch("athleticsFightNoticeResult", challenge);
    };
    if (reply.accepted())
        begin();
    else if (!reply.value.isNone())
        CustomAlert::confirm(reply.result().msg, this, begin);
}

void RankArenaModel::onFight(const Reply& reply) {
    if (!fight->answer(reply) && owner()->view()->isOnStage())
        request("openRankArena");
}

void RankArenaModel::showAgain(const Value& report) {
    replay->start({.music = "arenaBattle", .report = report["battle_key"].toText()}, *this, "read_report",
                  report);
}

void RankArenaModel::onDeck(const Reply& reply) {
    if (!reply.accepted())
        return;
    lookCardCollection->replaceAll(reply.value["currentKitInfoVO"]["kit_card"]);
    dispatch("athleticSeeCardResult");
}

// Even if the server refuses, its reply may contain the new number of today's fights.
void RankArenaModel::onChallengeBought(const Reply& reply) {
    const int used = reply.value["cun_num"].toInt();
    if ((!reply.accepted() && used == 0) || !athleticsData) {
        reply.tellRefusal();
        return;
    }
    if (reply.value.has("cun_num"))
        athleticsData->cur_fight_count = used;
    if (reply.value.has("next_gold"))
        athleticsData->buy_gold = reply.value["next_gold"].toInt();
    dispatch("athleticsBuyVipNumResult");
}

// The shop -------------------------------------------------------------------------------------------------

void RankArenaModel::onShop(const Reply& reply) {
    if (!reply.value["shopListVO"].isArray())
        return;
    shopRenewal = RealTime::now() + reply.value["next"].toInt() * 1000.0;
    showArticles(reply.value["shopListVO"], &articleOf);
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
        return row["battle_type"].toInt() == LOST && row["battle_flag"].toInt() == DEFENDED;
    });
    dispatch("bAttlefieidSeeResult");
}

}  // namespace game::rankArena
