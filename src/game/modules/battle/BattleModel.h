// What the server has told of one battle. The screen pulls it action by action, in the order of the numbers.
//
// Raises "InitView" when a battle has come, and "NextBattle" with the first push of another one.
// Of the stream: "Action", "ListAction", "NextRound", "Surrender" (a BattleResultData).
// Of the turn: "UpdateCountDown", "UpdateReadyUser" (his id).
// Of replies: "EndRound" (the reply), "ReturnSendCard" ({data: ActionResult, parameter: the request}),
// "ReturnAutoEnd", "SetManualFightSucc", "SetAutoFightSucc", "SetManualOrAutoFail".
// Of taking a battle up again or leaving it: "NothingToReload" when the server knows of none, and "ReloadFailed"
// when it did not say.
// Of the first hand: "ReturnUserShuffle" (a BattleUserShuffle), "ReturnShuffleCard" (the reply), "ShuffleFail",
// "EndShuffle".
#pragma once

#include <deque>
#include <set>

#include "engine/time/Timer.h"
#include "game/base/Model.h"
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
    /// The number of rows is the server's word; no screen shows more than these.
    static constexpr int MOST_ROWS = 6;

    /// 1, 2 or 3. Durations are divided by it, speeds multiplied.
    static inline int playRate = 1;
    /// What the player chose last: the speed of every battle that allows it.
    static inline int selectPlayRate = 1;
    static inline const Ref<BattleInfoData> infoData = make<BattleInfoData>();

    void initialize() override;

    /// Takes in the first push of a battle.
    void onInit(const Value& opening);
    /// Asks for an old battle by its key.
    void showAgain(const std::string& key);
    /// From the first push on, also while the pictures load.
    bool hasBattle() const { return isSetUp; }
    /// The key tells the kind of a battle: keyHas("BTBOSS")
    bool keyHas(std::string_view kind) const { return battleKey.find(kind) != std::string::npos; }

    /// Whether the push that comes next is there.
    bool hasAction() const { return resposeMap.contains(battleSN + 1); }
    /// Null when the next push has not come yet.
    Ref<BattleActionData> nextAction();
    /// Has an action played before the next push.
    void enqueue(Ref<BattleActionData> action) { actions.push_back(std::move(action)); }
    /// The entries of who acts in an element, each with the element's targets.
    BattleActions actionsOf(const Value& element) const;

    /// Begins the countdown of a turn.
    void resetCountDown();
    /// Tells the server that the player has placed his cards.
    void endRound();
    void surrender();

    /// 1 for an attacker, else -1.
    int getUserDirection(int id) const;
    /// Null for a stranger.
    Ref<BattleUserData> getUserData(int id) const;
    /// Of side 1 or 2.
    const Users& usersOf(int side) const { return side == BattleStatusData::ATTACKERS ? akUsers : dfUsers; }
    int ownSide() const { return isAttack ? BattleStatusData::ATTACKERS : BattleStatusData::DEFENDERS; }

    void addDeadCard(const Ref<CardData>& card);
    void removeDeadCard(int id);
    Ref<CardData> getDeadCardByID(int id) const;
    Ref<CardData> getLastDeadCard() const;

    Users akUsers, dfUsers;
    /// The viewer: the player himself, or in the report of others one of them.
    int ownerID = 0;
    bool isAttack = false;
    /// The viewer has no human partner.
    bool isWithNPC = false;

    std::string battleKey;
    /// The name of the background and of its atlas.
    std::string battleBg;
    int rowNum = 2;
    /// The elements that put on the board who is there already.
    Value readyBattle;
    /// The viewer's first hand, or null.
    Ref<BattleStatusData> readyStatus;
    /// The atlases to load, each once.
    std::vector<std::string> needLoadResource;
    bool shuffleFlag = false;
    bool isTeach = false;
    bool isSpeenUpEnable = true;
    bool isReportPlaying = false;

    /// Seconds of a turn; 0 for no limit.
    int countNum = 0;
    int curCount = 0;
    bool isCountDown = false;
    /// Each side's turn counts one.
    int curRound = 0;
    int deadRound = 40;
    bool isOwnRound = false;
    bool isAutoFight = false;
    bool isAutoEnd = false;
    /// Who has ended this turn.
    std::set<int> readyUserMap;

    /// The viewer's graveyard, of CardData, the oldest first.
    const Ref<kit::ListCollection> deadCardCollection = make<kit::ListCollection>();
    /// One of the Battle...RewardData, or null.
    Ref<Record> reward;

protected:
    void onDispose() override;

private:
    enum class Kind { List, Action, CardInfo, Result };
    struct Push {
        Kind kind;
        Value value;
        double came = RealTime::now();
    };

    void addStream();
    void dropStrays();
    void store(Kind kind, const Value& value, const char* event);
    void flatten(const Push& push);
    void expand(const Value& elements);
    Ref<BattleActionData> append(int code);
    BattleActions targetsOf(const Value& element) const;
    void skipGap();

    void expect(const Value& opening);
    void setUp(const Value& opening);
    void announce();
    void takePlayers(const Value& opening);
    void chooseViewer();
    void chooseSpeed();
    void addAtlases(const Value& opening);
    void addResource(const std::string& name);
    void onReload(const Reply& reply);
    void onNoBattle(const Reply& reply);

    void addCommands();
    void addRewards();
    void onSurrendered(const Reply& reply);
    void onStillFighting(const Reply& reply);
    void onAutoSwitched(const Reply& reply, bool isOn);
    void onAutoEnd(const Reply& reply);
    void onShuffleOffers(const Reply& reply);
    void onReadyUser(const Reply& reply);
    void onBeginCount();
    void onSecond();

    const Ref<FightStarter> replay = make<FightStarter>();
    /// Until then the pushes of a report come that began too late, while this battle was fought already.
    double overheardUntil = 0;
    bool isOverhearing() const { return RealTime::now() < overheardUntil; }
    std::map<int, Push> resposeMap;
    /// The number of the last push that became actions.
    int battleSN = -1;
    std::deque<Ref<BattleActionData>> actions;
    bool isSetUp = false;
    /// Known as soon as it is here, though the last blows may still have to be shown; null until then.
    Ref<BattleResultData> result;
    /// The turn that the player last asked to end.
    int endedRound = 0;
    /// Somebody ended his turn before the board was there.
    bool needReady = false;
    const Ref<Timer> timer = make<Timer>(1000, this, &BattleModel::onSecond);
    /// How long a push is waited for although the result has overtaken it.
    const Ref<Timer> gapTimer = make<Timer>(3000, this, &BattleModel::skipGap, 1);
};

}  // namespace game::battle
