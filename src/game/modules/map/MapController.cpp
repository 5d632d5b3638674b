/*
 * Turns what the window and other modules ask for into requests to the model, and passes the
 * model's answers back to the window. Answers for the window are dropped while the map is off
 * stage; events about the recruit offer are also handled then, because the countdown and the city
 * depend on them. A fight runs from onFight() through the battle's events to the model's
 * fightNpcFinishCallback(). A wish to see a strategy waits in `missionForStrategy` while the map
 * opens and loads.
 */
#include "game/modules/map/MapController.h"

#include "game/base/Notices.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/map/parts/BuyOrderWin.h"
#include "game/records/common/CardData.h"
#include "game/records/common/NpcAwardData.h"
#include "game/records/common/NpcInfoData.h"
#include "game/records/common/UserData.h"
#include "game/utils/Hooks.h"
#include "kit/PopUps.h"

namespace game::map {

namespace {

/// What the new player's guide receives when the battle of a mission begins. `guideStep` is the first step of
/// a lesson, or 0 if there is no lesson. `checkpoint` is the progress that the guide saves.
struct MissionLesson {
    int mission;
    int guideStep;
    int checkpoint;
};
// Mission 162005 starts guide step 17000 and saves 10032, while 162006 has step 0 and saves just
// 10033.
constexpr MissionLesson LESSONS[] = {{162005, 17000, 10032}, {162006, 0, 10033},     {162007, 0, 10034},
                                     {162008, 18000, 10035}, {162009, 28000, 10036}, {162010, 0, 10037},
                                     {162011, 0, 10038}};

void showOfferInCity(int seconds) {
    ModuleManager::tell("scene", "showOffer", {{"name", "征战招募"}, {"seconds", seconds}});
}

}  // namespace

void MapController::initialize() {
    listenToFeatures();
    listenToView();
    listenToModel();
    FightStarter& fight = *model()->fightStarter;
    fight.on("BattleStart", this, &MapController::onBattleStart);
    // Keeps the first result of a battle and ignores later ones. onFight() must therefore empty
    // `battleReward` before the next battle.
    fight.on("MapRewardCallback", this, [this](Event& event) {
        if (battleReward.isNone())
            battleReward = event.data;
    });
    fight.on("BattleFinish", this, [this] { model()->fightNpcFinishCallback(battleReward); });
    offerCountdown->on("complete", this, &MapController::onOfferOver);
    // Loads the chapters before the map is ever shown. The reply also restores a waiting recruit
    // offer, so the countdown can run with the map closed.
    model()->request("openWorldMap");
}

OrvaliaWarMapWin* MapController::window() const {
    return view()->isOnStage() ? view()->orvaliaWarMapWin.get() : nullptr;
}

void MapController::listenToFeatures() {
    Module& module = *owner();
    module.on("setOpenType", this, [](Event& event) { MapModel::open_type = event.data.toInt(); });
    module.on("setChapter", this, [](Event& event) {
        // With FROM_TASK, the model's chooseChapter() leaves `map_id` alone. Another type could
        // replace the requested chapter with the newest one.
        MapModel::open_type = MapModel::FROM_TASK;
        MapModel::map_id = event.data.toInt();
    });
    module.on("BuyStamina", this, [](Event& event) { BuyOrderWin::instance().open(event.data.toInt()); });
    module.on("ShowRecruit", this, &MapController::showRecruit);
    module.on("ShowStrategy", this, &MapController::showStrategy);
}

void MapController::listenToView() {
    view()->on("addedToStage", this, &MapController::onShown);
    // If the map closes before the rewards arrive, the wish must be dropped. Otherwise the next
    // ordinary opening would jump to the strategy.
    view()->on("removedFromStage", this, [this] { missionForStrategy.reset(); });
    view()->on("openMapRequest", this, &MapController::onOpenMap);
    view()->on("openAwardRequest", this, &MapController::onOpenAward);
    view()->on("fightNpcRequest", this, &MapController::onFight);
    requestOn("openQuickFightRequest", "openQuickFight");
    requestOn("quickFightRequest", "quickFight");
    requestOn("GetRewardHandler", "getReward");
    requestOn("FinishGetRewardRequest", "finishGetReward");
    view()->on("GetRecruitReward", model(), &MapModel::recruit);
}

void MapController::listenToModel() {
    // Looks up the window again for each event, because the map can close between a request and
    // its reply. `function` is captured by value, since the listener outlives this call.
    const auto whileShown = [this](const char* event, auto function) {
        model()->on(event, this, [this, function](Event& event) {
            if (window())
                function(*window(), event.data);
        });
    };
    using Win = OrvaliaWarMapWin;
    whileShown("openWorldMapResult", [](Win& win, const Value&) { win.listChapters(); });
    whileShown("openNewMap", [](Win& win, const Value&) { win.selectChapter(); });
    whileShown("openMapResult", [this](Win& win, const Value&) {
        win.showChapter();
        // The mission can be selected only after its chapter is shown. `missionForStrategy` stays
        // set here, because onAward() still needs it.
        if (missionForStrategy)
            win.selectMission(*missionForStrategy);
    });
    whileShown("openMapFail", [](Win& win, const Value&) { win.returnToShownChapter(); });
    whileShown("openAwardResult", [this](Win&, const Value& data) { onAward(data); });
    whileShown("hasSaoDanging", [](Win& win, const Value&) { win.requestSweepState(); });
    whileShown("quickFightResult", [](Win& win, const Value& reply) { win.openQuickFightWin(reply); });
    whileShown("quickFightFinishResult", [](Win& win, const Value&) { win.quickFightWin().onStarted(); });
    whileShown("quickFightFail", [](Win& win, const Value&) {
        win.quickFightWin().cancel();
        win.refreshSweepWindow();
    });
    whileShown("finishFail", [](Win& win, const Value&) { win.refreshSweepWindow(); });
    for (const char* event : {"showAwardTip", "returnGetAwardData"})
        whileShown(event, [](Win& win, const Value&) { win.quickFightFinish(); });
    // These four bypass whileShown(): the offer can begin, end or be accepted while the map is
    // closed.
    model()->on("openRecruitHeroWin", this, &MapController::onRecruitOffer);
    model()->on("offerStands", this, &MapController::startOfferCountdown);
    model()->on("offerOver", this, &MapController::onOfferOver);
    model()->on("closeAllView", this, &MapController::onRecruited);
}

void MapController::onShown() {
    // Must come before open(), because it picks the chapter and rebuilds the visible list. If no
    // chapters are loaded yet, it sends a request, and "openWorldMapResult" fills the window
    // later.
    model()->initOpenMap();
    window()->open();
}

void MapController::onOpenMap(Event& event) {
    // Set before the reply arrives. If the chapter can't be loaded, the model sets the id back to
    // that of the last loaded chapter.
    MapModel::map_id = event.data.toInt();
    model()->request("openMap", {{"map_id", event.data}});
}

void MapController::onOpenAward(Event& event) {
    // The model compares this id with the one in the reply, and so discards rewards of a mission
    // that is no longer selected.
    model()->npc_id = event.data["hero_order_id"].toInt();
    event.data.set("map_id", MapModel::map_id);
    model()->request("openAward", event.data);
}

void MapController::onAward(const Value& data) {
    window()->setAwardListData(data["awardData"].as<NpcAwardData>()->AwardArr.front());
    window()->setStrategyData(data["fightReport"]);
    // Empties the wish as it reads it, so the strategy opens once. The window must have the
    // strategy data by now, because showStrategy() triggers its button at once. An id of 0 also
    // counts as a wish.
    if (std::exchange(missionForStrategy, {}))
        showStrategy();
}

// Shows how other players have won the current mission. If the map is closed, opens it first.
void MapController::showStrategy() {
    // Acts as if the player had tapped the button. The steps below are for a closed map.
    if (window())
        return window()->strategyBtn()->dispatch("triggered");
    missionForStrategy = model()->npc_id;
    const auto mission = *missionForStrategy ? DataManager::getNpcInfoByID(*missionForStrategy) : nullptr;
    // These values must be set before the module opens, because onShown() uses them to choose the
    // chapter. A known mission leads to its own chapter; with id 0 the newest chapter is shown.
    MapModel::open_type = mission ? MapModel::FROM_TASK : MapModel::FROM_TIP;
    if (mission)
        MapModel::map_id = mission->map_id;
    ModuleManager::openByName(owner()->name(), false);
}

void MapController::onFight(Event& event) {
    const auto mission = DataManager::getNpcInfoByID(event.data["hero_order_id"].toInt());
    if (!mission)
        return;
    battleReward = {};
    MapModel::map_id = event.data["map_id"].toInt();
    // The model reads this id and `fightType` after the battle to mark the right mission and
    // difficulty as won.
    model()->npc_id = mission->id;
    model()->fightType = event.data["type_army"].toInt();
    // Must be read before the battle, because a victory marks the mission as won.
    wasBeatenBefore = model()->isBeaten(mission->id);
    model()->fightStarter->start({.sceneID = Value(mission->res).toInt(), .mapID = mission->id}, *model(),
                                 "fightNpc", event.data);
    owner()->dispatch("fightNpcRequest", event.data);
}

// A lesson belongs to the first fight of a mission. Leave it out if the player has already won the mission,
// or has fought it since the game was started.
void MapController::onBattleStart() {
    // The order matters: a mission already won is not added to `foughtMissions`. For a new one,
    // insert() reports true once, so a second try at 162008 after a defeat brings no lesson.
    if (wasBeatenBefore || !foughtMissions.insert(model()->npc_id).second)
        return;
    const MissionLesson* lesson = std::ranges::find(LESSONS, model()->npc_id, &MissionLesson::mission);
    if (lesson == std::end(LESSONS))
        return;
    if (lesson->guideStep)
        ModuleManager::tellIfBuilt("NewGuide", "Action", lesson->guideStep);
    ModuleManager::tellIfBuilt("NewGuide", "SetStep", lesson->checkpoint);
}

void MapController::onRecruitOffer() {
    // The countdown normally runs already, since "offerStands" comes first. Starting it again
    // would lose the time spent in a battle: an offer of 600 seconds, announced 90 seconds later,
    // would go back from 510 to 600, because `ctime` does not count down.
    if (!offerCountdown->isRunning())
        startOfferCountdown();
    after(0.05, this, &MapController::showRecruitWhenUncovered);
}

// The victory that brings the hero may also bring a new level. Wait until the battle is over and the player
// has closed the message about the new level.
void MapController::showRecruitWhenUncovered() {
    // Checks again every 0.05 seconds. An open recruit window is not waited for but gets the
    // current offer at once. If the map closes meanwhile, the waiting ends and showRecruit() does
    // nothing.
    const bool isRecruitWindowOpen = window() && window()->recruitWin().isOnStage();
    if (window() && !isRecruitWindowOpen && (PopUps::isCovered(window()) || hooks().isInBattle()))
        after(0.05, this, &MapController::showRecruitWhenUncovered);
    else
        showRecruit();
}

void MapController::startOfferCountdown() {
    // A negative time counts as 0. The old countdown is stopped in either case, and the city is
    // told 0 when nobody waits, so this also serves to end an offer.
    const int seconds = std::max(0, model()->recruitOffer["ctime"].toInt());
    offerCountdown->stop();
    if (seconds > 0)
        offerCountdown->start(seconds);
    showOfferInCity(seconds);
}

// The hero leaves. If the player is looking at the offer, closes it. Also tells him if he is about to top up.
void MapController::onOfferOver() {
    model()->recruitOffer = {};
    DataManager::userData->buy_map_hero = {{"ctime", 0}};
    startOfferCountdown();
    // Must be read before the window is removed, since the notice below depends on it.
    const bool isOffered = window() && window()->recruitWin().isOnStage();
    if (isOffered)
        window()->recruitWin().removeFromParent();
    // While a request to recruit the hero is still running, it may yet succeed, so the notice that
    // he has left would be premature.
    if ((isOffered || ModuleManager::isShowing("pay")) && !model()->isWaiting("getRecriutRewards"))
        showNotice("map_recruitOver");
}

void MapController::showRecruit() {
    if (window() && !model()->recruitOffer.isNone())
        window()->openRecruitView(model()->recruitOffer);
}

void MapController::onRecruited() {
    offerCountdown->stop();
    showOfferInCity(0);
    // Keeps its own reference, because window() returns null once the map has left the stage, and
    // the card id is still needed after close().
    if (const Ref<OrvaliaWarMapWin> map = window()) {
        map->close();
        RewardListTip::show(Value::array({DataManager::getCardByID(map->recruitWin().cid)}));
    }
}

}  // namespace game::map
