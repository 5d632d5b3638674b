// The whole game in the city. The player's level is high enough for the arena, and the time is the morning of
// a day on which he has not fought yet.
#pragma once

#include "game/manager/DataManager.h"
#include "game/modules/battle/Fought.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/records/common/UserData.h"
#include "localserver/ladder/LadderFights.h"

namespace game::rankArena {

class OnTheLadder : public testing::Test, public battle::Fought {
public:
    explicit OnTheLadder(int width = 960) : Fought(width) {
        server().switches.setTimeOfDay(7 * 60);
        player().user().set("level", DataManager::userData->level = 40);
        pass(0.5);
    }

    static RankArenaModel& arena() { return *ModuleManager::model<RankArenaModel>(); }
    localserver::Ladder& ladder() { return localserver::Ladder::of(server()); }
    int rank() { return ladder().rankOf(player().id); }
    localserver::Value record() { return localserver::ladderRecord(player()); }

    void settle() override { pass(0.6); }
    void openLadder() {
        ModuleManager::tell("rankArena", "Open", RankArenaModel::LADDER);
        pass(1);
    }
    /// Closes short messages by tapping an empty part of the screen.
    void dismiss() { press({480, 4}); }

    /// From now on, changes the server's replies to this request before they are sent.
    void bend(int dest, int cmd, std::function<void(Value&)> change) {
        server().on.instead(
            dest, cmd,
            [change, real = *server().on.find(dest, cmd)](localserver::Player& asking, const Value& request) {
                Value reply = real(asking, request);
                change(reply);
                return reply;
            });
    }

    /// Waits for the battle, ends it with the victory of this side, and closes the result screen. Saves a
    /// picture of this screen if `picture` is not empty.
    void fightTo(int winner, const std::string& picture = "") {
        ASSERT_TRUE(awaitTurn());
        localserver::Battle::of(player())->decide(winner);
        if (!picture.empty()) {
            awaitEnd();
            pass(2);
            save(picture);
        }
        leave();
        pass(1);
    }
};

}  // namespace game::rankArena
