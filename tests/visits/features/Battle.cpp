#include "localserver/battle/Battle.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/NpcInfoData.h"
#include "visits/Visit.h"

namespace {

void wish(const std::string& words) {
    game::ModuleManager::tell(
        "chat", "talking", engine::Value::object({{"msg", words}, {"channelID", game::ChatChannel::WORLD}}));
}

// Returns a mission whose enemy general has enough life: he must not fall before both armies fill the board.
int worthyStage() {
    constexpr int LIFE = 300;
    const auto& stages = game::DataManager::npcInfoMap;
    const auto worthy =
        std::ranges::find_if(stages, [](const auto& entry) { return entry.second->hp >= LIFE; });
    return (worthy == stages.end() ? stages.begin() : worthy)->first;
}

void sparAt(Visitor& visitor, int stage) {
    // If the client could not resume the last battle, this battle still goes on without the player, and no
    // other can begin. End it first.
    if (localserver::Battle* left = localserver::Battle::of(visitor.player())) {
        left->decide(2);
        visitor.pass(10);
        EXPECT_TRUE(visitor.returnToCity());
    }
    wish("/battle " + std::to_string(stage));
    visitor.pass(6);
    EXPECT_FALSE(visitor.isInCity()) << "the battle did not begin";
}

void spar(Visitor& visitor) {
    sparAt(visitor, worthyStage());
}

void decide(Visitor& visitor, int winner, const std::string& picture = "") {
    if (localserver::Battle* battle = localserver::Battle::of(visitor.player()))
        battle->decide(winner);
    EXPECT_TRUE(visitor.sees("finishPanel"));
    picture.empty() ? visitor.pass(2) : visitor.look(picture, 2);
    visitor.tap("exit");
    EXPECT_TRUE(visitor.returnToCity());
}

// Takes pictures of a battle with two large armies, of a victory and a defeat, of other missions, and of a
// new level.
void fight(Visitor& visitor) {
    visitor.tap("取消");
    visitor.pass(2);
    localserver::Battle::of(visitor.player())->setAuto(visitor.player(), true);
    visitor.look("board", 30);
    decide(visitor, 1, "victory");
    spar(visitor);
    decide(visitor, 2, "defeat");
    for (const int stage : {162001, 162021, 162043, 162063}) {
        sparAt(visitor, stage);
        visitor.tap("取消");
        visitor.look("stage" + std::to_string(stage), 12);
        decide(visitor, 1);
    }
    wish("/level 59");
    wish("/level 60");
    EXPECT_TRUE(visitor.sees("levelUpPanel"));
    visitor.look("level-up", 0.7);
}

const Visiting battle({.feature = "battle", .open = spar, .tour = fight});

}  // namespace
