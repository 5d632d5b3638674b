/*
 * Keeps one table with a row per currency and answers lookups by any of its names. currencyOf()
 * does the search, and currencyPicture() and amountOwned() build on it, so a new row serves all
 * three. The table lives as long as the program, so returned pointers and spans stay valid.
 */
#include "game/controls/Currency.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

using Amounts = RewardAmounts;

// Names must stay unique across rows, because the first match wins and case counts: "s" and "S"
// both belong to silver, but "star" is another row. Columns left out at the end are empty.
constexpr Currency CURRENCIES[] = {
    {{"MAG3"}, "mag3", Item::PURPLE_CHIPS, &Amounts::mag3},
    {{"MAG2"}, "mag2", Item::BLUE_CHIPS, &Amounts::mag2},
    {{"MAG1"}, "mag1", Item::GREEN_CHIPS, &Amounts::mag1},
    {{"M", "H"}, "huizhang", Item::MEDALS, &Amounts::huizhang, "star-icon", "m", "medal"},
    {{"B"}, "blueDiamond", Item::BLUE_DIAMONDS, &Amounts::blueDiamond, "blue-diamond", "b", "gold_ticket"},
    {{"G"}, "redDiamond", Item::GOLD, &Amounts::redDiamond, "red-diamond", "g", "gold"},
    {{}, "jingli", Item::STAMINA_REWARD, &Amounts::jingli, "food-icon", "order", "order"},
    {{}, "jingji", Item::MERIT_REWARD, &Amounts::jingji},
    {{}, "rongyu", Item::GLORY, &Amounts::rongyu, "rong-icon", "honour", "sum_score"},
    {{}, "sexp", Item::SKILL_EXPERIENCE, &Amounts::sexp},
    {{"E"}, "exp", Item::EXPERIENCE, &Amounts::exp, "exp-icon", "exp", "exp"},
    {{"S"}, "silver", Item::SILVER, &Amounts::silver, "silver-icon", "s", "silver"},
    {{"STAR"}, "jixing", Item::STARS, &Amounts::jixing, "map/big-star", "star", "star_num"},
    {{"J"}, "cardExp", Item::CARD_EXPERIENCE, &Amounts::cardExp},
    {{"BE"}, "", Item::EXPERIENCE_PACK, nullptr},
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
    // An empty name is turned away first. It would otherwise match the unused second code of the
    // first row.
    const auto found = name.empty() ? std::end(CURRENCIES) : std::ranges::find_if(CURRENCIES, matches);
    return found == std::end(CURRENCIES) ? nullptr : found;
}

std::string currencyPicture(std::string_view name) {
    const Currency* currency = currencyOf(name);
    return currency ? std::to_string(currency->item) : "";
}

int amountOwned(std::string_view name) {
    const Currency* currency = currencyOf(name);
    // A row without a field, such as "MAG3", gives 0 just like an unknown name, while "G" reads
    // the field "gold".
    return currency && !currency->userDataField.empty()
               ? DataManager::userData->get(currency->userDataField).toInt()
               : 0;
}

}  // namespace game
