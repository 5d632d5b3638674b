// Keeps what is said on every channel, whether or not somebody reads it.
#pragma once

#include "game/base/Model.h"
#include "game/records/chat/ChatChannelData.h"
#include "game/records/chat/ChatContentData.h"
#include "kit/ListCollection.h"

namespace game::chat {

/// Raises "updateChatText" with every line that was kept, "updateCenterBroadCastText" with the text of a
/// broadcast, "UpdatePrivateChatName" when another feature chose a private partner, "PrivateChatChanged"
/// whoever chose him, and "UpdateRoomID".
class ChatModel : public Model {
public:
    void initialize() override;

    using Lines = Ref<kit::ListCollection>;
    /// Everything but battles; the other lists hold the same lines once more.
    const Lines chatContentCollection = make<kit::ListCollection>();
    const Lines worldContentCollection = make<kit::ListCollection>();
    const Lines familyContentCollection = make<kit::ListCollection>();
    const Lines priContentCollection = make<kit::ListCollection>();
    const Lines roomContentCollection = make<kit::ListCollection>();
    /// Each line that comes in pushes out the oldest one beyond this.
    static constexpr int MAX_LENGTH = 100;

    std::string broadCastText;

    static const Ref<ChatChannelData> channelData;
    /// The account plays on another device; nothing but the end of the program follows.
    static inline bool _isRelogin = false;

    /// Takes a line as the server or the voice service sends it.
    void onPushTalking(const Value& data);
    void setPrivateChat(const std::string& name, int voiceId);
    void setRoom(const std::string& id);
    /// Tells the player something among the lines.
    static void addNotice(kit::ListCollection& lines, std::string_view languageKey);

private:
    kit::ListCollection* linesOf(int channel) const;
    void onDisconect();
    void onBindingMicroBlog(const Reply& reply);
};

}  // namespace game::chat
