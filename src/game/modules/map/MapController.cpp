#include "game/modules/map/MapController.h"

#include "game/base/Hooks.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/map/MapModel.h"
#include "game/modules/map/MapView.h"
#include "game/modules/map/parts/BuyOrderWin.h"
#include "game/records/common/CardData.h"
#include "game/records/common/NpcAwardData.h"
#include "game/records/common/NpcInfoData.h"
#include "game/records/common/UserData.h"
#include "kit/PopUps.h"

namespace game::map {

namespace {

/// What the new player's guide is told when the battle of a mission begins: the first step of a lesson, or 0
/// for no lesson, and a checkpoint.
struct Lesson {
    int stage;
    int action;
    int checkpoint;
};
constexpr Lesson LESSONS[] = {{162005, 17000, 10032}, {162006, 0, 10033},     {162007, 0, 10034},
                              {162008, 18000, 10035}, {162009, 28000, 10036}, {162010, 0, 10037},
                              {162011, 0, 10038}};

void showOfferInCity(int seconds) {
    ModuleManager::tell("scene", "showOffer", Value::object({{"name", "征战招募"}, {"seconds", seconds}}));
}

}  // namespace

void MapController::initialize() {
    listenToFeatures();
    listenToView();
    listenToModel();
    FightStarter& fight = *campaign().fight;
    fight.on("BattleStart", this, &MapController::onBattleStart);
    fight.on("MapRewardCallback", this, [this](Event& event) {
        if (reward.isNone())
            reward = event.data;
    });
    fight.on("BattleFinish", this, [this] { campaign().fightNpcFinishCallback(reward); });
    offerTime->on("complete", this, &MapController::onOfferOver);
    model()->request("openWorldMap");
}

MapModel& MapController::campaign() const {
    return *model<MapModel>();
}

OrvaliaWarMapWin* MapController::window() const {
    return view()->isOnStage() ? view<MapView>()->orvaliaWarMapWin.get() : nullptr;
}

void MapController::listenToFeatures() {
    Module& self = *owner();
    self.on("setOpenType", this, [](Event& event) { MapModel::open_type = event.data.toInt(); });
    self.on("setChapter", this, [](Event& event) {
        MapModel::open_type = MapModel::FROM_TASK;
        MapModel::map_id = event.data.toInt();
    });
    self.on("BuyStamina", this, [](Event& event) { BuyOrderWin::instance().open(event.data.toInt()); });
    self.on("ShowRecruit", this, &MapController::showRecruit);
    self.on("ShowStrategy", this, &MapController::showStrategy);
}

void MapController::listenToView() {
    view()->on("addedToStage", this, &MapController::onShown);
    view()->on("removedFromStage", this, [this] { strategyFor.reset(); });
    view()->on("openMapRequest", this, &MapController::onOpenMap);
    view()->on("openAwardRequest", this, &MapController::onOpenAward);
    view()->on("fightNpcRequest", this, &MapController::onFight);
    requestOn("openQuickFightRequest", "openQuickFight");
    requestOn("quickFightRequest", "quickFight");
    requestOn("GetRewardHandler", "getReward");
    requestOn("FinishGetRewardRequest", "finishGetReward");
    view()->on("GetRecruitReward", &campaign(), &MapModel::recruit);
}

void MapController::listenToModel() {
    const auto whileShown = [this](const char* news, auto show) {
        model()->on(news, this, [this, show](Event& event) {
            if (window())
                show(*window(), event.data);
        });
    };
    using Win = OrvaliaWarMapWin;
    whileShown("openWorldMapResult", [](Win& win, const Value&) { win.listChapters(); });
    whileShown("openNewMap", [](Win& win, const Value&) { win.selectChapter(); });
    whileShown("openMapResult", [this](Win& win, const Value&) {
        win.showChapter();
        if (strategyFor)
            win.selectStage(*strategyFor);
    });
    whileShown("openMapFail", [](Win& win, const Value&) { win.returnToShownChapter(); });
    whileShown("openAwardResult", [this](Win&, const Value& data) { onAward(data); });
    whileShown("hasSaoDanging", [](Win& win, const Value&) { win.askForSweep(); });
    whileShown("quickFightResult", [](Win& win, const Value& reply) { win.openQuickFightWin(reply); });
    whileShown("quickFightFinishResult", [](Win& win, const Value&) { win.quickFightWin().confirmStart(); });
    whileShown("quickFightFail", [](Win& win, const Value&) {
        win.quickFightWin().cancel();
        win.watchSweep();
    });
    whileShown("finishFail", [](Win& win, const Value&) { win.watchSweep(); });
    for (const char* collected : {"showAwardTip", "returnGetAwardData"})
        whileShown(collected, [](Win& win, const Value&) { win.quickFightFinish(); });
    model()->on("openRecruitHeroWin", this, &MapController::onRecruitOffer);
    model()->on("offerStands", this, &MapController::showOfferTime);
    model()->on("closeAllView", this, &MapController::onRecruited);
}

void MapController::onShown() {
    campaign().initOpenMap();
    window()->open();
}

void MapController::onOpenMap(Event& event) {
    MapModel::map_id = event.data.toInt();
    model()->request("openMap", {{"map_id", event.data}});
}

void MapController::onOpenAward(Event& event) {
    campaign().npc_id = event.data["hero_order_id"].toInt();
    event.data.set("map_id", MapModel::map_id);
    model()->request("openAward", event.data);
}

void MapController::onAward(const Value& data) {
    window()->setAwardListData(data["awardData"].as<NpcAwardData>()->AwardArr.front());
    window()->setStrategyData(data["fightReport"]);
    if (std::exchange(strategyFor, {}))
        showStrategy();
}

// If the connection was lost during the battle, the map is closed after it. Then open the map first.
void MapController::showStrategy() {
    if (window())
        return window()->strategyBtn()->dispatch("triggered");
    strategyFor = campaign().npc_id;
    const auto stage = *strategyFor ? DataManager::getNpcInfoByID(*strategyFor) : nullptr;
    MapModel::open_type = stage ? MapModel::FROM_TASK : MapModel::FROM_TIP;
    if (stage)
        MapModel::map_id = stage->map_id;
    ModuleManager::openByName(owner()->name(), false);
}

void MapController::onFight(Event& event) {
    const auto stage = DataManager::getNpcInfoByID(event.data["hero_order_id"].toInt());
    if (!stage)
        return;
    reward = {};
    MapModel::map_id = event.data["map_id"].toInt();
    campaign().npc_id = stage->id;
    campaign().fightType = event.data["type_army"].toInt();
    isBeatenAlready = campaign().isBeaten(stage->id);
    campaign().fight->start({.sceneID = Value(stage->res).toInt(), .mapID = stage->id}, campaign(),
                            "fightNpc", event.data);
    owner()->dispatch("fightNpcRequest", event.data);
}

// A lesson belongs to the first fight of a mission. Leave it out if the player has already won the mission,
// or has fought it since the game was started.
void MapController::onBattleStart() {
    if (isBeatenAlready || !begun.insert(campaign().npc_id).second)
        return;
    const Lesson* lesson = std::ranges::find(LESSONS, campaign().npc_id, &Lesson::stage);
    if (lesson == std::end(LESSONS))
        return;
    if (lesson->action)
        ModuleManager::tellIfBuilt("NewGuide", "Action", lesson->action);
    ModuleManager::tellIfBuilt("NewGuide", "SetStep", lesson->checkpoint);
}

void MapController::onRecruitOffer() {
    showOfferTime();
    after(0.05, this, &MapController::presentOffer);
}

// The victory that brings the hero may also bring a new level. Wait until the player has closed that message.
void MapController::presentOffer() {
    const bool isPresented = window() && window()->recruitWin().isOnStage();
    if (window() && !isPresented && (PopUps::isCovered(window()) || hooks().isInBattle()))
        after(0.05, this, &MapController::presentOffer);
    else
        showRecruit();
}

void MapController::showOfferTime() {
    const int seconds = std::max(0, campaign().recruitOffer["ctime"].toInt());
    offerTime->stop();
    if (seconds > 0)
        offerTime->start(seconds);
    showOfferInCity(seconds);
}

void MapController::onOfferOver() {
    campaign().recruitOffer = {};
    DataManager::userData->buy_map_hero = Value::object({{"ctime", 0}});
}

void MapController::showRecruit() {
    if (window() && !campaign().recruitOffer.isNone())
        window()->openRecruitView(campaign().recruitOffer);
}

void MapController::onRecruited() {
    offerTime->stop();
    showOfferInCity(0);
    if (const Ref<OrvaliaWarMapWin> shown = window()) {
        shown->close();
        RewardListTip::show(Value::array({DataManager::getCardByID(shown->recruitWin().cid)}));
    }
}

}  // namespace game::map
