/*
 * Keeps the campaign's state, changes it when replies and pushes arrive, and then raises events
 * for the controller. The list of chapters comes first and settles `map_id`; a loaded chapter then
 * fills `mapData` and `listData`. A victory changes these lists locally and passes through
 * updateMissions() like a freshly loaded chapter, so both can open the next chapter. Sweeps share
 * `coldmop`, which is emptied once a reward is collected. The recruit offer comes by push or is
 * restored after sign-in, and ends through a reply, the renewed cards or a lapse of time.
 */
#include "game/modules/map/MapModel.h"

#include <ranges>

#include "game/controls/AfterBattle.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/Remembered.h"
#include "game/modules/map/parts/BuyOrderWin.h"
#include "game/net/cmd/MapCmd.h"
#include "game/records/common/NpcAwardData.h"
#include "game/records/common/UserData.h"
#include "game/records/map/ArmyInfoData.h"

namespace game::map {

namespace {

constexpr ServiceOptions SEND_ONCE{.dropsRepeats = true};

// Both conditions count: an opened chapter with `open_level` 30 stays hidden from a player of
// level 29.
bool isReachable(const Ref<WorldMapData>& chapter) {
    return chapter->open_type != 0 && chapter->open_level <= DataManager::userData->level;
}

void markDifficulty(const ArmyInfoData& mission, int difficulty, std::string_view flag) {
    // Difficulties count from 1 and the array from 0, so difficulty 1 is entry 0. A mission
    // without an entry for this difficulty is left as it is.
    if (Value entry = mission.type_army[difficulty - 1]; entry.isObject())
        entry.set(flag, 1);
}

}  // namespace

void MapModel::initialize() {
    using Cmd = MapCmd;
    // Both are static and outlive the model, so a new model would otherwise start with the values
    // of the previous one.
    open_type = map_id = 0;
    addService("openWorldMap", Cmd::OPEN_WORLD_MAP, &MapModel::onWorldMap);
    addService("openMap", Cmd::OPEN_MAP, &MapModel::onChapter);
    addService("openAward", Cmd::OPEN_AWARD_LIST, &MapModel::onAward);
    addService(
        "fightNpc", Cmd::FIGHT_NPC,
        [this](const Reply& reply) {
            fightStarter->handleReply(reply, FightStarter::IfDeckNotReady::ShowNotice);
        },
        SEND_ONCE);
    addService("openBuyOrder", Cmd::PRE_BUY_ORDERS, &MapModel::onStaminaPrice);
    addService("buyOrder", Cmd::BUY_ORESERS, &MapModel::onStaminaBought,
               {.dropsRepeats = true, .reloadService = "openBuyOrder"});
    addSweeps();
    addPush(Cmd::RECRUIT_OFFER, &MapModel::onRecruitOffer);
    addService("getRecriutRewards", Cmd::RECRUIT, &MapModel::onRecruited,
               {.dropsRepeats = true, .unansweredNotice = UnansweredNotice::MaybePaid});
    // Needed for a recruit request that got no reply: the cards then decide its outcome.
    CardModel::instance().on("CardsRenewed", this, &MapModel::onCardsRenewed);
    // The count of today's purchases starts anew, so an open pop-up would show an outdated state.
    gameEvents().on("DayBegan", this, [this] {
        if (CustomPopUpManager::isPopUp(&BuyOrderWin::instance()))
            request("openBuyOrder");
    });
    gameEvents().on("BackInGame", this, [this] {
        // Must be set before the request, because onWorldMap() reads it to decide whether to
        // restore the offer.
        hasJustSignedIn = true;
        request("openWorldMap");
    });
}

void MapModel::addSweeps() {
    using Cmd = MapCmd;
    addService("openQuickFight", Cmd::PRE_FAST_BATTLE, &MapModel::onSweepState);
    addService("quickFight", Cmd::FAST_BATTLE, &MapModel::onSweepStarted, SEND_ONCE);
    addService("getReward", Cmd::GET_FAST_BATTLE_REWARD, &MapModel::onSweepCollected, SEND_ONCE);
    addService("finishGetReward", Cmd::FINISH_GET_REWARD, &MapModel::onSweepFinished, SEND_ONCE);
}

// Chapters -----------------------------------------------------------------------------------------------

void MapModel::initOpenMap() {
    // The reply to this request chooses the chapter and builds the visible list itself, so there
    // is nothing more to do here.
    if (chapters.empty())
        return request("openWorldMap");
    chooseChapter();
    // Since the last time, the player may have reached the level of another chapter.
    findVisibleChapters();
}

void MapModel::onWorldMap(const Reply& reply) {
    // Stands before the check for a refusal, so the offer is restored even if the chapters are
    // refused. exchange() makes this happen once per sign-in.
    if (std::exchange(hasJustSignedIn, false))
        restoreOffer();
    if (!reply.acceptedOrShowRefusal())
        return;
    chapters.clear();
    // Must be read before the loop, which changes `map_id` itself. If no chapter was chosen, the
    // last open one in the list wins: with 160001 and 160002 open and 160003 closed, the result is
    // 160002. The level is not checked here.
    const bool isChosen = map_id != 0;
    for (const Value& entry : reply.value["worldMapListArray"]) {
        const auto chapter = DataManager::getWorldMapByID(entry["map_id"].toInt());
        if (!chapter)
            continue;
        chapter->open_type = entry["open"].toInt();
        chapters.push_back(chapter);
        if (!isChosen && chapter->open_type != 0)
            map_id = chapter->id;
    }
    chooseChapter();
    announceChapters();
}

void MapModel::chooseChapter() {
    // After "setChapter" or from the navigation, the chosen chapter stays. An id of 0 here means
    // that no chapter is open.
    if (map_id == 0 || (open_type != FROM_CITY && open_type != FROM_TIP))
        return;
    // Searches from the end, so it relies on the server listing the chapters from oldest to
    // newest. If none is reachable, `map_id` stays unchanged.
    if (const auto newest = std::find_if(chapters.rbegin(), chapters.rend(), isReachable);
        newest != chapters.rend())
        map_id = (*newest)->id;
}

void MapModel::findVisibleChapters() {
    showWorldArr.clear();
    std::ranges::copy_if(chapters, std::back_inserter(showWorldArr), isReachable);
}

void MapModel::announceChapters() {
    findVisibleChapters();
    dispatch("openWorldMapResult");
}

void MapModel::onChapter(const Reply& reply) {
    const auto chapter = reply.value["mapData"].to<BaseMapData>();
    if (!reply.acceptedOrShowRefusal() || !chapter) {
        // The controller has already set `map_id` to the requested chapter. Goes back to the
        // loaded one, so that the id and the missions on show match again.
        if (mapData)
            map_id = mapData->map_id;
        return dispatch("openMapFail");
    }
    // Must be set before updateMissions(), which reads the condition for the next chapter from it.
    mapData = chapter;
    coldmop = reply.value["coldmop"];
    listData->replaceAll(reply.value["armyInfo"].records<ArmyInfoData>());
    updateMissions();
}

void MapModel::updateMissions() {
    // Recalculates everything from `listData`, so it can run after each load and each battle. In a
    // chapter of 10 missions with the first 5 open, the fifth gets `num_id` 5 and `count_id` 10,
    // and `openMapIndex` ends as 4.
    openMapIndex = -1;
    for (int i = 0; i < listData->size(); ++i) {
        const auto mission = listData->at<ArmyInfoData>(i);
        mission->num_id = i + 1;
        mission->count_id = listData->size();
        if (mission->open)
            openMapIndex = i;
        // A single mission, named by the chapter's data, opens the next chapter. It need not be
        // the last one in the list.
        if (mission->is_beat && mission->id == mapData->next_map_condition["open_hero_id"].toInt())
            unlockNextChapter(mission->num_id == mission->count_id);
    }
    dispatch("openMapResult");
    // Comes after "openMapResult", so that the window shows the chapter before it asks for the
    // state of the sweep.
    if (coldmop["is_get"].toInt() == 1 || coldmop["coldtime"].toInt() > 0)
        dispatch("hasSaoDanging");
}

void MapModel::unlockNextChapter(bool isLastMission) {
    if (mapData->map_id == LAST_CHAPTER && isLastMission)
        return;
    const auto next = std::ranges::find_if(
        chapters, [this](const auto& chapter) { return chapter->id == mapData->next_map_id; });
    // Because updateMissions() repeats this check, a chapter that is already open must not be
    // announced again. If the player's level is too low, nothing is stored, and a later check can
    // still open the chapter.
    if (next == chapters.end() || (*next)->open_type != 0 ||
        DataManager::userData->level < mapData->next_map_condition["open_level"].toInt())
        return;
    (*next)->open_type = 1;
    // The visible list is rebuilt and announced first, and `map_id` changes before "openNewMap",
    // because the window selects the new chapter on that event.
    announceChapters();
    map_id = mapData->next_map_id;
    dispatch("openNewMap");
}

// Missions --------------------------------------------------------------------------------------------------

void MapModel::onAward(const Reply& reply) {
    const int mission = reply.request["hero_order_id"].toInt();
    const auto awards = reply.acceptedOrShowRefusal() ? DataManager::getNpcAwardMapByID(mission) : nullptr;
    // Since the request, the player may have selected another mission.
    if (!awards || mission != npc_id)
        return;
    const Value states = reply.value["awardList"];
    // Pairs the server's states with the local award lists by position. The smaller size is the
    // limit, so a longer list on either side is never read past the other's end.
    for (std::size_t i = 0; i < std::min(states.size(), awards->AwardArr.size()); ++i) {
        for (const auto& award : awards->AwardArr[i])
            award->flag = states[i]["flag"].toInt();
        // Only the server knows which cards and items another victory won't bring.
        for (const Value& id : states[i]["received"])
            std::erase_if(awards->AwardArr[i], [&](const auto& award) { return award->id == id.toInt(); });
    }
    dispatch("openAwardResult", {{"awardData", awards}, {"fightReport", reply.value["fightReport"]}});
}

bool MapModel::isBeaten(int mission) const {
    return std::ranges::any_of(listData->items(), [mission](const Value& entry) {
        return entry["id"].toInt() == mission && entry["is_beat"].toBool();
    });
}

void MapModel::fightNpcFinishCallback(const Value& data) {
    // Without a result from the server nothing changes. Without a loaded chapter, updateMissions()
    // would have no `mapData` to read.
    if (data.isNone() || !mapData)
        return;
    // A defeat skips the marking, but the stars and the missions are still refreshed. The marking
    // must come first, because updateMissions() uses it to find the last open mission and to open
    // the next chapter.
    if (data["win_flag"].toInt() != 0)
        markVictory();
    mapData->star_num = DataManager::userData->star_num;
    updateMissions();
}

void MapModel::markVictory() {
    for (int i = 0; i < listData->size(); ++i) {
        const auto mission = listData->at<ArmyInfoData>(i);
        if (mission->id != npc_id)
            continue;
        mission->is_beat = 1;
        markDifficulty(*mission, fightType, "is_beat");
        // The next mission opens at difficulty 1, whatever difficulty was won. After a win at
        // difficulty 2, entry 1 of this mission gets "is_beat" and entry 0 of the next gets
        // "is_open".
        if (const auto next = listData->at<ArmyInfoData>(i + 1)) {
            next->open = 1;
            markDifficulty(*next, 1, "is_open");
        }
    }
    listData->updateAll();
}

// Stamina ------------------------------------------------------------------------------------------------

void MapModel::onStaminaPrice(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return BuyOrderWin::instance().close();
    nowProc = reply.value["proc"].toInt();
    BuyOrderWin::instance().setData(nowProc);
}

void MapModel::onStaminaBought(const Reply& reply) {
    BuyOrderWin& window = BuyOrderWin::instance();
    // Without a reply the result is unknown, so neither success nor refusal is shown and `nowProc`
    // stays as it is.
    if (reply.value.isNone())
        return window.close();
    if (!reply.accepted())
        return window.showRefusal(reply.result().msg);
    // The server sends the amount with its sign reversed: -50 means 50 bought.
    const int bought = -reply.value["orders"].toInt();
    // Counts the purchase locally instead of asking again: after the third of the day, `nowProc`
    // goes from 2 to 3.
    window.setData(++nowProc);
    window.close();
    CustomAlert::show(text("map_buyOrderAlert1", reply.value["gold"], bought));
    dispatch("buyOrderResult", bought);
}

// Sweeps -------------------------------------------------------------------------------------------------

void MapModel::onSweepState(const Reply& reply) {
    // Kept even if the request is refused, because onSweepFinished() sends the same data again.
    lastSweepRequest = reply.request;
    if (!reply.accepted())
        return FightStarter::explainRefusal(reply, FightStarter::IfDeckNotReady::ShowNotice);
    coldmop = reply.value["coldmop"];
    dispatch("quickFightResult", reply.value);
}

void MapModel::onSweepStarted(const Reply& reply) {
    if (reply.accepted())
        return dispatch("quickFightFinishResult");
    dispatch("quickFightFail");
    FightStarter::explainRefusal(reply, FightStarter::IfDeckNotReady::ShowNotice);
}

void MapModel::onSweepCollected(const Reply& reply) {
    // The window shows no sweep any more, but the reward may still be waiting. This event loads the state of
    // the sweep again.
    if (!reply.acceptedOrShowRefusal())
        return dispatch("hasSaoDanging");
    // Otherwise updateMissions() would announce the collected sweep again after the next battle.
    coldmop = {};
    dispatch("returnGetAwardData");
}

void MapModel::onSweepFinished(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return dispatch("finishFail");
    coldmop = {};
    // Asks for the new state with the data of the last such request. Its reply fills `coldmop`
    // again, so the old state is emptied before.
    request("openQuickFight", lastSweepRequest);
    dispatch("showAwardTip");
}

// The hero who can be recruited -----------------------------------------------------------------------------

void MapModel::onRecruitOffer(const Reply& push) {
    if (push.value.isNone())
        return;
    // A time of 0 or less ends the offer. This is passed on only if an offer is known, and the
    // controller then empties it.
    if (push.value["ctime"].toInt() <= 0)
        return recruitOffer.isNone() ? void() : dispatch("offerOver");
    // Must be compared before the old offer is overwritten. A repeated push for the same card
    // still updates the time and restarts the countdown, but does not open the window again.
    const bool isNew = recruitOffer["cid"].toInt() != push.value["cid"].toInt();
    recruitOffer = push.value;
    // Saved for restoreOffer(), because the user data keeps just the remaining time.
    remember("campaign", "hero", recruitOffer);
    DataManager::userData->buy_map_hero = {{"ctime", recruitOffer["ctime"]}};
    dispatch("offerStands");
    // Some servers repeat the offer while it stands. The player has already seen it then.
    if (isNew)
        afterBattle(this, &MapModel::announceOffer);
}

void MapModel::announceOffer() {
    dispatch("openRecruitHeroWin", recruitOffer);
}

// When the game starts, the server says how long the hero still waits, but not who he is. The client has
// saved that.
void MapModel::restoreOffer() {
    const int secondsLeft = DataManager::userData->buy_map_hero["ctime"].toInt();
    const Value savedOffer = rememberedValue("campaign", "hero");
    // Takes the card and price from the saved offer but the time from the server, since the saved
    // time is out of date: saved with 3600 and now 1200 left, the offer gets 1200. If either part
    // is missing, there is no offer.
    recruitOffer =
        secondsLeft > 0 && !savedOffer.isNone()
            ? Value::object(
                  {{"cid", savedOffer["cid"]}, {"gold", savedOffer["gold"]}, {"ctime", secondsLeft}})
            : Value();
    // Raised without an offer too, so that the controller stops an old countdown.
    dispatch("offerStands");
}

void MapModel::recruit() {
    // A second attempt keeps the first count. If the first request went unanswered but brought the
    // card, counting again would give 1 instead of 0, and the gain would go unnoticed.
    if (!copiesBeforeRecruiting) {
        recruitedCard = recruitOffer["cid"].toInt();
        copiesBeforeRecruiting = CardModel::instance().copiesOwned(recruitedCard);
    }
    request("getRecriutRewards");
}

void MapModel::onRecruited(const Reply& reply) {
    const bool isAccepted = reply.acceptedOrShowRefusal();
    // The hero may or may not have joined. The count is kept, so that onCardsRenewed() can decide.
    if (reply.value.isNone())
        return CardModel::instance().reload();
    // The reply has settled the matter, so a later renewal of the cards must not end an offer
    // because of this attempt.
    copiesBeforeRecruiting.reset();
    if (isAccepted)
        endOffer();
}

// If there was no reply, the player's cards show whether the hero has joined.
void MapModel::onCardsRenewed() {
    // Uses up the count whatever the outcome. Going from 1 copy to 2 ends the offer; staying at 1
    // leaves it standing, and the player can try again.
    const auto before = std::exchange(copiesBeforeRecruiting, std::nullopt);
    if (before && CardModel::instance().copiesOwned(recruitedCard) > *before)
        endOffer();
}

void MapModel::endOffer() {
    // Both records are emptied before the event, since restoreOffer() would otherwise find
    // remaining time in the user data and bring the hero back.
    recruitOffer = {};
    DataManager::userData->buy_map_hero = {{"ctime", 0}};
    dispatch("closeAllView");
}

}  // namespace game::map
