/*
 * Connects the chat with the rest of the game. Messages from the view or from other features end
 * in talking, which adds the receiver from ChatModel::channelData and hands the request to the
 * model. So a partner, room or battle must be stored there before a message is sent to it. In the
 * other direction, the model's events for new messages are forwarded to the module. The static
 * methods work without a controller object.
 */
#include "game/modules/chat/ChatController.h"

#include "engine/core/Event.h"
#include "game/base/ForwardEvents.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/ItemTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/chat/ChatModule.h"
#include "game/modules/chat/parts/ChatUserOperate.h"
#include "game/records/common/CardData.h"
#include "game/records/common/UserData.h"
#include "game/utils/Hooks.h"
#include "game/utils/HtmlTranslator.h"

namespace game::chat {

namespace {

// Raises the event on another feature. If this feature is not available, the player reads that it is not open
// yet.
void tellIfAvailable(const char* feature, const char* event, const Value& data) {
    if (ModuleManager::isAvailable(feature))
        ModuleManager::tell(feature, event, data);
    else
        showNotOpenYet();
}

// Passes the key on only outside a battle. During one, the player reads a notice and no report
// opens.
void openReport(const std::string& key) {
    if (hooks().isInBattle())
        CustomAlert::show(text("chat-report-tip"));
    else
        tellIfAvailable("battle", "Report", key);
}

}  // namespace

void ChatController::initialize() {
    // The view and the module share this handler, so both sources of messages take the same path.
    const auto onTalking = [this](Event& event) {
        talking(event.data["msg"].toText(), event.data["channelID"].toInt());
    };
    view()->on("talking", this, onTalking);
    owner()->on("talking", this, onTalking);
    forwardEvents(model(), {"updateChatText", "updateCenterBroadCastText"}, *owner());
    owner()->on("SetPrivateChatName", this, [this](Event& event) {
        model()->setPrivateChat(event.data["nick_name"].toText(), event.data["msg_id"].toInt());
        // Makes ChatView change to its private tab. A partner chosen through runMenuChoice raises
        // only "PrivateChatChanged", which setPrivateChat itself dispatches.
        model()->dispatch("UpdatePrivateChatName");
    });
    owner()->on("BattleTalk", this, [this](Event& event) {
        // Must be stored before the call, because talking reads battleID from channelData.
        ChatModel::channelData->battleID = event.data["battleID"].toText();
        talking(event.data["msg"].toText(), ChatChannel::BATTLE);
    });
    owner()->on("SetRoomID", this, [this](Event& event) { model()->setRoom(event.data.toText()); });
}

void ChatController::talking(const std::string& msg, int channelID) {
    const ChatChannelData& receivers = *ChatModel::channelData;
    Value request = {{"channelId", channelID},
                     {"playerId", DataManager::userData->id},
                     {"msg", HtmlTranslator::deleteHtmlCode(msg)},
                     {"playerName", DataManager::userData->playerName}};
    // Only these three channels name a receiver. Requests for other channels carry no specilId.
    if (channelID == ChatChannel::PRIVATE)
        request.set("specilId", receivers.priChatName);
    else if (channelID == ChatChannel::ROOM)
        request.set("specilId", receivers.roomID);
    else if (channelID == ChatChannel::BATTLE)
        request.set("specilId", receivers.battleID);
    model()->request("talking", request);
}

std::string_view ChatController::refusalKey(int channelID) {
    if (channelID == ChatChannel::PRIVATE && ChatModel::channelData->priChatName.empty())
        return "chat-meisiliao";
    if (channelID == ChatChannel::FAMILY && DataManager::userData->family_id == 0)
        return "chat-meijuntuan";
    return "";
}

// Splits the link at its first two separators and ignores what follows the second. With
// "item|1111001|5", separator is 4, rest is "1111001|5" and id is "1111001". Without a separator,
// the whole link is the kind and id is empty. An unknown kind opens nothing.
void ChatController::openLink(const std::string& link) {
    const std::size_t separator = link.find('|');
    const std::string kind = link.substr(0, separator);
    const std::string rest = separator == std::string::npos ? "" : link.substr(separator + 1);
    const std::string id = rest.substr(0, rest.find('|'));
    if (kind == "card")
        CardTip::show(DataManager::getCardByID(Value(id).toInt()));
    else if (kind == "item")
        ItemTip::show(DataManager::getItemByID(Value(id).toInt()));
    else if (kind == "rpt")
        openReport(id);
}

void ChatController::runMenuChoice(std::string_view choice, const ChatContentData& line) {
    // Each choice other than PRIVATE_CHAT and PK falls through to the friend request, so a new
    // menu entry needs its own branch before the last one.
    if (choice == ChatUserOperate::PRIVATE_CHAT)
        ModuleManager::model<ChatModel>()->setPrivateChat(line.playerName, line.msg_id);
    else if (choice == ChatUserOperate::PK)
        CustomAlert::show(text("chat-meikaifang"));
    else
        tellIfAvailable("friendShip", "friendShipAddRequest", {{"user_name", line.playerName}});
}

}  // namespace game::chat
