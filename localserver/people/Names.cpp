#include "localserver/people/Names.h"

#include <unicode/normalizer2.h>
#include <unicode/uchar.h>
#include <unicode/uspoof.h>

#include <algorithm>

#include "engine/text/Characters.h"

namespace localserver {

namespace {

icu::UnicodeString lettersOf(const std::string& name) {
    UErrorCode fault = U_ZERO_ERROR;
    const auto folded = icu::Normalizer2::getNFKCCasefoldInstance(fault)->normalize(
        icu::UnicodeString::fromUTF8(name), fault);
    const auto apart = icu::Normalizer2::getNFKDInstance(fault)->normalize(folded, fault);
    icu::UnicodeString letters;
    for (int i = 0; i < apart.length(); i = apart.moveIndex32(i, 1))
        if (const UChar32 c = apart.char32At(i); u_isalnum(c))
            letters.append(c);
    return letters;
}

// In "sigma" it is no word.
bool hasWord(const std::string& look, const std::string& word) {
    for (std::size_t at = look.find(word); at != std::string::npos; at = look.find(word, at + 1))
        if (at == 0 || !std::isalpha(static_cast<unsigned char>(look[at - 1])))
            return true;
    return false;
}

}  // namespace

bool isUsableName(const std::string& name, std::size_t longest) {
    return engine::isPlainText(name, longest) && name.find_first_of(":|<>") == std::string::npos;
}

bool isReserved(const std::string& name) {
    constexpr const char* WORDS[] = {"客服", "管理员", "管理員", "系统", "系統", "GM"};
    const std::string look = lookOf(name);
    return name.find("GM") != std::string::npos ||
           std::ranges::any_of(WORDS, [&](const char* word) { return hasWord(look, lookOf(word)); });
}

std::string lookOf(const std::string& name) {
    static USpoofChecker* const checker = [] {
        UErrorCode fault = U_ZERO_ERROR;
        return uspoof_open(&fault);
    }();
    UErrorCode fault = U_ZERO_ERROR;
    icu::UnicodeString skeleton;
    uspoof_getSkeletonUnicodeString(checker, 0, lettersOf(name), skeleton, &fault);
    std::string look;
    skeleton.toUTF8String(look);
    // A name of signs alone.
    return look.empty() ? name : look;
}

}  // namespace localserver
