#include "game/manager/ModuleManager.h"
#include "game/records/chat/ChatContentData.h"
#include "visits/Visit.h"

namespace {

void spar(Visitor& visitor) {
    game::ModuleManager::tell(
        "chat", "talking",
        engine::Value::object({{"msg", "/battle 1"}, {"channelID", game::ChatChannel::WORLD}}));
    visitor.pass(6);
}

const Visiting battle({.feature = "battle", .open = spar});

}  // namespace
