// How a line of the chat is written: the tag and the colours of its channel, and who speaks to whom.
//
// What others wrote or call themselves is never taken for markup of ours.
#pragma once

#include "engine/display/Geometry.h"
#include "game/records/chat/ChatContentData.h"

namespace game::chat {

struct ChannelLook {
    /// The language key of the tag; empty for what the client says itself.
    const char* tag;
    engine::Colour tagColour;
    engine::Colour colour;
};
const ChannelLook& lookOf(int channel);

bool isOwnLine(const ChatContentData& line);
/// "[世界] " in its colour.
std::string tagText(const ChatContentData& line);
/// Who speaks, on private lines also to whom. Names that can be tapped are underlined.
std::string speakerText(const ChatContentData& line, bool isUnderlined = false);
/// In the channel's colour, but for the colours that the text itself brings.
std::string messageText(const ChatContentData& line);
/// Without any markup, no longer than so many characters.
std::string shortMessage(const ChatContentData& line, std::size_t length);

}  // namespace game::chat
