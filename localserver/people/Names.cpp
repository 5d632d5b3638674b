#include "localserver/people/Names.h"

#include <unicode/normalizer2.h>
#include <unicode/uchar.h>
#include <unicode/uspoof.h>

#include <algorithm>
#include <cctype>

#include "engine/text/Characters.h"

namespace localserver {

namespace {

/// Returns the characters for which `isWanted` is true, in lower case and without accents.
icu::UnicodeString simplifiedCharacters(const std::string& name, UBool (*isWanted)(UChar32)) {
    UErrorCode error = U_ZERO_ERROR;
    const auto lowerCase = icu::Normalizer2::getNFKCCasefoldInstance(error)->normalize(
        icu::UnicodeString::fromUTF8(name), error);
    const auto withSeparateAccents = icu::Normalizer2::getNFKDInstance(error)->normalize(lowerCase, error);
    icu::UnicodeString wanted;
    for (int i = 0; i < withSeparateAccents.length(); i = withSeparateAccents.moveIndex32(i, 1))
        if (const UChar32 c = withSeparateAccents.char32At(i); isWanted(c))
            wanted.append(c);
    return wanted;
}

/// Returns the same text for characters that look alike.
std::string lookAlikeText(const icu::UnicodeString& characters) {
    static USpoofChecker* const checker = [] {
        UErrorCode error = U_ZERO_ERROR;
        return uspoof_open(&error);
    }();
    UErrorCode error = U_ZERO_ERROR;
    icu::UnicodeString skeleton;
    uspoof_getSkeletonUnicodeString(checker, 0, characters, skeleton, &error);
    std::string text;
    skeleton.toUTF8String(text);
    return text;
}

bool isLatin(char letter) {
    return std::isalpha(static_cast<unsigned char>(letter));
}

// A Chinese word can stand anywhere in a name. A Latin word must not follow another Latin letter: "sigma"
// does not contain "gm".
bool hasWord(const std::string& text, const std::string& word) {
    for (std::size_t position = text.find(word); position != std::string::npos;
         position = text.find(word, position + 1))
        if (position == 0 || !isLatin(word.front()) || !isLatin(text[position - 1]))
            return true;
    return false;
}

}  // namespace

bool isUsableName(const std::string& name, std::size_t maxLength) {
    return engine::isPlainText(name, maxLength) && name.find_first_of(":|<>") == std::string::npos;
}

bool isReservedName(const std::string& name) {
    constexpr const char* WORDS[] = {"客服", "管理员", "管理員", "系统", "系統", "GM"};
    // Leave out digits: a 1 looks like a letter, so "1gm" would be allowed like "sigma".
    const std::string key = lookAlikeText(simplifiedCharacters(name, u_isalpha));
    return name.find("GM") != std::string::npos ||
           std::ranges::any_of(WORDS, [&](const char* word) { return hasWord(key, lookAlikeKey(word)); });
}

std::string lookAlikeKey(const std::string& name) {
    const std::string key = lookAlikeText(simplifiedCharacters(name, u_isalnum));
    // If the key is empty, the name consists of symbols only. Then compare the name itself.
    return key.empty() ? name : key;
}

}  // namespace localserver
