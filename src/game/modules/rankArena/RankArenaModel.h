// The ladder, its shop and its reports, and the player's defence, as the server last told them.
//
// It raises for the ladder:
// "setRankArenaData" with the AthleticsVO; "athleticsFightNoticeResult" with the challenge that may begin;
// "athleticsBuyVipNumResult"; "athleticSeeCardResult";
// "bAttlefieidSeeResult"; "updateSumScore" and "closeComfirm" after a purchase; "openNormalArena" with the
// ActionResult of the encounter arena's gate.
// For the defence:
// "openDefendKitResult" with the {kid} of its deck; "openDefendListResult" and "addBuffTimeResult"
// with {attack_last_time, life_last_time}; "ResetUserAnimation"; "openSoldierListResult";
// "addSoldierPosResult"; "saveBattleSoldierResult"; "getSoldierDataResult" with the soldiers;
// "upHireSoldierResult" or "backSoldierResult"; "getHireConsumeResult" or "disGetHireConsumeResult" with
// {cid, employ_list, ncid, up_level}.
#pragma once

#include "game/controls/FightStarter.h"
#include "game/controls/shops/ArticleShop.h"
#include "game/records/rankArena/AthleticsVO.h"
#include "game/records/rankArena/DesignInfoVO.h"
#include "game/records/rankArena/UserInfoVO.h"
#include "kit/ListCollection.h"

namespace game::rankArena {

class RankArenaModel : public ArticleShopModel {
public:
    /// What the window opens with; it goes back to the choice when the window closes.
    enum OpenType { CHOICE, LADDER, ENCOUNTERS, ENCOUNTER_RANKS };
    static inline int open_type = CHOICE;

    void initialize() override;

    /// {battle_key}
    void showAgain(const Value& report);

    const Ref<FightStarter> fight = make<FightStarter>();

    // The ladder --------------------------------------------------------------------------------------------

    /// Null before the first reply.
    Ref<AthleticsVO> athleticsData;
    bool hasNewReports() const { return athleticsData && athleticsData->battlefield > 0; }
    /// Of DefianterInfoVO: the best, a line, those whom the player may challenge, and himself.
    const Ref<kit::ListCollection> defianterInfoCollection = make<kit::ListCollection>();
    /// The deck last looked at: objects with `cid` and `num`.
    const Ref<kit::ListCollection> lookCardCollection = make<kit::ListCollection>();
    /// When the shop gets other articles, on the real clock.
    double shopRenewal = 0;

    /// Reports as the server sends them.
    const Ref<kit::ListCollection> akAllCollection = make<kit::ListCollection>();
    const Ref<kit::ListCollection> defAllCollection = make<kit::ListCollection>();
    /// One of them tells of a lost defence.
    bool isDefLost = false;

    // The defence -------------------------------------------------------------------------------------------

    /// The level from which soldiers can be placed.
    int defendLevel = 0;
    const Ref<UserInfoVO> userInfo = make<UserInfoVO>();
    Ref<DesignInfoVO> designInfo = make<DesignInfoVO>();
    /// Of CardItemData; those can be placed who are enabled.
    const Ref<kit::ListCollection> designCardCollection = make<kit::ListCollection>();
    /// What one more place costs, in silver.
    int placePrice = 0;
    bool isHasDesignData = false;

protected:
    void onDispose() override;

private:
    void addLadderServices();
    void addDefenceServices();

    void onLadder(const Reply& reply);
    void onChecked(const Reply& reply);
    void onFight(const Reply& reply);
    void onShop(const Reply& reply);
    void onPurchase(const Reply& reply);
    void onChallengeBought(const Reply& reply);
    void onDeck(const Reply& reply);
    void onReports(const Reply& reply);

    void onDefendKit(const Reply& reply);
    void onDefence(const Reply& reply);
    void onSoldierList(const Reply& reply);
    void onPlaced(const Reply& reply);
    void onSoldiers(const Reply& reply);
    void onHirePrice(const Reply& reply);
    void onHired(const Reply& reply);
    void setPlaceable(int card, bool isPlaceable);

    const Ref<FightStarter> replay = make<FightStarter>();
};

}  // namespace game::rankArena
