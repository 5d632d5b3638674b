// Writes chat messages as markup, with the name and the colours of their channel and with their speaker.
//
// Markup in players' names is not applied. Markup in messages can only change colours and underline words.
#pragma once

#include "engine/display/Geometry.h"
#include "game/records/chat/ChatContentData.h"

namespace game::chat {

struct ChannelStyle {
    /// The language key of the channel's name. It is empty for messages from the client itself.
    const char* tagKey;
    engine::Colour tagColour;
    engine::Colour colour;
};
const ChannelStyle& channelStyle(int channel);

bool isOwnLine(const ChatContentData& line);
/// Returns the name of the channel in its colour, such as "[世界] ", or "" if the channel has no name.
std::string tagText(const ChatContentData& line);
/// Returns the speaker, and for private messages also the receiver. `isUnderlined` underlines the name.
std::string speakerText(const ChatContentData& line, bool isUnderlined = false);
/// Returns the message in the colour of its channel. Parts with their own colour keep it.
std::string messageText(const ChatContentData& line);
/// Returns the message without markup. If it is longer than `length` characters, it is cut and ends with
/// "...".
std::string shortMessage(const ChatContentData& line, std::size_t length);

}  // namespace game::chat
