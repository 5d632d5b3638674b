#include "localserver/people/Names.h"

#include <unicode/normalizer2.h>
#include <unicode/uchar.h>
#include <unicode/uspoof.h>

#include <algorithm>

#include "engine/text/Characters.h"

namespace localserver {

namespace {

/// Returns the characters for which `isWanted` is true, in lower case and without accents.
icu::UnicodeString charactersOf(const std::string& name, UBool (*isWanted)(UChar32)) {
    UErrorCode fault = U_ZERO_ERROR;
    const auto folded = icu::Normalizer2::getNFKCCasefoldInstance(fault)->normalize(
        icu::UnicodeString::fromUTF8(name), fault);
    const auto apart = icu::Normalizer2::getNFKDInstance(fault)->normalize(folded, fault);
    icu::UnicodeString wanted;
    for (int i = 0; i < apart.length(); i = apart.moveIndex32(i, 1))
        if (const UChar32 c = apart.char32At(i); isWanted(c))
            wanted.append(c);
    return wanted;
}

/// Returns the same text for characters that look alike.
std::string skeletonOf(const icu::UnicodeString& characters) {
    static USpoofChecker* const checker = [] {
        UErrorCode fault = U_ZERO_ERROR;
        return uspoof_open(&fault);
    }();
    UErrorCode fault = U_ZERO_ERROR;
    icu::UnicodeString skeleton;
    uspoof_getSkeletonUnicodeString(checker, 0, characters, skeleton, &fault);
    std::string look;
    skeleton.toUTF8String(look);
    return look;
}

bool isLatin(char letter) {
    return std::isalpha(static_cast<unsigned char>(letter));
}

// A Chinese word can stand anywhere in a name. A Latin word must not follow another Latin letter: "sigma"
// does not contain "gm".
bool hasWord(const std::string& look, const std::string& word) {
    for (std::size_t at = look.find(word); at != std::string::npos; at = look.find(word, at + 1))
        if (at == 0 || !isLatin(word.front()) || !isLatin(look[at - 1]))
            return true;
    return false;
}

}  // namespace

bool isUsableName(const std::string& name, std::size_t longest) {
    return engine::isPlainText(name, longest) && name.find_first_of(":|<>") == std::string::npos;
}

bool isReserved(const std::string& name) {
    constexpr const char* WORDS[] = {"客服", "管理员", "管理員", "系统", "系統", "GM"};
    // Leave out digits: a 1 looks like a letter, so "1gm" would be allowed like "sigma".
    const std::string look = skeletonOf(charactersOf(name, u_isalpha));
    return name.find("GM") != std::string::npos ||
           std::ranges::any_of(WORDS, [&](const char* word) { return hasWord(look, lookOf(word)); });
}

std::string lookOf(const std::string& name) {
    const std::string look = skeletonOf(charactersOf(name, u_isalnum));
    // The name consists of symbols only.
    return look.empty() ? name : look;
}

}  // namespace localserver
