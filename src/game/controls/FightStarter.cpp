#include "game/controls/FightStarter.h"

#include "engine/core/Event.h"
#include "game/base/Notices.h"
#include "game/controls/decks/DeckModel.h"
#include "game/manager/ModuleManager.h"
#include "game/net/UnansweredNotice.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/records/battle/BattleInfoData.h"

namespace game {

namespace {

/// All starters that wait for a battle. The latest one is at the end.
std::vector<Weak<FightStarter>>& waitingStarters() {
    static std::vector<Weak<FightStarter>> waiting;
    std::erase_if(waiting, [](const auto& one) { return !one || one->isDisposed() || !one->isWaiting(); });
    return waiting;
}

}  // namespace

FightStarter::FightStarter() {
    gameEvents().on("ConnectionLost", this, &FightStarter::cancel);
}

void FightStarter::start(FightSetup newSetup, Model& model, std::string_view service, Value data) {
    expectBattle(std::move(newSetup));
    timeout->start();
    model.request(service, std::move(data));
}

void FightStarter::expectBattle(FightSetup newSetup) {
    const bool isNew = !isWaiting();
    timeout->reset();
    setup = std::move(newSetup);
    // Move this starter to the end of the list. Its old entry disappears, because waitingStarters() removes
    // idle starters.
    state = State::Idle;
    waitingStarters().emplace_back(this);
    state = State::Waiting;
    if (isNew && !isReport())
        DeckModel::saveAll();
    listenToBattle();
}

void FightStarter::listenToBattle() {
    if (battleModule)
        battleModule->offAll(this);
    battleModule = ModuleManager::registerModule("battle");
    if (!battleModule)
        return;
    battleModule->on("BattleSetUp", this, &FightStarter::onSetUp);
    battleModule->on("BattleFinish", this, &FightStarter::onFinish);
    for (const char* eventName : {"BattleInit", "BattleStart", "MapRewardCallback", "skyCityFinishCallback"})
        battleModule->on(eventName, this,
                         [this, eventName](Event& event) { onBattleEvent(eventName, event.data); });
}

// Returns the starter that gets the next battle. A report goes to the starter that waits for its key. Every
// other battle goes to the last starter that waits for a real battle. If there is none, it goes to the last
// starter of all.
FightStarter* FightStarter::starterFor(const std::string& key) {
    const auto& waiting = waitingStarters();
    const auto lastWaiting = [&](auto fits) -> FightStarter* {
        const auto found = std::find_if(waiting.rbegin(), waiting.rend(), fits);
        return found == waiting.rend() ? nullptr : found->get();
    };
    if (FightStarter* report =
            lastWaiting([&](const auto& one) { return one->isReport() && one->setup.report == key; }))
        return report;
    if (FightStarter* realBattle = lastWaiting([](const auto& one) { return !one->isReport(); }))
        return realBattle;
    return lastWaiting([](const auto&) { return true; });
}

bool FightStarter::cancelReport(const std::string& key) {
    const Ref<FightStarter> next(starterFor(key));
    const bool isAwaited = next && next->isReport() && next->setup.report == key;
    if (isAwaited)
        next->cancel();
    return isAwaited;
}

void FightStarter::onBattleEvent(std::string_view eventName, const Value& data) {
    // A sweep brings a reward without a battle.
    const bool isSweep = eventName == "skyCityFinishCallback" && isWaiting() &&
                         waitingStarters().back().get() == this && !hooks().isInBattle();
    if (isSweep)
        state = State::Idle;
    if (isSweep || isFighting())
        dispatch(eventName, data);
}

void FightStarter::onSetUp(Event& event) {
    const auto info = event.data.as<BattleInfoData>();
    if (info->isTaken || starterFor(info->key) != this)
        return;
    info->isTaken = true;
    timeout->reset();
    state = State::Fighting;
    info->sceneID = setup.sceneID;
    info->mapID = setup.mapID;
    info->music = setup.music;
    info->isAutoFinish |= setup.isAutoFinish;
    info->isReport = isReport();
}

void FightStarter::onFinish(Event& event) {
    if (isWaiting()) {
        // The module of the finished battle is gone. Listen to a new module, for the battle that this starter
        // waits for.
        listenToBattle();
    } else if (isFighting()) {
        state = State::Idle;
        dispatch("BattleFinish", event.data);
    }
}

bool FightStarter::handleReply(const Reply& reply, IfDeckNotReady ifDeckNotReady) {
    if (reply.accepted())
        return true;
    // Without a reply, the battle can still start. If it doesn't, the time limit ends the waiting.
    if (reply.value.isNone())
        return false;
    cancel();
    explainRefusal(reply, ifDeckNotReady);
    // The server has refused the report, but this starter has received a real battle in its place. That
    // battle was set up like a report, so load it again.
    if (isReport() && isFighting())
        ModuleManager::tell("battle", "Reload");
    return false;
}

// During another battle, the player no longer waits for the report, and a message would only disturb him.
void FightStarter::onTimeout() {
    if (isWaiting() && isReport() && !hooks().isInBattle())
        showUnansweredNotice(UnansweredNotice::Standard);
    cancel();
}

void FightStarter::cancel() {
    if (isWaiting())
        state = State::Idle;
}

void FightStarter::explainRefusal(const Reply& refusal, IfDeckNotReady ifDeckNotReady) {
    const int reason = refusal.result().cold_time;
    if (reason == BattleCmd::NO_STAMINA && ModuleManager::isAvailable("map"))
        return ModuleManager::tell("map", "BuyStamina", 1);
    if (reason == BattleCmd::DECK_NOT_READY && ifDeckNotReady == IfDeckNotReady::ShowNotice)
        return showNotice("map_kapaibuzu");
    if (reason == BattleCmd::DECK_NOT_READY && ifDeckNotReady == IfDeckNotReady::OpenEditor) {
        ModuleManager::closeAllModule();
        ModuleManager::openByName("CardSet", false);
    }
    refusal.showRefusal();
}

}  // namespace game
