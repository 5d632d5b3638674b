// The data of the encounter arena: the hall, the player's room, the rankings and their rewards, and the
// shadows. Shadows are simulated players who challenge the player while he looks for opponents.
//
// Besides the events of every RoomModel, it raises:
// - "openArenaHallResult" when the hall has arrived
// - "createArenaRoomResult" when the player is in a room. The data is true if it is another room than before.
// - "roomFailed" when the player could not make or join a room
// - "closeArenaRoomResult" when the player has left his room
// - "matchingChanged" when the search for opponents begins or ends, and every second in between
// - "rankListResult" when a ranking has arrived
// - "rankAwardResult" or "rankAwardFailed" after the request for the rewards of all ranks
// - "getRankAwardResult" with the rewards for the player's own rank, or "zeroDataResult" if the server sends
//   none, usually because he has no merit yet
// - "shadowBattleOpenResult" with the shadows, and "shadowBattleCloseResult" when they withdraw
// - "shadowBattleStartResult" with true if the player can fight the chosen shadow
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/rooms/RoomModel.h"
#include "game/records/arena/RankListVO.h"
#include "game/records/room/RoomBigJingVO.h"

namespace game::arena {

class ArenaModel : public RoomModel {
public:
    enum OpenType { HALL, POINTS };
    /// What the player has opened: the hall, or the points window over it.
    static inline int open_type = HALL;

    ArenaModel();
    void initialize() override;

    /// The seconds for which the room has been looking for opponents.
    int matchingSeconds() const { return matchingSeconds_; }
    bool isMatching() const { return isMatching_; }
    void stopMatching();
    /// Call this after a battle. It subtracts the battle from those that the player still needs for today's
    /// reward, and loads the ranking. If the room still waits for a battle, it also loads the room again.
    void updateAfterFight();
    /// Requests the ranking for the fights of this room: the ranking of pairs, or that of single players if
    /// the second seat is closed.
    void requestRankList();

    Ref<RoomBigJingVO> arenaHallData;
    Ref<RankListVO> rankListData;
    const Ref<ListCollection> rankListCollection = make<ListCollection>();
    /// The number of victories that are still missing for today's next reward.
    int winNum = 0;

    /// The rewards for all ranks, as the server's objects: one list for the day, one for the week, and two
    /// for the month. Each object contains the rewards for one group of ranks.
    const Ref<ListCollection> arenaDayAwardCollection = make<ListCollection>(),
                              arenaWeekAwardCollection = make<ListCollection>(),
                              arenaMonthAwardCollection1 = make<ListCollection>(),
                              arenaMonthAwardCollection2 = make<ListCollection>();
    /// When each period ends and what its rewards are, as text: dayTime, dayDesc, weekTime, weekDesc,
    /// monthTime and monthDesc.
    Value arenaAwardData = Value::object();

    /// Three lists of BaseAwardData: for day, week and month.
    using PeriodAwards = std::array<Ref<ListCollection>, 3>;
    /// `currentAwards` has the rewards for the player's rank, and `nextAwards` those for the next better
    /// rank.
    const PeriodAwards currentAwards{make<ListCollection>(), make<ListCollection>(), make<ListCollection>()},
        nextAwards{make<ListCollection>(), make<ListCollection>(), make<ListCollection>()};

protected:
    bool prepareRoom(RoomSmallJingVO& newRoom) override;
    void onEntered(const Value& reply, bool isOtherRoom) override;
    void onLeft(const RoomSmallJingVO& room) override;
    void onNotJoined(const Reply& reply) override;
    void onAction(const RoomAction& action) override;
    void setMatching(bool isOn) override;

private:
    void addRewardServices();
    void addShadowServices();
    void onRankList(const Reply& reply);
    void onRankAwards(const Reply& reply);
    void readPeriodAwards(const Value& period);
    void onPersonalAwards(const Reply& reply);
    void startMatching();
    void onSecond();
    void onCancelTimeout();

    bool isMatching_ = false;
    /// True if the server has accepted that the owner cancels the search, but the push that ends the search
    /// did not come in time.
    bool isCancelUnconfirmed = false;
    const Ref<Timer> cancelTimeout = adopt(make<Timer>(3000, this, &ArenaModel::onCancelTimeout, 1));
    int matchingSeconds_ = 0;
};

}  // namespace game::arena
