#include "localserver/battle/Battle.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/chat/ChatContentData.h"
#include "visits/Visit.h"

namespace {

void spar(Visitor& visitor) {
    // One that the client could not take up again goes on without him, and bars the next.
    if (localserver::Battle* left = localserver::Battle::of(visitor.player())) {
        left->decide(2);
        visitor.pass(10);
        EXPECT_TRUE(visitor.returnToCity());
    }
    const std::string wish = "/battle " + std::to_string(game::DataManager::npcInfoMap.begin()->first);
    game::ModuleManager::tell(
        "chat", "talking", engine::Value::object({{"msg", wish}, {"channelID", game::ChatChannel::WORLD}}));
    visitor.pass(6);
    EXPECT_FALSE(visitor.isInCity()) << "the battle did not begin";
}

const Visiting battle({.feature = "battle", .open = spar});

}  // namespace
