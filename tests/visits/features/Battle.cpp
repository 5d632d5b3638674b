#include "localserver/battle/Battle.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/NpcInfoData.h"
#include "visits/Visit.h"

namespace {

void sendChatCommand(const std::string& words) {
    game::ModuleManager::tell("chat", "talking", {{"msg", words}, {"channelID", game::ChatChannel::WORLD}});
}

// Returns a mission whose enemy general has enough life: he must not fall before both armies fill the board.
int longMission() {
    constexpr int MIN_GENERAL_LIFE = 300;
    const auto& missions = game::DataManager::npcInfoMap;
    const auto found = std::ranges::find_if(
        missions, [](const auto& entry) { return entry.second->hp >= MIN_GENERAL_LIFE; });
    return (found == missions.end() ? missions.begin() : found)->first;
}

void startBattle(Visitor& visitor, int mission) {
    // If the client could not resume the last battle, this battle still goes on without the player, and no
    // other can begin. End it first.
    if (localserver::Battle* unfinishedBattle = localserver::Battle::of(visitor.player())) {
        unfinishedBattle->endNow(2);
        visitor.passSeconds(10);
        EXPECT_TRUE(visitor.returnToCity());
    }
    sendChatCommand("/battle " + std::to_string(mission));
    visitor.passSeconds(6);
    EXPECT_FALSE(visitor.isInCity()) << "the battle must begin";
}

void startLongBattle(Visitor& visitor) {
    startBattle(visitor, longMission());
}

void finishBattle(Visitor& visitor, int winner, const std::string& picture = "") {
    if (localserver::Battle* battle = localserver::Battle::of(visitor.player()))
        battle->endNow(winner);
    EXPECT_TRUE(visitor.waitForObject("finishPanel"));
    picture.empty() ? visitor.passSeconds(2) : visitor.savePicture(picture, 2);
    visitor.tap("exit");
    EXPECT_TRUE(visitor.returnToCity());
}

// Takes pictures of a battle with two large armies, of a victory and a defeat, of other missions, and of a
// new level.
void showBattles(Visitor& visitor) {
    visitor.tap("取消");
    visitor.passSeconds(2);
    localserver::Battle::of(visitor.player())->setAutomaticPlay(visitor.player(), true);
    visitor.savePicture("board", 30);
    finishBattle(visitor, 1, "victory");
    startLongBattle(visitor);
    finishBattle(visitor, 2, "defeat");
    for (const int mission : {162001, 162021, 162043, 162063}) {
        startBattle(visitor, mission);
        visitor.tap("取消");
        visitor.savePicture("mission" + std::to_string(mission), 12);
        finishBattle(visitor, 1);
    }
    sendChatCommand("/level 59");
    sendChatCommand("/level 60");
    EXPECT_TRUE(visitor.waitForObject("levelUpPanel"));
    visitor.savePicture("level-up", 0.7);
}

const RegisteredVisit battle({.feature = "battle", .open = startLongBattle, .tour = showBattles});

}  // namespace
