/*
 * Sets up the chat and offers its building blocks to other features. initialize gives the hooks
 * and the voice service access to the chat's state, then builds model, view and controller. The
 * static functions create boards and lists or shorten a line, and need no module object.
 */
#include "game/modules/chat/ChatModule.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/manager/LirraTalkManager.h"
#include "game/modules/chat/ChatController.h"
#include "game/modules/chat/ChatModel.h"
#include "game/modules/chat/ChatText.h"
#include "game/modules/chat/ChatView.h"
#include "game/modules/chat/items/ChatTextItemRenderer.h"
#include "game/modules/chat/parts/ChatPane.h"
#include "game/modules/chat/parts/SceneChat.h"
#include "game/utils/Hooks.h"
#include "kit/List.h"

namespace game::chat {

ChatModule::ChatModule() : Module(NAME) {
}

void ChatModule::initialize() {
    // These functions read the static state of ChatModel at each call, so their callers get the
    // present value and not the one from the start.
    hooks().isLoggedInElsewhere = [] { return ChatModel::_isRelogin; };
    LirraTalkManager::instance().privatePartner = [] { return ChatModel::channelData->priChatName; };
    build<ChatModel, ChatView, ChatController>();
}

Ref<Control> ChatModule::createBoard(Board kind, double height) {
    return make<SceneChat>(kind == Board::Room ? ChatPane::ROOM_TAB : ChatPane::ALL_TAB, height);
}

Ref<List> ChatModule::createLineList(double gap) {
    return make<List>(cells<ChatTextItemRenderer>(), Column{.gap = gap});
}

std::string ChatModule::shortLine(const ChatContentData& line, std::size_t length) {
    // The message is cut first and escaped afterwards. In the other order, the cut could split an
    // escape sequence, and length would count characters that the player doesn't see.
    const std::string message = line.isVoice() ? "[语音信息]" : escaped(shortMessage(line, length));
    return tagText(line) + speakerText(line) + ": " + coloured(channelStyle(line.channelId).colour, message);
}

}  // namespace game::chat
