// Divination: each divination costs silver and brings a reward. Then the player either rises to the next
// star, where divinations cost more and bring better rewards, or falls back to the first one.
#include "engine/core/RandomGenerator.h"
#include "game/controls/Adventures.h"
#include "game/net/cmd/AstrologyCmd.h"
#include "game/records/astrology/AstrologyItemData.h"
#include "game/records/card/FirstSpell.h"
#include "game/records/common/CareerData.h"
#include "localserver/ObjectHandlers.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Goods.h"

namespace localserver {

using game::AstrologyCmd;
using game::CHIP_KINDS;
using game::STAR_LEVELS;

namespace {

constexpr int TOP_STAR = STAR_LEVELS.size();
// The number of rewards that can wait until the player collects them.
constexpr std::size_t MAX_UNCOLLECTED_REWARDS = 56;
/// The second divination brings the first spell of the player's career, because the guide tells new players
/// that divinations bring spells.
constexpr int GUIDE_DIVINATION = 2;

struct Star {
    int price;
    /// The probability that the player rises to the next star after a divination. Otherwise he falls back to
    /// the first star.
    double riseChance;
    /// The soldier that a divination can bring. If the player has a career, half of the cards are spells of
    /// this career instead.
    int soldier;
    /// The probabilities of silver, a card, and the three kinds of chips, in percent.
    std::array<double, 5> weights;
};
constexpr Star STARS[TOP_STAR] = {{500, 0.6, Card::SHU_SPEARMAN, {40, 15, 45, 0, 0}},
                                  {1200, 0.5, Card::WOODEN_OX, {35, 15, 40, 10, 0}},
                                  {2500, 0.4, Card::WHITE_PLUME_GUARD, {30, 15, 25, 30, 0}},
                                  {5000, 0.3, Card::HARPIST, {25, 15, 10, 45, 5}},
                                  {9000, 0, Card::MA_CHAO, {20, 15, 0, 50, 15}}};

// An article of the chip shop. `chip` is the kind of chips that pays for it. `discount` is only shown: the
// price is already reduced.
struct ChipArticle : CardOrItem {
    int price;
    const char* chip;
    double discount;
};
constexpr ChipArticle CHIP_ARTICLES[] = {
    {Card::BASIC_WAR_BOOK, 2, "piece1", 1},   {Card::MEDIUM_WAR_BOOK, 8, "piece1", 0.8},
    {Item::RATION, 5, "piece1", 1},           {Item::COIN_PURSE, 3, "piece1", 1},
    {Card::COPPER_TOKEN, 20, "piece1", 1},    {Card::FLYING_SOLDIER, 30, "piece1", 0.9},
    {Item::MEDIUM_BOX, 6, "piece2", 1},       {Card::ADVANCED_WAR_BOOK, 10, "piece2", 1},
    {Card::SILVER_TOKEN, 15, "piece2", 0.85}, {Card::HARPIST, 40, "piece2", 1},
    {Card::MA_CHAO, 120, "piece2", 0.7},      {Card::ART_OF_WAR, 3, "piece3", 1},
    {Card::RAGING_SEA, 40, "piece3", 1},      {Card::RESURRECTION, 40, "piece3", 1},
    {Card::EMPTY_CITY, 40, "piece3", 1}};

int priceOfTopStar(int star) {
    return 40 * (TOP_STAR - star);
}

class PlayerDivination {
public:
    explicit PlayerDivination(Player& player)
        : player(player),
          savedData(player.own("divination")),
          uncollectedRewards(listIn(savedData, "held")) {}

    Value divinationReply() {
        Value stars = Value::array();
        for (int level = 1; level <= TOP_STAR; ++level)
            stars.append({{"need", STARS[level - 1].price}, {"gold", priceOfTopStar(level)}});
        return successReply({{"pieceInfoVO", chips()},
                             {"baseVO", stars},
                             {"cur_star", star()},
                             {"listVO", uncollectedRewards}});
    }

    Value divine() {
        const Star& currentStar = STARS[star() - 1];
        refuseIf(uncollectedRewards.size() >= MAX_UNCOLLECTED_REWARDS, "放不下了，请先收取");
        player.pay("silver", currentStar.price);
        player.recordDeed(Deed::DrewDivination);
        const Value reward = addToField(savedData, "draws") == GUIDE_DIVINATION
                                 ? cardReward(game::firstSpellOf(player.number("career_id")))
                                 : randomReward(currentStar);
        if (reward["type"].text() == "S")
            player.add("silver", reward["num"].toInt());
        else
            uncollectedRewards.append(reward);
        savedData.set(
            "star", std::bernoulli_distribution(currentStar.riseChance)(randomGenerator()) ? star() + 1 : 1);
        return successReply({{"cur_star", star()}, {"resultVO", reward}});
    }

