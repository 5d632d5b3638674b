/*
 * Draws random cards in two steps: randomCards() picks a quality by the odds, then randomCardOf()
 * picks among the matching cards with equal chances. ensureHeroOrElite() can afterwards replace
 * cards in the finished list, whose order therefore has to stay pack by pack.
 */
#include "localserver/player/CardPacks.h"

#include <span>

#include "engine/core/RandomGenerator.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "localserver/player/Qualities.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::DataManager;

namespace {

constexpr int SUPREME_QUALITY = 6;

// Returns a random card of this quality. Below the highest quality, only cards with the source "卡包" are
// possible.
int randomCardOf(int quality, CardPool pool) {
    std::vector<int> cardIds;
    for (const auto& [id, card] : DataManager::cardMap)
        if (card->lv == quality && card->grade == 1 && isOriginalForm(*card) &&
            (pool == CardPool::AllCards || (!card->isSkill && card->damage > 0)) &&
            (quality == SUPREME_QUALITY || std::ranges::count(card->source, "卡包") > 0))
            cardIds.push_back(id);
    // If no card matches, size() - 1 wraps around to the largest number, and at() throws
    // std::out_of_range.
    return cardIds.at(
        std::uniform_int_distribution<std::size_t>(0, cardIds.size() - 1)(engine::randomGenerator()));
}

}  // namespace

bool isOriginalForm(const game::CardData& card) {
    constexpr int FIRST_CHANGED_HERO_TYPE = 500;
    return card.hero_type < FIRST_CHANGED_HERO_TYPE;
}

std::vector<int> randomCards(const Odds& odds, int count, int guaranteedQuality, CardPool pool) {
    std::discrete_distribution<int> qualities(odds.begin(), odds.end());
    std::vector<int> cards;
    int bestQuality = 0;
    for (int i = 1; i <= count; ++i) {
        const int quality = qualities(engine::randomGenerator()) + 1;
        bestQuality = std::max(bestQuality, quality);
        // The last card's own draw counts too. With a guarantee of 5, a best draw of 4 turns the
        // last card into a 5, but a 5 anywhere leaves it as drawn.
        cards.push_back(
            randomCardOf(i == count && bestQuality < guaranteedQuality ? guaranteedQuality : quality, pool));
    }
    return cards;
}

void ensureHeroOrElite(std::vector<int>& cards, std::size_t cardsPerPack) {
    // Soldiers, walls and spells have the type 1.
    const auto isHeroOrElite = [](int id) { return DataManager::getCardByID(id)->hero_type > 1; };
    // `cardsPerPack` must be above 0 and divide the number of cards, because subspan() needs a
    // full pack.
    for (std::size_t first = 0; first < cards.size(); first += cardsPerPack) {
        const std::span pack = std::span(cards).subspan(first, cardsPerPack);
        if (std::ranges::none_of(pack, isHeroOrElite))
            pack.back() = randomCardOf(std::max(BLUE_QUALITY, DataManager::getCardByID(pack.back())->lv),
                                       CardPool::AttackingUnits);
    }
}

void addSlotMachinePoints(Player& player, int packCount) {
    addToField(player.own("packs"), "points", packCount);
}

}  // namespace localserver
