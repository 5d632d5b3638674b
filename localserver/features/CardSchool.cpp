// The card school. Players get two rewards for each series of cards that they collect. The school also makes
// example decks for them.
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/cardSchool/CardSchoolData.h"
#include "game/records/cardSet/DeckRules.h"
#include "localserver/Server.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::CardSetCmd;
using game::DataManager;

namespace {

using CardIds = std::vector<int>;

// Cards to collect. The player needs as many copies of each card as a deck may hold. Copies of all grades and
// forms count. `rewardCard` is a part of the second reward.
struct Series {
    CardIds cards;
    int rewardCard;
};
const std::map<int, Series> SERIES{
    {1,
     {{Card::SHU_SPEARMAN, Card::WHITE_PLUME_GUARD, Card::LIU_BEI, Card::GUAN_YU, Card::ZHANG_FEI},
      Card::ZHUGE_LIANG}},
    {2,
     {{Card::WU_SAILOR, Card::WU_ARCHER, Card::JIEFAN_SOLDIER, Card::PIRATE, Card::WARSHIP, Card::GAN_NING,
       Card::HUANG_GAI},
      Card::ZHOU_YU}},
    {3,
     {{Card::RATTAN_SOLDIER, Card::WOODEN_OX, Card::ASSAULT_FOOTMAN, Card::TIGER_GUARD, Card::CAO_REN,
       Card::XU_CHU},
      Card::DIAN_WEI}},
    {4,
     {{Card::XILIANG_RIDER, Card::WHITE_HORSE_RIDER, Card::TIGER_RIDER, Card::MA_CHAO, Card::DONG_ZHUO,
       Card::GONGSUN_ZAN},
      Card::GAO_SHUN}},
    {5,
     {{Card::YELLOW_TURBAN, Card::VOLUNTEER, Card::BANDIT, Card::GHOST_SOLDIER, Card::ZHANG_JIAO},
      Card::ZUO_CI}},
    {6,
     {{Card::CROSSBOWMAN, Card::FLYING_SOLDIER, Card::WU_ARCHER, Card::CATAPULT, Card::HUANG_ZHONG,
       Card::TAISHI_CI, Card::XIAHOU_YUAN},
      Card::SUN_SHANGXIANG}},
    {101,
     {{Card::GUAN_YU, Card::ZHANG_FEI, Card::ZHAO_YUN, Card::MA_CHAO, Card::HUANG_ZHONG}, Card::ZHUGE_LIANG}},
    {102,
     {{Card::ZHANG_LIAO, Card::ZHANG_HE, Card::XIAHOU_DUN, Card::XIAHOU_YUAN, Card::CAO_REN}, Card::CAO_CAO}},
    {103,
     {{Card::DIAO_CHAN, Card::ZHEN_JI, Card::XIAO_QIAO, Card::DA_QIAO, Card::SUN_SHANGXIANG},
      Card::RIVER_GODDESS}},
    {104,
     {{Card::ZHUGE_LIANG, Card::SIMA_YI, Card::GUO_JIA, Card::PANG_TONG, Card::XUN_YU, Card::LU_XUN},
      Card::ZUO_CI}},
};
constexpr int FIRST_SERIES_OF_SECOND_TAB = 101;

// A deck that the school recommends. Players without all of its important cards can use the alternatives.
struct ExampleDeck {
    CardIds core, alternatives, spells;
};
const std::map<int, ExampleDeck> EXAMPLE_DECKS{
    {1001,
     {{Card::SHU_SPEARMAN, Card::WU_SAILOR, Card::WHITE_PLUME_GUARD, Card::TIGER_RIDER},
      {Card::VOLUNTEER, Card::XILIANG_RIDER, Card::PIRATE, Card::MA_CHAO, Card::JIEFAN_SOLDIER},
      {Card::BREAKING_SLASH, Card::SWEET_RAIN, Card::FIRE_ARROWS, Card::BATTLE_CRY}}},
    {1002,
     {{Card::RATTAN_SOLDIER, Card::WOODEN_OX, Card::ASSAULT_FOOTMAN, Card::TIGER_GUARD},
      {Card::HARPIST, Card::CAO_REN, Card::HUANG_GAI, Card::STONE_STATUE, Card::WEI_YAN},
      {Card::BATTLE_CRY, Card::REJUVENATION, Card::SWAMP}}},
    {1003,
     {{Card::CROSSBOWMAN, Card::WU_ARCHER, Card::FLYING_SOLDIER, Card::HUANG_ZHONG},
      {Card::RATTAN_SOLDIER, Card::CATAPULT, Card::WHITE_HORSE_RIDER, Card::TAISHI_CI, Card::XIAHOU_YUAN},
      {Card::SWEEPING_BLOW, Card::FREEZING, Card::FIRE_ARROWS, Card::ROCKFALL}}},
    {1004,
     {{Card::HARPIST, Card::PANG_TONG, Card::ZHOU_YU, Card::GUO_JIA},
      {Card::WOODEN_OX, Card::GHOST_SOLDIER, Card::XUN_YU, Card::XU_SHU, Card::LI_RU},
      {Card::BEHEADING, Card::FIVE_THUNDERS, Card::BURNING_CAMPS, Card::CHAIN_PLOT}}},
};

// The percentage of a series that the player needs for the first and for the second reward.
constexpr std::array REWARD_PERCENTAGES{75, 100};
// The types that are money. Their `award_id` is the amount.
const std::map<int, std::string> CURRENCIES{{CardSetCmd::SILVER_REWARD, "S"}, {CardSetCmd::GOLD_REWARD, "G"}};

// Returns the player's entries for all grades and forms of a card, the strongest first.
Value entriesOfAllGrades(Player& player, int card) {
    const int setType = DataManager::getCardByID(card)->set_type;
    std::vector<Value> found;
    for (const Value& entry : ownedCards(player))
        if (DataManager::getCardByID(entry["cid"].toInt())->set_type == setType)
            found.push_back(entry);
    std::ranges::stable_sort(found, std::greater(), [](const Value& entry) {
        const auto cardData = DataManager::getCardByID(entry["cid"].toInt());
        return std::pair(battleValueOf(*cardData), cardData->grade);
    });
    return Value::array(std::move(found));
}

// Returns for each card how many copies the player owns, and how many he needs. All grades and forms count.
Value cardCounts(Player& player, const CardIds& cards) {
    Value entries = Value::array();
    for (const int card : cards) {
        int owned = 0;
        for (const Value& entry : entriesOfAllGrades(player, card))
            owned += entry["num"].toInt();
        const int needed = maxCopies(*DataManager::getCardByID(card), game::DeckChange::Loading);
        entries.append({{"cid", card}, {"my_num", owned}, {"ser_num", needed}});
    }
    return entries;
}

Value seriesProgress(Player& player, int id) {
    const Value list = cardCounts(player, SERIES.at(id).cards);
    int owned = 0, needed = 0;
    for (const Value& entry : list) {
        needed += entry["ser_num"].toInt();
        owned += std::min(entry["my_num"].toInt(), entry["ser_num"].toInt());
    }
    return {{"type_id", id},
            {"type_rate", owned * 100 / needed},
            {"my_num", owned},
            {"ser_num", needed},
            {"list", list}};
}

Value overviewReply(Player& player) {
    const Value tabs = Value::array({Value::array(), Value::array()});
    for (const auto& [id, series] : SERIES)
        tabs[id < FIRST_SERIES_OF_SECOND_TAB ? 0 : 1].append(
            {{"type_id", id}, {"type_rate", seriesProgress(player, id)["type_rate"]}});
    Value examples = Value::array();
    for (const auto& [id, example] : EXAMPLE_DECKS)
        examples.append({{"type_id", id},
                         {"core_list", cardCounts(player, example.core)},
                         {"alter_list", cardCounts(player, example.alternatives)},
                         {"skill_list", cardCounts(player, example.spells)}});
    return successReply({{"type_list", tabs}, {"new_list", examples}});
}

// Rewards ---------------------------------------------------------------------------------------------------

// Returns the content of the first reward (0) or the second reward (1) of a series.
Value rewardsOfSeries(int id, int index) {
    const auto reward = [](CardSetCmd::SchoolRewardType type, int idOrAmount) {
        return Value::object({{"award_type", type}, {"award_id", idOrAmount}});
    };
    const int factor = id < FIRST_SERIES_OF_SECOND_TAB ? 1 : 3;
    return index == 0 ? Value::array({reward(CardSetCmd::SILVER_REWARD, 5000 * factor),
                                      reward(CardSetCmd::ITEM_REWARD, Item::PACK_VOUCHER)})
                      : Value::array({reward(CardSetCmd::CARD_REWARD, SERIES.at(id).rewardCard),
                                      reward(CardSetCmd::GOLD_REWARD, 50 * factor)});
}

int claimedRewards(Player& player, int id) {
    return player.own("cardSchool")[std::to_string(id)].toInt();
}

Value rewardsWithStates(Player& player, int id) {
    const int rate = seriesProgress(player, id)["type_rate"].toInt();
    Value rewards = Value::array();
    for (int index = 0; index < std::ssize(REWARD_PERCENTAGES); ++index) {
        const CardSetCmd::SchoolReward state =
            index < claimedRewards(player, id)  ? CardSetCmd::SCHOOL_REWARD_CLAIMED
            : rate >= REWARD_PERCENTAGES[index] ? CardSetCmd::SCHOOL_REWARD_CLAIMABLE
                                                : CardSetCmd::SCHOOL_REWARD_NOT_REACHED;
        rewards.append({{"award_list", rewardsOfSeries(id, index)}, {"can_get", state}});
    }
    return rewards;
}

Value claimSchoolReward(Player& player, int id) {
    const int next = claimedRewards(player, id);
    const Value reward = rewardsWithStates(player, id)[next];
    refuseIf(reward["can_get"].toInt() != CardSetCmd::SCHOOL_REWARD_CLAIMABLE, "没有可领取的奖励");
    player.own("cardSchool").set(std::to_string(id), next + 1);
    for (const Value& entry : reward["award_list"]) {
        const int type = entry["award_type"].toInt(), idOrAmount = entry["award_id"].toInt();
        if (const auto currency = CURRENCIES.find(type); currency != CURRENCIES.end())
            addReward(player, currency->second, idOrAmount);
        else
            addReward(player, type == CardSetCmd::CARD_REWARD ? "card" : "item", 1, idOrAmount);
    }
    return result(1);
}

// Example decks ---------------------------------------------------------------------------------------------

// Makes a deck from the example's cards that the player owns, and fills it with his strongest cards. The
// player does not switch to this deck. If he already has a deck with this name, that deck is not changed.
Value makeExampleDeck(Player& player, const Value& request) {
    const auto example = EXAMPLE_DECKS.find(request["ser_id"].toInt());
    refuseIf(example == EXAMPLE_DECKS.end(), "没有这个系列");
    const std::string name = DataManager::cardSchoolMap.at(example->first)->name;
    for (const Value& deck : listedDecks(player))
        if (deck["kit_name"].text() == name)
            return result(1, "卡套“" + name + "”早已建好，删除它后可重新生成");
    const Value deck = addDeck(player, name);
    refuseIf(deck.isNone(), "不能再创建卡组了");
    Value wantedCards = Value::array();
    for (const CardIds& cards : {example->second.core, example->second.spells, example->second.alternatives})
        for (const int card : cards)
            for (const Value& entry : entriesOfAllGrades(player, card))
                wantedCards.append(entry);
    for (const Value& entry : strongestCards(player))
        wantedCards.append(entry);
    fillDeck(player, deck, wantedCards);
    return result(1, "已生成卡套“" + name + "”，前往卡组即可启用");
}

// Makes a request handler from a function that needs the id of a series. If there is no such series, the
// reply is empty.
auto forSeries(Value (*handler)(Player&, int)) {
    return [handler](Player& player, const Value& request) {
        const int id = request["ser_id"].toInt();
        return SERIES.contains(id) ? handler(player, id) : Value();
    };
}

}  // namespace

void cardSchool(Server& server) {
    server.on(CardSetCmd::GET_CARD_COLLEGE, overviewReply);
    server.on(CardSetCmd::GET_SER_LIST, forSeries(seriesProgress));
    server.on(CardSetCmd::GET_COLLEGE_AWARD_INFO, forSeries(rewardsWithStates));
    server.on(CardSetCmd::GET_COLLEGE_AWARD, forSeries(claimSchoolReward));
    server.on(CardSetCmd::NEW_CARD_SET_UP, makeExampleDeck);
}

}  // namespace localserver
