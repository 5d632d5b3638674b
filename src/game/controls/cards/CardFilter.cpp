#include "game/controls/cards/CardFilter.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/records/alchemy/DecomposeRules.h"
#include "game/records/alchemy/MagicCardData.h"
#include "game/records/common/SettingData.h"

namespace game {

namespace {

constexpr const char* MATERIAL_CAREER = "9";

// The fields by which cards can be sorted. Each field has two criteria, with their own texts: "setting_1"
// sorts by the rounds that a card waits, the highest number first, and "setting_2" the lowest first.
constexpr int CardData::*SORT_FIELDS[] = {&CardData::round, &CardData::lv, &CardData::grade};
constexpr int CRITERION_COUNT = 6;

void sortBy(std::vector<Ref<CardItemData>>& cards, int criterion) {
    if (criterion < 1 || criterion > CRITERION_COUNT)
        return;
    const auto field = SORT_FIELDS[(criterion - 1) / 2];
    const bool isDescending = criterion % 2 == 1;
    std::stable_sort(cards.begin(), cards.end(), [&](const auto& a, const auto& b) {
        return isDescending ? (*a).*field > (*b).*field : (*a).*field < (*b).*field;
    });
}

// Returns the number of the criterion with this text, or 0. The second and the third list of the sort window
// leave out earlier choices. So only the text identifies a criterion there, not its position.
int criterionNamed(const std::string& criterionText) {
    for (int key = 1; key <= CRITERION_COUNT; ++key)
        if (text("setting_" + std::to_string(key)) == criterionText)
            return key;
    return 0;
}

// Returns whether the card's type is `first` or one of the next three numbers. These four types stand for the
// qualities 2, 3, 4, and 5 or higher.
bool isHeroTypeFrom(const CardData& card, int first) {
    return card.hero_type >= first && card.hero_type < first + 4;
}

bool isHeroTypeOfKind(const CardData& card, CardFilter::Kind kind) {
    switch (kind) {
        case CardFilter::Kind::Hero:
            return isHeroTypeFrom(card, 102);
        case CardFilter::Kind::Elite:
            return isHeroTypeFrom(card, 2);
        case CardFilter::Kind::Awakened:
            return (isHeroTypeFrom(card, 502) || isHeroTypeFrom(card, 1002)) && !isDemon(card);
        default:
            return true;
    }
}

}  // namespace

bool CardFilter::accepts(const CardData& card) const {
    const bool isMaterial = card.career == MATERIAL_CAREER;
    const bool isOfKind = kind == Kind::Material     ? isMaterial
                          : kind == Kind::Experience ? card.id >= FIRST_EXPERIENCE_CARD
                                                     : card.id < FIRST_EXPERIENCE_CARD && !isMaterial;
    const bool isOfCareer = (career == 0 && !card.isSkill) || (career == ALL_SPELLS && card.isSkill) ||
                            Value(card.career).toInt() == career || (includesSpells && card.isSkill);
    return isOfKind && isHeroTypeOfKind(card, kind) && isOfCareer && (quality == 0 || quality == card.lv);
}

// A demon has the same name in all grades, so compare the names.
bool isDemon(const CardData& card) {
    return std::ranges::any_of(DataManager::magicCardMap, [&](const auto& recipe) {
        return DataManager::getCardByID(recipe.second->become)->name == card.name;
    });
}

void sortCards(std::vector<Ref<CardItemData>>& cards) {
    const SettingData& settings = *DataManager::settingData;
    if (settings.sortCard1 == 0)
        return;
    // Sort by the least important criterion first. Every later sort keeps this order among equal cards.
    if (settings.sortCard2 != 0) {
        if (settings.sortCard3 != 0)
            sortBy(cards, criterionNamed(settings.sortCardStr3));
        sortBy(cards, criterionNamed(settings.sortCardStr2));
    }
    sortBy(cards, settings.sortCard1);
}

}  // namespace game
