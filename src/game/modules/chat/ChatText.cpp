#include "game/modules/chat/ChatText.h"

#include "engine/text/Characters.h"
#include "engine/text/Markup.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"
#include "game/utils/HtmlTranslator.h"

namespace game::chat {

namespace {

constexpr Colour OWN_NAME = 0x00C0FF;
constexpr Colour OTHER_NAME = 0xFFF5AE;

// One entry for each channel, in the order of ChatChannel.
constexpr ChannelLook LOOKS[] = {
    {"chat-shijiec", 0xFFD200, 0xFFFFFF},   {"chat-xitongc", 0xFFD200, 0xFFFFFF},
    {"chat-juntuanc", 0x07B70E, 0x07B70E},  {"chat-siliaoc", 0xFF2FEE, 0xFF2FEE},
    {"chat-fangjianc", 0x43EBEB, 0x43EBEB}, {"chat-duiwuc", 0xFFD200, 0xFFD200},
    {"chat-zhandouc", 0xFFD200, 0xFFFFFF},  {"", 0xFF0000, 0xFF0000},
};
constexpr ChannelLook UNKNOWN{"", 0xFFFFFF, 0xFFFFFF};

// Returns the text with a colour. Markup in the text itself is not applied.
std::string quoted(const std::string& words, Colour colour, bool isUnderlined) {
    const std::string shown = escaped(words);
    return coloured(colour, isUnderlined ? HtmlTranslator::toUnderline(shown) : shown);
}

std::vector<TextPiece> piecesOf(const ChatContentData& line) {
    std::vector<TextPiece> pieces = readMarkup(line.msg, *format({.colour = lookOf(line.channelId).colour}));
    // A message from a player has only one line. Otherwise a long message could push all others off the
    // screen.
    if (line.channelId != ChatChannel::SYSTEM && line.channelId != ChatChannel::WARN)
        for (TextPiece& piece : pieces)
            piece.text = inOneLine(piece.text);
    return pieces;
}

}  // namespace

const ChannelLook& lookOf(int channel) {
    return channel >= 0 && channel < std::ssize(LOOKS) ? LOOKS[channel] : UNKNOWN;
}

bool isOwnLine(const ChatContentData& line) {
    const UserData& player = *DataManager::userData;
    return line.playerId == player.id || line.playerName == player.playerName;
}

std::string tagText(const ChatContentData& line) {
    const ChannelLook& look = lookOf(line.channelId);
    return *look.tag ? coloured(look.tagColour, text(look.tag)) : "";
}

std::string speakerText(const ChatContentData& line, bool isUnderlined) {
    const bool isOwn = isOwnLine(line);
    if (line.channelId != ChatChannel::PRIVATE)
        return quoted(line.playerName, isOwn ? OWN_NAME : OTHER_NAME, isUnderlined);
    if (isOwn)
        return text("chat-nidui") + quoted(line.pname, OTHER_NAME, isUnderlined) + text("chat-shuo");
    return quoted(line.playerName, OTHER_NAME, isUnderlined) + text("chat-duinishuo");
}

// Builds new markup from the pieces of the message. Colours and underlined words remain, but sizes and links
// from other players do not.
std::string messageText(const ChatContentData& line) {
    std::string written;
    for (const TextPiece& piece : piecesOf(line))
        written += quoted(piece.text, piece.colour, piece.underline);
    return written;
}

std::string shortMessage(const ChatContentData& line, std::size_t length) {
    std::string plain;
    for (const TextPiece& piece : piecesOf(line))
        plain += piece.text;
    return characterCount(plain) > length ? firstCharacters(plain, length) + "..." : plain;
}

}  // namespace game::chat
