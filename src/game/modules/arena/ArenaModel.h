// What the server says of the encounter arena: its hall, the player's room there, the boards, what they pay, and
// the shadows who offer a fight.
//
// Besides what every RoomModel raises:
// "openArenaHallResult"; "createArenaRoomResult" when the player is in a room, with whether it is another than
// before; "roomFailed" when none came of it; "closeArenaRoomResult" when he is out.
// "matchingChanged" when the search for opponents begins, goes on for another second, or ends.
// "rankListResult"; "rankAwardResult" or "rankAwardFailed"; "getRankAwardResult" with the reply's lists;
// "zeroDataResult" when he has no merit yet.
// "shadowBattleOpenResult" with the shadows; "shadowBattleCloseResult"; "shadowBattleStartResult" with whether he
// may fight.
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/rooms/RoomModel.h"
#include "game/records/arena/RankListVO.h"
#include "game/records/room/RoomBigJingVO.h"

namespace game::arena {

class ArenaModel : public RoomModel {
public:
    enum OpenType { HALL, POINTS };
    /// What the window opens with.
    static inline int open_type = HALL;

    ArenaModel();
    void initialize() override;

    /// Seconds that the room has been looking for opponents.
    int matchingSeconds() const { return matching; }
    bool isMatching() const { return searches; }
    void stopMatching();
    /// After a fight: asks for the room anew if it still waits here.
    void onFought();
    /// The board that the room fights for: that of the pairs, unless its other seat is closed.
    void askForRanks();

    Ref<RoomBigJingVO> arenaHallData;
    Ref<RankListVO> rankListData;
    const Ref<ListCollection> rankListCollection = make<ListCollection>();
    /// Victories that today's next reward still takes.
    int winNum = 0;

    /// What each period pays by rank: the server's objects, with `type` from 1, `itemId` and `num`.
    const Ref<ListCollection> arenaDayAwardCollection = make<ListCollection>(),
                              arenaWeekAwardCollection = make<ListCollection>(),
                              arenaMonthAwardCollection1 = make<ListCollection>(),
                              arenaMonthAwardCollection2 = make<ListCollection>();
    /// dayTime, dayDesc, weekTime, weekDesc, monthTime, monthDesc
    Value arenaAwardData = Value::object();

    /// What the player's rank pays, and the next one: of BaseAwardData, for day, week and month.
    using Periods = std::array<Ref<ListCollection>, 3>;
    const Periods currentAwards{make<ListCollection>(), make<ListCollection>(), make<ListCollection>()},
        nextAwards{make<ListCollection>(), make<ListCollection>(), make<ListCollection>()};

protected:
    void onEntered(const Value& reply, bool isAnother) override;
    void onLeft(const RoomSmallJingVO& room) override;
    void onNotJoined(const Reply& reply) override;
    void onAction(const RoomAction& action) override;
    void onMatching(bool isOn) override;
    void onDispose() override;

private:
    void addRewardServices();
    void addShadowServices();
    void onRanks(const Reply& reply);
    void onRankAwards(const Reply& reply);
    void takePeriod(const Value& period);
    void onPersonalAwards(const Reply& reply);
    void startMatching();
    void onSecond();
    void onUnheard();

    bool searches = false;
    /// The owner's cancel was granted. That the search is over, a push says.
    bool isCancelled = false;
    const Ref<Timer> patience = make<Timer>(3000, this, &ArenaModel::onUnheard, 1);
    int matching = 0;
};

}  // namespace game::arena
