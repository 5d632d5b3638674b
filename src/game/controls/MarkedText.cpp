/*
 * Reads marked-up text in two layers. splitAtMarks() first separates texts from picture keys; the
 * other functions then walk through a text token by token, so that tags count as invisible and
 * entities as one character. firstToken() is the common step: each caller removes the token it
 * returns and asks again until the text is used up.
 */
#include "game/controls/MarkedText.h"

#include "engine/text/Characters.h"
#include "game/utils/Basics.h"

namespace game {

namespace {

constexpr std::string_view MARK = "#!";

/// The smallest unit of a text that must not be cut: a tag, an entity or a character.
struct Token {
    // A view into the caller's text, valid only as long as that text.
    std::string_view text;
    bool isTag;
};

// The text must not be empty. A "<" without a later ">" counts as an ordinary character, and so
// does an "&" whose ";" is missing or 10 or more bytes away. "&amp;" has its ";" at index 4 and is
// one token.
Token firstToken(std::string_view text) {
    const char ending = text.front() == '<' ? '>' : text.front() == '&' ? ';' : 0;
    const std::size_t end = ending ? text.find(ending) : text.npos;
    const bool isTag = ending == '>' && end != text.npos;
    if (isTag || (end != text.npos && end < 10))
        return {text.substr(0, end + 1), isTag};
    return {text.substr(0, nextCharacter(text, 0)), false};
}

}  // namespace

std::deque<std::string> splitAtMarks(std::string_view text) {
    std::string markedText;
    for (const char c : withLineBreaks(text))
        markedText += c == '\n' || c == '\r' ? "#!br#" : std::string(1, c);
    std::deque<std::string> pieces;
    std::size_t start = 0;
    while (true) {
        // "a#!g#b" gives "a", "g", "b", and "#!g#" alone gives "", "g", "". A mark that is never
        // closed stays in the last text as it stands.
        const std::size_t mark = markedText.find(MARK, start);
        const std::size_t end = mark == markedText.npos ? mark : markedText.find('#', mark + MARK.size());
        pieces.push_back(markedText.substr(start, end == markedText.npos ? end : mark - start));
        if (end == markedText.npos)
            return pieces;
        pieces.push_back(markedText.substr(mark + MARK.size(), end - mark - MARK.size()));
        start = end + 1;
    }
}

std::string visibleText(std::string_view text) {
    std::string visible;
    const std::deque<std::string> pieces = splitAtMarks(text);
    // Even indexes hold texts and odd ones hold keys, so steps of two leave out the keys.
    for (std::size_t i = 0; i < pieces.size(); i += 2)
        for (std::string_view rest = pieces[i]; !rest.empty();) {
            const Token token = firstToken(rest);
            if (!token.isTag)
                visible += token.text;
            rest.remove_prefix(token.text.size());
        }
    return visible;
}

int visibleCharacterCount(std::string_view text) {
    int count = 0;
    while (!text.empty()) {
        const Token token = firstToken(text);
        count += !token.isTag;
        text.remove_prefix(token.text.size());
    }
    return count;
}

std::string_view visibleBeginning(std::string_view text, int count) {
    std::size_t end = 0;
    // For "<b>Hi</b> you" and a count of 2, the count reaches 0 after "i". The loop then still
    // takes "</b>" and stops at the blank, giving "<b>Hi</b>".
    while (end < text.size() && (count > 0 || text.substr(end).starts_with("</"))) {
        const Token token = firstToken(text.substr(end));
        end += token.text.size();
        count -= !token.isTag;
    }
    return text.substr(0, end);
}

void updateOpenTags(std::vector<std::string>& openTags, std::string_view text) {
    while (!text.empty()) {
        const Token token = firstToken(text);
        text.remove_prefix(token.text.size());
        if (!token.isTag)
            continue;
        // A closing tag removes the newest open tag without comparing names, and does nothing if
        // none is open. With "<b>" open, "x</b><i>y" leaves only "<i>".
        if (!token.text.starts_with("</"))
            openTags.emplace_back(token.text);
        else if (!openTags.empty())
            openTags.pop_back();
    }
}

}  // namespace game
