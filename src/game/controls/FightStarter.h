// Prepares everything for a battle that the server will start soon, and reports what happens in it.
//
//     const Ref<FightStarter> fight = make<FightStarter>();               // a member of the model
//     addService("fightLantern", LanternCmd::FIGHT,
//                [this](const Reply& reply) { fight->handleReply(reply); }, {.dropsRepeats = true});
//     fight->on("BattleFinish", this, &LanternModel::onFought);
//     ...
//     fight->start({.sceneID = 3105}, *this, "fightLantern");
//
// It raises the following events, and only for its own battle:
// - "BattleInit": the pictures are being loaded.
// - "BattleStart": the board is on the screen.
// - "MapRewardCallback" or "skyCityFinishCallback": the reward, with the server's data.
// - "BattleFinish": the battle is over. The data is "win" or "lose", or none if the battle was closed early.
//   The next battle can be started now.
// A sweep of the sky city also ends the waiting. It only raises "skyCityFinishCallback".
#pragma once

#include "engine/time/Timer.h"
#include "game/base/Model.h"

namespace game {

struct FightSetup {
    /// The id of the background. With 0, the server chooses it.
    int sceneID = 0;
    /// The id of the campaign's mission.
    int mapID = 0;
    std::string music = "battle";
    /// True if the last screen of the battle closes by itself.
    bool isAutoFinish = false;
    /// The key of a report that is to be replayed. Empty for a real battle.
    std::string report = {};
};

class FightStarter : public Object {
public:
    /// What happens if the server refuses the battle because the player's deck is not ready.
    /// - OpenEditor: all windows close, the deck editor opens, and the player reads the server's reason.
    /// - ShowNotice: the player reads a short message of the client.
    /// - ShowReason: the player reads the server's reason. This is for battles with a special deck.
    enum class IfDeckNotReady { OpenEditor, ShowNotice, ShowReason };

    FightStarter();

    /// Sends a request for a battle, and waits for the battle for at most 30 seconds. Before that, saves the
    /// changed decks, as expectBattle() does.
    void start(FightSetup setup, Model& model, std::string_view service, Value data = {});
    /// Waits for a battle that this client does not request, such as a battle that another player starts in a
    /// room. There is no time limit. If several starters wait, the last one gets the battle. Also saves the
    /// changed decks, unless this starter waits for a report.
    void expectBattle(FightSetup setup = {});
    /// Handles the reply to the request. Returns true if the server accepted it. If it was refused, the
    /// player reads why and the waiting ends. If there was no reply, the waiting goes on, because the battle
    /// can still start.
    bool handleReply(const Reply& reply, IfDeckNotReady ifDeckNotReady = IfDeckNotReady::OpenEditor);
    /// Ends the waiting. It does not stop a battle that has already started.
    void cancel();

    bool isWaiting() const { return state == State::Waiting; }
    bool isFighting() const { return state == State::Fighting; }

    /// Ends the waiting for the report with this key. Call this function when the report arrives during a
    /// real battle, and so can't be shown. Returns true if a starter was waiting for the report.
    static bool cancelReport(const std::string& key);

    /// Tells the player why the battle was refused. If stamina is missing, the feature "map" receives
    /// "BuyStamina" and offers to buy some. If the deck is not ready, `ifDeckNotReady` decides what happens.
    static void explainRefusal(const Reply& refusal,
                               IfDeckNotReady ifDeckNotReady = IfDeckNotReady::OpenEditor);

private:
    enum class State { Idle, Waiting, Fighting };

    static FightStarter* starterFor(const std::string& key);
    bool isReport() const { return !setup.report.empty(); }
    void listenToBattle();
    void onBattleEvent(std::string_view eventName, const Value& data);
    void onSetUp(Event& event);
    void onFinish(Event& event);
    void onTimeout();

    State state = State::Idle;
    FightSetup setup;
    Weak<Module> battleModule;
    /// Ends the waiting after 30 seconds. Otherwise a later battle could be mistaken for the one that never
    /// came.
    const Ref<Timer> timeout = make<Timer>(30000, this, &FightStarter::onTimeout, 1);
};

}  // namespace game
