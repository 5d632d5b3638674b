/*
 * Receives chat lines, stores them and announces them. Pushes from the server and lines from the
 * voice service both enter through onPushTalking, which passes battle lines to the module and puts
 * the others in the list of all messages and, if there is one, in the list of their channel. The
 * receivers of outgoing messages are kept in the static channelData, which the controller reads
 * when it sends. Two further pushes have nothing to do with messages: a login from elsewhere and a
 * connected micro-blog account.
 */
#include "game/modules/chat/ChatModel.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/WebCanvas.h"
#include "game/manager/DataManager.h"
#include "game/manager/LirraTalkManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/WeiboCmd.h"

namespace game::chat {

namespace {

constexpr int TENCENT_SCORE = 2;

// Drops one line at most. With 100 lines in the list, the new one makes 101, the first is removed
// and 100 remain.
void appendToList(kit::ListCollection& list, const Ref<ChatContentData>& line) {
    list.append(line);
    if (list.size() > ChatModel::MAX_LENGTH)
        list.removeAt(0);
}

}  // namespace

// Static, so that the controller's static methods and the hooks of ChatModule can read it without
// a model object.
const Ref<ChatChannelData> ChatModel::channelData = make<ChatChannelData>();

void ChatModel::initialize() {
    addService("talking", ChatCmd::TALKING, &ChatModel::onSent, {.coversScreen = false});
    addPush(ChatCmd::PUSH_TALKING, [this](const Reply& reply) { onPushTalking(reply.value); });
    addPush(ChatCmd::DISCONNECT_CMD, &ChatModel::onSignedInElsewhere);
    addPush(WeiboCmd::BINDING_MICROBLOG, &ChatModel::onBindingMicroBlog);
    LirraTalkManager::instance().on("TalkMessage", this, [this](Event& event) { onPushTalking(event.data); });
}

// Messages ------------------------------------------------------------------------------------------------

// The server sends an accepted message to everybody on the channel, including the speaker, and may answer the
// request itself with an empty reply. So an empty reply only means that the message is lost if the
// connection is dead.
void ChatModel::onSent(const Reply& reply) {
    if (reply.value.isNone() && SocketManager::isConnectionDead())
        showUnansweredNotice(UnansweredNotice::Standard);
    reply.showRefusal();
}

void ChatModel::onPushTalking(const Value& data) {
    const auto line = data.to<ChatContentData>();
    // Data that can't be converted to a chat line is dropped without a message.
    if (!line)
        return;
    // Returns before the lists are touched, so a battle line is neither stored nor announced with
    // "updateChatText".
    if (line->channelId == ChatChannel::BATTLE)
        return owner()->dispatch("BattleChat", line);
    // Both lists hold a reference to the same line object, so a change to it shows in both. The
    // lists are filled before the events below, so listeners already find the new line there.
    appendToList(*chatContentCollection, line);
    if (kit::ListCollection* lines = listOf(line->channelId))
        appendToList(*lines, line);
    if (line->channelId == ChatChannel::SYSTEM) {
        broadCastText = line->msg;
        dispatch("updateCenterBroadCastText", broadCastText);
    }
    dispatch("updateChatText", line);
}

kit::ListCollection* ChatModel::listOf(int channel) const {
    switch (channel) {
        case ChatChannel::WORLD:
            return worldContentCollection.get();
        case ChatChannel::FAMILY:
            return familyContentCollection.get();
        case ChatChannel::PRIVATE:
            return priContentCollection.get();
        case ChatChannel::ROOM:
            return roomContentCollection.get();
        // Lines from other channels, such as SYSTEM, have no list of their own and stand only in
        // chatContentCollection.
        default:
            return nullptr;
    }
}

// Appends directly instead of through appendToList, and raises no event. The channel WARN makes
// the line appear without a channel name and without a speaker.
void ChatModel::addNotice(kit::ListCollection& list, std::string_view languageKey) {
    auto line = make<ChatContentData>();
    line->channelId = ChatChannel::WARN;
    line->msg = text(languageKey);
    list.append(line);
}

// Receivers -----------------------------------------------------------------------------------------------

void ChatModel::setPrivateChat(const std::string& name, int voiceId) {
    channelData->priChatName = name;
    channelData->zundaUserId = voiceId;
    // Raised after both fields are set, so listeners read the new name and the new voice id
    // together.
    dispatch("PrivateChatChanged");
}

void ChatModel::setRoom(const std::string& id) {
    addNotice(*roomContentCollection, id.empty() ? "chat-lifangjian" : "chat-rufangjian");
    // An empty id means that the player has left the room, and it stays empty without the prefix.
    // The id "12" becomes "GUserByRoom12", which talking sends as the receiver.
    channelData->roomID = id.empty() ? "" : "GUserByRoom" + id;
    dispatch("UpdateRoomID");
}

// Other pushes --------------------------------------------------------------------------------------------

void ChatModel::onSignedInElsewhere() {
    // Sets the flag and reads its old value in one step. If the push arrives again while the alert
    // is open, the old value is true and no second alert appears.
    if (std::exchange(_isRelogin, true))
        return;
    const auto exit = [] {
        _isRelogin = false;
        PlatformManager::exitGame(ExitCode::LoggedInElsewhere);
    };
    CustomAlert::alert(text("login_chongfuzhanghao"), {this, exit}, "确定");
}

// The player has connected his micro-blog account on a web page. Closes the web page. Then informs the shop,
// or closes the settings, depending on where the player had opened the page.
void ChatModel::onBindingMicroBlog(const Reply& reply) {
    const int score = reply.value["score"].toInt();
    // A score of 0 changes nothing: the setting keeps its value and the web page stays open.
    if (score == 0)
        return;
    // The score chooses the setting and is also the stored value. A score of 2 is written to
    // isBindingMicroBlogTencent, any other to isBindingMicroBlog.
    DataManager::changeSetting(score == TENCENT_SCORE ? "isBindingMicroBlogTencent" : "isBindingMicroBlog",
                               score);
    WebCanvas::remove();
    const auto isShown = [](const char* feature) {
        const View* view = ModuleManager::getViewByName(feature);
        return view && view->isOnStage();
    };
    // The shop comes first: if it is on the stage together with the settings, only the shop is
    // told. It also gets the event when undeadTearPackage is the visible window.
    if (isShown("shop") || isShown("undeadTearPackage"))
        ModuleManager::tell("shop", "ShareMicroBlog", score);
    else if (isShown("setting"))
        ModuleManager::openByName("setting");
}

}  // namespace game::chat
