/*
 * Builds chat messages by filling a ChatContentData and returning its object form; simulated
 * speakers take the same path with their own id and name.
 */
#include "localserver/people/ChatMessages.h"

#include "game/records/chat/ChatContentData.h"

namespace localserver {

engine::Value makeChatMessage(int channel, int speakerId, const std::string& speakerName,
                              const std::string& text) {
    const auto content = engine::make<game::ChatContentData>();
    content->channelId = channel;
    // All messages of one speaker carry the same msg_id.
    content->playerId = content->msg_id = speakerId;
    content->playerName = speakerName;
    content->msg = text;
    return content->toObject();
}

engine::Value makeChatMessage(int channel, const SimulatedPlayer& speaker, const std::string& text) {
    return makeChatMessage(channel, speaker.id, speaker.name, text);
}

}  // namespace localserver
