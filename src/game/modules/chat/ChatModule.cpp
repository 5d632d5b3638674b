#include "game/modules/chat/ChatModule.h"

#include "game/base/Hooks.h"
#include "game/manager/LirraTalkManager.h"
#include "game/modules/chat/ChatController.h"
#include "game/modules/chat/ChatModel.h"
#include "game/modules/chat/ChatView.h"

namespace game::chat {

ChatModule::ChatModule() : Module(NAME) {
}

void ChatModule::initialize() {
    hooks().isLoggedInElsewhere = [] { return ChatModel::_isRelogin; };
    LirraTalkManager::instance().privatePartner = [] { return ChatModel::channelData->priChatName; };
    build<ChatModel, ChatView, ChatController>();
    Module::initialize();
}

}  // namespace game::chat
