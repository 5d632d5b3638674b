#include "game/controls/Currency.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

constexpr Currency CURRENCIES[] = {
    {{"MAG3"}, "mag3", "2222227", &RewardAmounts::mag3},
    {{"MAG2"}, "mag2", "2222226", &RewardAmounts::mag2},
    {{"MAG1"}, "mag1", "2222225", &RewardAmounts::mag1},
    {{"M", "H"}, "huizhang", "2222223", &RewardAmounts::huizhang, "star-icon", "m", "medal"},
    {{"B"}, "blueDiamond", "2222222", &RewardAmounts::blueDiamond, "blue-diamond", "b", "gold_ticket"},
    {{"G"}, "redDiamond", "1111077", &RewardAmounts::redDiamond, "red-diamond", "g", "gold"},
    {{}, "jingli", "3333333", &RewardAmounts::jingli, "food-icon", "order", "order"},
    {{}, "jingji", "1111162", &RewardAmounts::jingji},
    {{}, "rongyu", "2222228", &RewardAmounts::rongyu, "rong-icon", "honour", "sum_score"},
    {{}, "sexp", "1111086", &RewardAmounts::sexp},
    {{"E"}, "exp", "1111080", &RewardAmounts::exp, "exp-icon", "exp", "exp"},
    {{"S"}, "silver", "1111074", &RewardAmounts::silver, "silver-icon", "s", "silver"},
    {{"STAR"}, "jixing", "2222224", &RewardAmounts::jixing, "map/big-star", "star", "star_num"},
    {{"J"}, "cardExp", "1111997", &RewardAmounts::cardExp},
    {{"BE"}, "", "1111089", nullptr},
};

}  // namespace

std::span<const Currency> currencies() {
    return CURRENCIES;
}

const Currency* currencyOf(std::string_view name) {
    const auto matches = [&](const Currency& currency) {
        return currency.rewardCodes[0] == name || currency.rewardCodes[1] == name || currency.name == name ||
               currency.iconKey == name || currency.userDataField == name;
    };
    const auto found = name.empty() ? std::end(CURRENCIES) : std::ranges::find_if(CURRENCIES, matches);
    return found == std::end(CURRENCIES) ? nullptr : found;
}

std::string currencyPicture(std::string_view name) {
    const Currency* currency = currencyOf(name);
    return currency ? currency->picture : "";
}

int amountOwned(std::string_view name) {
    const Currency* currency = currencyOf(name);
    return currency && !currency->userDataField.empty()
               ? DataManager::userData->get(currency->userDataField).toInt()
               : 0;
}

}  // namespace game
