// The state of one battle, as the server reports it. The screen takes its actions one by one, in the order of
// the server's numbers.
//
// Raises these events, with their data in brackets:
// - "InitView" when a battle begins
// - "NextBattle" (its first push) when the server begins another battle before this one is closed
// - "Action", "ListAction" and "NextRound" when actions have arrived
// - "Surrender" (a BattleResultData) when the result must be shown without the remaining actions
// - "UpdateCountDown" every second of a turn that has a time limit
// - "UpdateReadyUser" (the player's id) when a player ends his turn
// - "ReturnUserShuffle" (a BattleUserShuffle) when the player may exchange his first hand
// - "ReturnShuffleCard" (the reply) or "ShuffleFail" after his answer to this offer
// - "EndShuffle" when no player can exchange his hand any more
// - "ReturnSendCard" ({data: ActionResult, parameter: the request}) after the reply to a played card
// - "EndRound" (the reply) after the reply to the request that ends the player's turn
// - "ReturnAutoEnd" when `isAutoEnd` has been set
// - "SetAutoFightSucc" or "SetManualFightSucc" when `isAutoFight` has been set, "SetManualOrAutoFail" if the
//   server has refused to change it
// - "NothingToReload" when the server has no battle to which the player can return
// - "ReloadFailed" when the server has refused the request for the interrupted battle, or has not answered
#pragma once

#include <deque>
#include <set>

#include "game/base/Model.h"
#include "game/controls/Countdown.h"
#include "game/controls/FightStarter.h"
#include "game/records/battle/BattleActionData.h"
#include "game/records/battle/BattleInfoData.h"
#include "game/records/battle/BattleUserData.h"
#include "game/records/common/CardData.h"
#include "kit/ListCollection.h"

namespace game::battle {

class BattleModel : public Model {
public:
    using Users = std::vector<Ref<BattleUserData>>;
    static constexpr int COLUMNS = 10;
    /// The server sets the number of rows. The screen has no space for more than this.
    static constexpr int MAX_ROWS = 6;

    /// The speed factor of the battle: 1, 2 or 3. Divide durations by it and multiply speeds by it.
    static inline int playRate = 1;
    /// The speed factor that the player chose last. It is used in every battle that allows it.
    static inline int selectPlayRate = 1;
    static inline const Ref<BattleInfoData> infoData = make<BattleInfoData>();

    void initialize() override;

    /// Begins a battle with its first push. During another battle, raises "NextBattle" instead. Ignores a
    /// report that begins during a real battle, and a repeated start of the same battle.
    void handleFirstPush(const Value& opening);
    /// Requests the report of an old battle by its key.
    void requestReport(const std::string& key);
    /// Whether a battle has begun. This is true from its first push on, even while its pictures load.
    bool hasBattle() const { return hasBattle_; }
    /// Whether the battle's key contains this text, which tells the kind of battle: keyContains("BTBOSS")
    bool keyContains(std::string_view kind) const { return battleKey.find(kind) != std::string::npos; }

    /// Whether the push with the next number has arrived.
    bool hasAction() const { return resposeMap.contains(battleSN + 1); }
    /// Takes the next action out of the queue. Returns null if the queue is empty and the next push has not
    /// arrived yet.
    Ref<BattleActionData> nextAction();
    /// Adds an action to the queue. It is played before the actions of the next push.
    void addAction(Ref<BattleActionData> action) { actions.push_back(std::move(action)); }
    /// Returns the actions of one element of the server's battle list: what a unit does (`ak_list`). Each
    /// action also gets the element's `df_list`, which says what happens to the targets.
    BattleActions actionsOf(const Value& element) const;

    /// Starts the countdown of a new turn. Also empties `readyUserMap`, unless it already contains players
    /// who have ended the new turn.
    void resetCountDown();
    /// Tells the server that the player will play no more cards in this turn.
    void endRound();
    void surrender();

    /// Returns 1 for an attacker, otherwise -1.
    int getUserDirection(int id) const;
    /// Returns null if this player isn't in the battle.
    Ref<BattleUserData> getUserData(int id) const;
    /// Returns the players of one side: BattleStatusData::ATTACKERS or DEFENDERS.
    const Users& usersOf(int side) const { return side == BattleStatusData::ATTACKERS ? akUsers : dfUsers; }
    int viewerSide() const { return isAttack ? BattleStatusData::ATTACKERS : BattleStatusData::DEFENDERS; }

    void addDeadCard(const Ref<CardData>& card);
    void removeDeadCard(int id);
    Ref<CardData> getDeadCardByID(int id) const;
    Ref<CardData> getLastDeadCard() const;