    Value raiseToTop() {
        refuseIf(star() == TOP_STAR, "星运已达顶级");
        player.pay("gold", priceOfTopStar(star()));
        savedData.set("star", TOP_STAR);
        return successReply({{"cur_star", TOP_STAR}});
    }

    void collect() {
        for (const Value& reward : uncollectedRewards)
            if (reward["type"].text() == "card")
                player.addCard(reward["id"].toInt(), 1);
            else
                addToField(savedData, reward["type"].toText());
        savedData.remove("held");
    }

    Value shopReply() {
        Value rows = Value::array();
        for (const ChipArticle& article : CHIP_ARTICLES)
            rows.append({{"cid", article.id},
                         {"item_id", rows.size() + 1},
                         {"shop_type", article.kind},
                         {"need_money", article.price},
                         {"type", article.chip},
                         {"dis", article.discount}});
        return successReply({{"piece_info", chips()}, {"listVO", rows}});
    }

    Value buy(int cid, int number) {
        const ChipArticle* article = std::ranges::find(CHIP_ARTICLES, cid, &ChipArticle::id);
        refuseIf(article == std::end(CHIP_ARTICLES), NOT_SOLD_MESSAGE);
        const auto pay = [&](int chips) {
            refuseIf(savedData[article->chip].toInt() < chips, "魔晶不足");
            addToField(savedData, article->chip, -chips);
        };
        sell(player, {*article, article->price}, number, pay);
        return result(1, "兑换成功");
    }

    bool hasUncollectedRewards() const { return !uncollectedRewards.isEmpty(); }

private:
    int star() const { return std::clamp(savedData["star"].toInt(), 1, TOP_STAR); }

    Value chips() const {
        Value counts = Value::object();
        for (const game::ChipKind& kind : CHIP_KINDS)
            counts.set(kind.type, savedData[kind.type].toInt());
        return counts;
    }

    static Value cardReward(int id) { return {{"type", "card"}, {"id", id}, {"num", 1}}; }

    int randomCard(const Star& currentStar) const {
        constexpr int SPELL_ID_STEP = 10;
        const int career = player.number("career_id");
        if (career == game::CareerData::NO_CAREER || std::bernoulli_distribution(0.5)(randomGenerator()))
            return currentStar.soldier;
        return game::firstSpellOf(career) + SPELL_ID_STEP * (star() - 1);
    }

    Value randomReward(const Star& currentStar) const {
        const auto index = std::discrete_distribution<std::size_t>(
            currentStar.weights.begin(), currentStar.weights.end())(randomGenerator());
        if (index == 0)
            return Value::object(
                {{"type", "S"}, {"num", STAR_LEVELS[static_cast<std::size_t>(star() - 1)].silver}});
        if (index == 1)
            return cardReward(randomCard(currentStar));
        return {{"type", CHIP_KINDS[index - 2].type}, {"num", 1}};
    }

    Player& player;
    Value savedData, uncollectedRewards;
};

}  // namespace

void divination(Server& server) {
    const auto on = objectHandlers(server, [](Player& player) { return PlayerDivination(player); });
    on(AstrologyCmd::OPEN_DIVINE_LIST, &PlayerDivination::divinationReply);
    on(AstrologyCmd::DIVINE_DEAL, &PlayerDivination::divine);
    on(AstrologyCmd::UP_TOP, &PlayerDivination::raiseToTop);
    on(AstrologyCmd::GET_DIVINE_AWARD, &PlayerDivination::collect);
    on(AstrologyCmd::GET_SKILL_STORE, &PlayerDivination::shopReply);
    on(AstrologyCmd::BUY_STORE_SKILL, [](PlayerDivination& divination, const Value& request) {
        return divination.buy(request["cid"].toInt(), request["num"].toInt());
    });
    addAdventureBadge(server, game::AdventureFlag::ASTROLOGY,
                      [](Player& player) { return PlayerDivination(player).hasUncollectedRewards(); });
}

}  // namespace localserver
