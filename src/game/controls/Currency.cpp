#include "game/controls/Currency.h"

#include <algorithm>

namespace game {

namespace {

constexpr Currency CURRENCIES[] = {
    {{"MAG3"}, "mag3", "2222227", &RewardAmounts::mag3},
    {{"MAG2"}, "mag2", "2222226", &RewardAmounts::mag2},
    {{"MAG1"}, "mag1", "2222225", &RewardAmounts::mag1},
    {{"M", "H"}, "huizhang", "2222223", &RewardAmounts::huizhang},
    {{"B"}, "blueDiamond", "2222222", &RewardAmounts::blueDiamond},
    {{"G"}, "redDiamond", "1111077", &RewardAmounts::redDiamond},
    {{}, "jingli", "3333333", &RewardAmounts::jingli},
    {{}, "jingji", "1111162", &RewardAmounts::jingji},
    {{}, "rongyu", "2222228", &RewardAmounts::rongyu},
    {{}, "sexp", "1111086", &RewardAmounts::sexp},
    {{"E"}, "exp", "1111080", &RewardAmounts::exp},
    {{"S"}, "silver", "1111074", &RewardAmounts::silver},
    {{"STAR"}, "jixing", "2222224", &RewardAmounts::jixing},
    {{"J"}, "cardExp", "1111997", &RewardAmounts::cardExp},
    {{"BE"}, "", "1111089", nullptr},
};

}  // namespace

std::span<const Currency> currencies() {
    return CURRENCIES;
}

const Currency* currencyOf(std::string_view name) {
    const auto isMeant = [&](const Currency& currency) {
        return currency.codes[0] == name || currency.codes[1] == name || currency.name == name;
    };
    const auto found = name.empty() ? std::end(CURRENCIES) : std::ranges::find_if(CURRENCIES, isMeant);
    return found == std::end(CURRENCIES) ? nullptr : found;
}

std::string currencyPicture(std::string_view name) {
    const Currency* currency = currencyOf(name);
    return currency ? currency->picture : "";
}

}  // namespace game
