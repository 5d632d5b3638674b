// Gets everything ready for a battle that the server is about to push, and tells how it goes.
//
//     const Ref<FightStarter> fight = make<FightStarter>();               // a member of the model
//     addService("fightNpc", MapCmd::DEST, MapCmd::FIGHT, [this](const Reply& reply) { fight->answer(reply); },
//                {.once = true});
//     fight->on("BattleFinish", this, &MapModel::onFought);
//     ...
//     fight->start({.sceneID = 3105, .mapID = stage}, *this, "fightNpc", Value::object({{"npc_id", stage}}));
//
// Of its own battle, and of no other, it raises "BattleInit" (the pictures load), "BattleStart" (the board is
// there), "MapRewardCallback" or "skyCityFinishCallback" (the reward as it was pushed), and "BattleFinish" with
// "win" or "lose", or with nothing when the battle was closed before its last screen. The next battle may be
// started from there. It raises "Cancelled" when the waiting ends without a battle: refused, given up, none
// has come, or the line is lost. A sweep brings its reward alone, and ends the waiting too.
#pragma once

#include "engine/time/Timer.h"
#include "game/base/Model.h"

namespace game {

struct FightSetup {
    /// The background; 0 leaves it to chance.
    int sceneID = 0;
    /// The stage of the campaign.
    int mapID = 0;
    std::string music = "battle";
    /// The last screen closes by itself.
    bool isAutoFinish = false;
    /// The key of an old battle that is shown again; empty for one that is fought.
    std::string report = {};
};

class FightStarter : public Object {
public:
    /// What happens when the player's deck can't fight. For a fight with another deck the server's words are
    /// repeated.
    enum class NoDeck { OpenEditor, Tell, Repeat };

    FightStarter();

    /// Waits for a battle, half a minute at most, and sends the request that asks for it.
    void start(FightSetup setup, Model& model, std::string_view service, Value data = {});
    /// Only waits, however long: for a battle that others start, as in a room, or that is taken up again. Reports may be
    /// watched meanwhile. Of several who wait the last one gets the battle, but who waits for a report only that.
    void expect(FightSetup setup = {});
    /// Takes the reply to the request. A refusal is explained and ends the waiting. True when it was accepted. Without an
    /// answer the battle may still come.
    bool answer(const Reply& reply, NoDeck noDeck = NoDeck::OpenEditor);
    /// Ends the waiting. A battle that has come goes on.
    void cancel();

    bool isWaiting() const { return state == State::Waiting; }
    bool isFighting() const { return state == State::Fighting; }

    /// True when somebody waited for the report of this key. It has come too late, and he waits no longer.
    static bool dropReport(const std::string& key);

    /// Tells the player why he may not fight, and leads him to what he lacks: the deck editor, or the campaign's
    /// offer of stamina, which "map" hears as "BuyStamina".
    static void explain(const Reply& refusal, NoDeck noDeck = NoDeck::OpenEditor);

private:
    enum class State { Idle, Waiting, Fighting };

    static FightStarter* nextFor(const std::string& key);
    bool isReport() const { return !setup.report.empty(); }
    void listen();
    void onNews(std::string_view news, const Value& data);
    void onSetUp(Event& event);
    void onFinish(Event& event);
    void giveUp();

    State state = State::Idle;
    FightSetup setup;
    Weak<Module> battle;
    /// A battle that nobody awaits any more must not be taken for the next one.
    const Ref<Timer> patience = make<Timer>(30000, this, &FightStarter::giveUp, 1);
};

}  // namespace game
