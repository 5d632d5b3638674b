// One message of the chat.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// The channel of a message.
struct ChatChannel {
    enum { WORLD, SYSTEM, FAMILY, PRIVATE, ROOM, TEAM, BATTLE, WARN };
};

/// A message that a player, the server or the client itself has written.
struct ChatContentData : engine::Record {
    int channelId = 0;
    /// What a tap on the message opens, such as "rpt|" and the key of a report; empty for most messages.
    std::string common_id;
    std::string msg;
    /// The id of the player who has written or spoken the message. 0 for the client's own messages on the
    /// channel WARN, and for messages that come directly from the voice service.
    int playerId = 0;
    std::string playerName;
    /// Not used.
    std::string specilId;
    /// The speaker's title, as the end of a picture's name: "3" for "chat/title-3". Empty for none.
    std::string tname;
    /// The receiver of a private message. But in a message that comes directly from the voice service, this
    /// is the speaker.
    std::string pname;
    // The voice message; empty if the message is only text.
    int talkMessageId = -1;
    std::string talkMessageType;
    std::string talkUrl;
    std::string talkPath;
    std::string talkExt;
    std::string talkText;
    /// The speaker's id in the voice service, also in text messages. 0 for messages that come directly from
    /// the voice service.
    int msg_id = 0;
    /// Not used.
    int talkTime = 0;
    RECORD(ChatContentData, (engine::Record),
           (channelId, common_id, msg, playerId, playerName, specilId, tname, pname, talkMessageId,
            talkMessageType, talkUrl, talkPath, talkExt, talkText, msg_id, talkTime))

    bool isVoice() const { return !talkUrl.empty() || talkMessageId >= 0; }
};

}  // namespace game
