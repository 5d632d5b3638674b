// The data of the ladder, its shop and its reports, and of the player's defence, as the server last sent it.
//
// For the ladder it raises:
// - "setRankArenaData" with the AthleticsVO when the ladder has arrived
// - "athleticsFightNoticeResult" with {defense_userid, revenge} when the fight against this player can begin
// - "athleticsBuyVipNumResult" when the reply to the purchase of another fight has updated `athleticsData`
// - "athleticSeeCardResult" when the deck of another player has arrived
// - "bAttlefieidSeeResult" when the reports have arrived
// - "updateSumScore" when the player has gained honour, and after every purchase
// - "closeComfirm" after every purchase, even if it has failed
// - "openNormalArena" with the ActionResult that says whether the encounters are open
// For the defence it raises:
// - "openDefendKitResult" with {kid}, the id of the defence deck
// - "openDefendListResult" and "addBuffTimeResult" with {attack_last_time, life_last_time}, the seconds for
//   which the blessings still last
// - "ResetUserAnimation" when the general on the board belongs to another career than before
// - "openSoldierListResult" when the soldiers on the board have arrived
// - "addSoldierPosResult" when the player has bought another slot
// - "saveBattleSoldierResult" when the soldiers on the board have changed
// - "getSoldierDataResult" with all soldiers that the player can hire or improve
// - "upHireSoldierResult" when he has hired or improved a soldier, or "backSoldierResult" if the request
//   failed
// - "getHireConsumeResult", or "disGetHireConsumeResult" if the server refused, with the prices for a
//   soldier: {cid, employ_list, ncid, up_level}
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
    /// The page that the window shows first. It is CHOICE again after the window has closed.
    enum OpenType { CHOICE, LADDER, ENCOUNTERS, ENCOUNTER_POINTS };
    static inline int open_type = CHOICE;

    void initialize() override;

    /// Replays a battle. `report` is {battle_key}.
    void replayReport(const Value& report);

    const Ref<FightStarter> fight = adopt(make<FightStarter>());

    // The ladder --------------------------------------------------------------------------------------------

    /// Null before the first reply.
    Ref<AthleticsVO> athleticsData;
    bool hasNewReports() const { return athleticsData && athleticsData->battlefield > 0; }
    /// The rows of the ladder, as DefianterInfoVO records: the best players, a separator, the players whom
    /// the user can attack, and the user himself.
    const Ref<kit::ListCollection> defianterInfoCollection = make<kit::ListCollection>();
    /// The deck of another player that the user last looked at: objects with `cid` and `num`.
    const Ref<kit::ListCollection> lookCardCollection = make<kit::ListCollection>();
    /// The time when the shop gets new articles, in milliseconds of RealTime::now().
    double shopRenewalTime = 0;

    /// The reports of the player's attacks, as the server's objects.
    const Ref<kit::ListCollection> akAllCollection = make<kit::ListCollection>();
    /// The reports of his defences, as the server's objects.
    const Ref<kit::ListCollection> defAllCollection = make<kit::ListCollection>();
    /// True if one of the reports is about a lost defence.
    bool isDefLost = false;

    // The defence -------------------------------------------------------------------------------------------

    /// The player level from which soldiers can be placed on the board.
    int defendLevel = 0;
    const Ref<UserInfoVO> userInfo = make<UserInfoVO>();
    Ref<DesignInfoVO> designInfo = make<DesignInfoVO>();
    /// The soldiers, as CardItemData records. Those with `enabled` can be placed on the board.
    const Ref<kit::ListCollection> designCardCollection = make<kit::ListCollection>();
    /// The price of another slot for a soldier, in silver.
    int slotPrice = 0;
    /// True if the server has already sent the soldiers on the board.
    bool isHasDesignData = false;

private:
    void addLadderServices();
    void addDefenceServices();

    void onLadder(const Reply& reply);
    void onChallengeChecked(const Reply& reply);
    void onFightReply(const Reply& reply);
    void onShop(const Reply& reply);
    void onPurchase(const Reply& reply);
    void onHonour();
    void onChallengeBought(const Reply& reply);
    void onOpponentDeck(const Reply& reply);
    void onReports(const Reply& reply);

    void onDefendKit(const Reply& reply);
    void onBlessings(const Reply& reply);
    void onPlacedSoldiers(const Reply& reply);
    void onPlacementSaved(const Reply& reply);
    void onSoldiersForHire(const Reply& reply);
    void onHirePrice(const Reply& reply);
    void onHiredOrImproved(const Reply& reply);
    void setPlaceable(int card, bool isPlaceable);

    const Ref<FightStarter> replayStarter = adopt(make<FightStarter>());
};

}  // namespace game::rankArena
