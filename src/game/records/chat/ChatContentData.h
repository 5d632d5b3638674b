// One line of the chat.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// Where a line belongs.
struct ChatChannel {
    enum { WORLD, SYSTEM, FAMILY, PRIVATE, ROOM, TEAM, BATTLE, WARN };
};

struct ChatContentData : engine::Record {
    int channelId = 0;
    /// What the line links to; empty for most.
    std::string common_id;
    std::string msg;
    /// 0 for voice messages and for what the client says itself, which stands on the channel WARN.
    int playerId = 0;
    std::string playerName;
    std::string specilId;
    std::string tname;
    /// The receiver of a private line.
    std::string pname;
    // A voice message, if there is one.
    int talkMessageId = -1;
    std::string talkMessageType;
    std::string talkUrl;
    std::string talkPath;
    std::string talkExt;
    std::string talkText;
    int msg_id = 0;
    int talkTime = 0;
    RECORD(ChatContentData, (engine::Record),
           (channelId, common_id, msg, playerId, playerName, specilId, tname, pname, talkMessageId,
            talkMessageType, talkUrl, talkPath, talkExt, talkText, msg_id, talkTime))

    bool isVoice() const { return !talkUrl.empty() || talkMessageId >= 0; }
};

}  // namespace game
