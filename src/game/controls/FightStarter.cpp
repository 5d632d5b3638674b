#include "game/controls/FightStarter.h"

#include "engine/core/Event.h"
#include "game/base/Say.h"
#include "game/controls/decks/DeckModel.h"
#include "game/manager/ModuleManager.h"
#include "game/net/Unanswered.h"
#include "game/records/battle/BattleInfoData.h"

namespace game {

namespace {

// Special values of `cold_time` in a refusal: the deck is not ready, or the player has too little stamina.
constexpr int NO_DECK = 99999, NO_STAMINA = 99998;

/// All starters that wait for a battle. The latest one is at the end.
std::vector<Weak<FightStarter>>& queue() {
    static std::vector<Weak<FightStarter>> waiting;
    std::erase_if(waiting, [](const auto& one) { return !one || one->isDisposed() || !one->isWaiting(); });
    return waiting;
}

}  // namespace

FightStarter::FightStarter() {
    gameEvents().on("ConnectionLost", this, &FightStarter::cancel);
}

void FightStarter::start(FightSetup wanted, Model& model, std::string_view service, Value data) {
    expect(std::move(wanted));
    patience->start();
    model.request(service, std::move(data));
}

void FightStarter::expect(FightSetup wanted) {
    const bool isNew = !isWaiting();
    patience->reset();
    setup = std::move(wanted);
    state = State::Idle;
    queue().emplace_back(this);
    state = State::Waiting;
    if (isNew && !isReport())
        DeckModel::saveAll();
    listen();
}

void FightStarter::listen() {
    if (battle)
        battle->offAll(this);
    battle = ModuleManager::registerModule("battle");
    if (!battle)
        return;
    battle->on("BattleSetUp", this, &FightStarter::onSetUp);
    battle->on("BattleFinish", this, &FightStarter::onFinish);
    for (const char* news : {"BattleInit", "BattleStart", "MapRewardCallback", "skyCityFinishCallback"})
        battle->on(news, this, [this, news](Event& event) { onNews(news, event.data); });
}

// Returns the starter that gets the next battle. A report goes to the starter that waits for its key. Every
// other battle goes to the last starter that waits for a real battle. If all of them wait for other reports,
// the last one gets it.
FightStarter* FightStarter::nextFor(const std::string& key) {
    const auto& waiting = queue();
    const auto last = [&](auto fits) -> FightStarter* {
        const auto found = std::find_if(waiting.rbegin(), waiting.rend(), fits);
        return found == waiting.rend() ? nullptr : found->get();
    };
    if (FightStarter* report =
            last([&](const auto& one) { return one->isReport() && one->setup.report == key; }))
        return report;
    if (FightStarter* own = last([](const auto& one) { return !one->isReport(); }))
        return own;
    return last([](const auto&) { return true; });
}

bool FightStarter::dropReport(const std::string& key) {
    const Ref<FightStarter> next(nextFor(key));
    const bool isAwaited = next && next->isReport() && next->setup.report == key;
    if (isAwaited)
        next->cancel();
    return isAwaited;
}

void FightStarter::onNews(std::string_view news, const Value& data) {
    // A sweep brings a reward without a battle.
    const bool isSweep = news == "skyCityFinishCallback" && isWaiting() && queue().back().get() == this &&
                         !hooks().isInBattle();
    if (isSweep)
        state = State::Idle;
    if (isSweep || isFighting())
        dispatch(news, data);
}

void FightStarter::onSetUp(Event& event) {
    const auto info = event.data.as<BattleInfoData>();
    if (info->isTaken || nextFor(info->key) != this)
        return;
    info->isTaken = true;
    patience->reset();
    state = State::Fighting;
    info->sceneID = setup.sceneID;
    info->mapID = setup.mapID;
    info->music = setup.music;
    info->isAutoFinish |= setup.isAutoFinish;
    info->isReport = isReport();
}

void FightStarter::onFinish(Event& event) {
    if (isWaiting()) {
        listen();
    } else if (isFighting()) {
        state = State::Idle;
        dispatch("BattleFinish", event.data);
    }
}

bool FightStarter::answer(const Reply& reply, NoDeck noDeck) {
    if (reply.accepted())
        return true;
    // The reply may be late, and the battle may still start. Otherwise the time limit ends the waiting.
    if (reply.value.isNone())
        return false;
    cancel();
    explain(reply, noDeck);
    // The report was refused, so the battle that is shown in its place is a real one. Load it again as a real
    // battle.
    if (isReport() && isFighting())
        ModuleManager::tell("battle", "Reload");
    return false;
}

void FightStarter::giveUp() {
    if (isWaiting() && isReport())
        tellUnanswered(Unanswered::Told);
    cancel();
}

void FightStarter::cancel() {
    if (!isWaiting())
        return;
    state = State::Idle;
    dispatch("Cancelled");
}

void FightStarter::explain(const Reply& refusal, NoDeck noDeck) {
    const int lack = refusal.result().cold_time;
    if (lack == NO_STAMINA && ModuleManager::isOffered("map"))
        return ModuleManager::tell("map", "BuyStamina", 1);
    if (lack == NO_DECK && noDeck == NoDeck::Tell)
        return say("map_kapaibuzu");
    if (lack == NO_DECK && noDeck == NoDeck::OpenEditor) {
        ModuleManager::closeAllModule();
        ModuleManager::openByName("CardSet", false);
    }
    refusal.tellRefusal();
}

}  // namespace game
