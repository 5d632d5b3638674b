#include "localserver/player/CardPacks.h"

#include "engine/core/Chance.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "localserver/player/Kept.h"

namespace localserver {

using game::DataManager;

namespace {

constexpr int SUPREME = 6;

// Returns a random card of this quality. A card's `source` tells whether it is in packs. Cards of the highest
// quality are only drawn during an activity, and need no such source.
int anyCardOf(int quality, Draw among) {
    std::vector<int> pool;
    for (const auto& [id, card] : DataManager::cardMap)
        if (card->lv == quality && card->grade == 1 && isFound(*card) &&
            (among == Draw::Anything || (!card->isSkill && card->damage > 0)) &&
            (quality == SUPREME || std::ranges::count(card->source, "卡包") > 0))
            pool.push_back(id);
    return pool.at(std::uniform_int_distribution<std::size_t>(0, pool.size() - 1)(engine::chance()));
}

}  // namespace

bool isFound(const game::CardData& card) {
    constexpr int FIRST_CHANGED_FORM = 500;
    return card.hero_type < FIRST_CHANGED_FORM;
}

std::vector<int> drawCards(const Odds& odds, int count, int promised, Draw among) {
    std::discrete_distribution<int> dice(odds.begin(), odds.end());
    std::vector<int> cards;
    int best = 0;
    for (int i = 1; i <= count; ++i) {
        const int rolled = dice(engine::chance()) + 1;
        best = std::max(best, rolled);
        cards.push_back(anyCardOf(i == count && best < promised ? promised : rolled, among));
    }
    return cards;
}

void earnHeroPoints(Player& player, int packs) {
    addTo(player.own("packs"), "points", packs);
}

}  // namespace localserver
