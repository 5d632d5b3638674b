#include "game/modules/chat/ChatText.h"

#include "engine/text/Characters.h"
#include "engine/text/Markup.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"
#include "game/utils/HtmlTranslator.h"

namespace game::chat {

namespace {

constexpr Colour MY_NAME_COLOUR = 0x00C0FF;
constexpr Colour OTHER_NAME_COLOUR = 0xFFF5AE;

// One entry for each channel, in the order of ChatChannel.
constexpr ChannelStyle CHANNEL_STYLES[] = {
    {"chat-shijiec", 0xFFD200, 0xFFFFFF},   {"chat-xitongc", 0xFFD200, 0xFFFFFF},
    {"chat-juntuanc", 0x07B70E, 0x07B70E},  {"chat-siliaoc", 0xFF2FEE, 0xFF2FEE},
    {"chat-fangjianc", 0x43EBEB, 0x43EBEB}, {"chat-duiwuc", 0xFFD200, 0xFFD200},
    {"chat-zhandouc", 0xFFD200, 0xFFFFFF},  {"", 0xFF0000, 0xFF0000},
};
constexpr ChannelStyle UNKNOWN_STYLE{"", 0xFFFFFF, 0xFFFFFF};

// Returns the text with a colour. Markup in the text itself is not applied.
std::string colouredText(const std::string& words, Colour colour, bool isUnderlined) {
    const std::string plainText = escaped(words);
    return coloured(colour, isUnderlined ? HtmlTranslator::toUnderline(plainText) : plainText);
}

std::vector<TextPiece> piecesOf(const ChatContentData& line) {
    std::vector<TextPiece> pieces =
        readMarkup(line.msg, *format({.colour = channelStyle(line.channelId).colour}));
    // Remove the line breaks from players' messages. Otherwise a message with many line breaks could push all
    // others off the screen.
    if (line.channelId != ChatChannel::SYSTEM && line.channelId != ChatChannel::WARN)
        for (TextPiece& piece : pieces)
            piece.text = inOneLine(piece.text);
    return pieces;
}

}  // namespace

const ChannelStyle& channelStyle(int channel) {
    return channel >= 0 && channel < std::ssize(CHANNEL_STYLES) ? CHANNEL_STYLES[channel] : UNKNOWN_STYLE;
}

bool isOwnLine(const ChatContentData& line) {
    const UserData& player = *DataManager::userData;
    return line.playerId == player.id || line.playerName == player.playerName;
}

std::string tagText(const ChatContentData& line) {
    const ChannelStyle& style = channelStyle(line.channelId);
    return *style.tagKey ? coloured(style.tagColour, text(style.tagKey)) : "";
}

std::string speakerText(const ChatContentData& line, bool isUnderlined) {
    const bool isMine = isOwnLine(line);
    if (line.channelId != ChatChannel::PRIVATE)
        return colouredText(line.playerName, isMine ? MY_NAME_COLOUR : OTHER_NAME_COLOUR, isUnderlined);
    if (isMine)
        return text("chat-nidui") + colouredText(line.pname, OTHER_NAME_COLOUR, isUnderlined) +
               text("chat-shuo");
    return colouredText(line.playerName, OTHER_NAME_COLOUR, isUnderlined) + text("chat-duinishuo");
}

// Builds new markup from the pieces of the message. Colours and underlined words remain, but sizes and links
// from other players do not.
std::string messageText(const ChatContentData& line) {
    std::string markup;
    for (const TextPiece& piece : piecesOf(line))
        markup += colouredText(piece.text, piece.colour, piece.underline);
    return markup;
}

std::string shortMessage(const ChatContentData& line, std::size_t length) {
    std::string plain;
    for (const TextPiece& piece : piecesOf(line))
        plain += piece.text;
    return characterCount(plain) > length ? firstCharacters(plain, length) + "..." : plain;
}

}  // namespace game::chat