    Users akUsers, dfUsers;
    /// The id of the viewer: the player himself, or one of the fighters if he watches the battle of other
    /// players.
    int ownerID = 0;
    /// Whether the viewer is an attacker.
    bool isAttack = false;
    /// Whether the player fights alone or with a simulated partner. False if he watches a battle of others.
    bool isWithNPC = false;

    /// Whether the client only asks if there is an interrupted battle. Then a refusal means that there is none.
    bool isBattleUncertain = false;
    std::string battleKey;
    /// The name of the background and of its atlas.
    std::string battleBg;
    int rowNum = 2;
    /// The actions that put the first units on the board, as the server has sent them.
    Value readyBattle;
    /// The viewer's cards at the beginning, or null.
    Ref<BattleStatusData> readyStatus;
    /// The names of the atlases that this battle needs.
    std::vector<std::string> needLoadResource;
    /// Whether players may exchange their first hand.
    bool shuffleFlag = false;
    /// Whether the battle belongs to the new player's guide.
    bool isTeach = false;
    /// Whether the player may change the speed.
    bool isSpeenUpEnable = true;
    bool isReportPlaying = false;

    /// The seconds of a turn, or 0 if it has no limit.
    int countNum = 0;
    /// The remaining seconds of this turn.
    int curCount = 0;
    bool isCountDown = false;
    /// The number of the turn. The turns of both sides are counted.
    int curRound = 0;
    /// From this turn on, the screen warns that the battle will end soon. 0: never.
    int deadRound = 40;
    bool isOwnRound = false;
    /// Whether the server plays the player's cards.
    bool isAutoFight = false;
    /// Whether the player's turn ends automatically when he can't play any of his cards.
    bool isAutoEnd = false;
    /// The ids of the players who have ended this turn.
    std::set<int> readyUserMap;

    /// The cards in the viewer's graveyard, as CardData, the oldest first.
    const Ref<kit::ListCollection> deadCardCollection = make<kit::ListCollection>();
    /// The record from which the result screen reads the rewards, such as a BattleMapRewardData. Null if the
    /// server has sent no reward.
    Ref<Record> reward;

protected:
    void onDispose() override;

private:
    /// The kinds of pushes:
    /// - `TurnStart` comes when a new turn begins. It brings the last actions of the former turn, and then
    ///   all players' cards.
    /// - `Action` brings other actions.
    /// - `CardInfo` brings the cards of one player.
    /// - `Result` brings the result of the battle.
    enum class Kind { TurnStart, Action, CardInfo, Result };
    struct Push {
        Kind kind;
        Value value;
        double arrivalTime = RealTime::now();
    };

    void listenToPushes();
    void removeOldPushes();
    void storePush(Kind kind, const Value& value, const char* event);
    void addActionsOf(const Push& push);
    void addActions(const Value& elements);
    Ref<BattleActionData> addClientAction(int code);
    BattleActions targetStepsOf(const Value& element) const;
    void skipMissingPush();

    void prepareInfoData(const Value& opening);
    void setUp(const Value& opening);
    void announceBattle();
    void readPlayers(const Value& opening);
    void chooseViewer();
    void chooseSpeed();
    void addAtlases(const Value& opening);
    void addResource(const std::string& name);
    void onReload(const Reply& reply);
    void handleMissingBattle(const Reply& reply);

    void addCommands();
    void listenToRewards();
    void onSurrendered(const Reply& reply);
    void onStillFighting(const Reply& reply);
    void onAutoSwitched(const Reply& reply, bool isOn);
    void onAutoEnd(const Reply& reply);
    void onUserShuffles(const Reply& reply);
    void onReadyUser(const Reply& reply);
    void reportEarlyReadyUsers();
    void onSecond();

    const Ref<FightStarter> reportStarter = make<FightStarter>();
    /// If a report begins while a real battle is running, its pushes are ignored until this time, or until
    /// the report's result has come.
    double reportIgnoredUntil = 0;
    bool isIgnoringReport() const { return RealTime::now() < reportIgnoredUntil; }
    /// The pushes whose actions are not yet in the queue, by their numbers.
    std::map<int, Push> resposeMap;
    /// The number of the last push whose actions were added to the queue.
    int battleSN = -1;
    std::deque<Ref<BattleActionData>> actions;
    bool hasBattle_ = false;
    /// The result, or null until the server has sent it. The screen shows it after the remaining actions.
    Ref<BattleResultData> result;
    /// The number of the last turn that the player has tried to end.
    int endedRound = 0;
    /// Whether a player ended his turn before the board was shown.
    bool needReady = false;
    const Ref<Countdown> turnCountdown = adopt(make<Countdown>());
    /// Runs while a push is missing. If the result has arrived when the timer ends, the battle goes on
    /// without that push.
    const Ref<Timer> missingPushTimer = make<Timer>(3000, this, &BattleModel::skipMissingPush, 1);
};

}  // namespace game::battle
