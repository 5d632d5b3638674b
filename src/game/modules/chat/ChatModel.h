// Keeps the messages of all channels except battles, also while the chat window is closed.
#pragma once

#include "game/base/Model.h"
#include "game/records/chat/ChatChannelData.h"
#include "game/records/chat/ChatContentData.h"
#include "kit/ListCollection.h"

namespace game::chat {

/// Raises these events:
/// - "updateChatText" with each new message, except those from battles
/// - "updateCenterBroadCastText" with the text of a message from the system
/// - "PrivateChatChanged" when the partner for the private chat has changed
/// - "UpdatePrivateChatName" if another feature has chosen this partner
/// - "UpdateRoomID" when the player has entered or left a room
class ChatModel : public Model {
public:
    void initialize() override;

    using MessageList = Ref<kit::ListCollection>;
    /// The messages of all channels except battles. Each of the lists below holds the messages of one
    /// channel.
    const MessageList chatContentCollection = make<kit::ListCollection>();
    const MessageList worldContentCollection = make<kit::ListCollection>();
    const MessageList familyContentCollection = make<kit::ListCollection>();
    const MessageList priContentCollection = make<kit::ListCollection>();
    const MessageList roomContentCollection = make<kit::ListCollection>();
    /// When a list has this number of messages, each new message removes the oldest one. A notice from the
    /// client itself removes none.
    static constexpr int MAX_LENGTH = 100;

    /// The text of the last message from the system. Only tests read it.
    std::string broadCastText;

    /// The present receivers of private messages, and of messages in a room or a battle.
    static const Ref<ChatChannelData> channelData;
    /// Whether somebody has logged in to the same account on another device. The player can then only exit
    /// the game.
    static inline bool _isRelogin = false;

    /// Adds a message from the server or from the voice service to the lists, and announces it. Messages from
    /// battles are not added: the module's event "BattleChat" passes them on.
    void onPushTalking(const Value& data);
    void setPrivateChat(const std::string& name, int voiceId);
    void setRoom(const std::string& id);
    /// Adds a message from the client itself to one list, for example that the player is in no guild.
    static void addNotice(kit::ListCollection& list, std::string_view languageKey);

private:
    void onSent(const Reply& reply);
    kit::ListCollection* listOf(int channel) const;
    void onSignedInElsewhere();
    void onBindingMicroBlog(const Reply& reply);
};

}  // namespace game::chat
