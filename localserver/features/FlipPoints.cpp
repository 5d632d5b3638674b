// An activity: the player gets points for the cards that he turns over after a victory in a dungeon or in the
// tower, and exchanges the points for goods.
#include "game/net/cmd/FlipIntegralCmd.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Rewards.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::FlipIntegralCmd;

namespace {

/// The points for the first card after a battle, for the second card, and so on.
constexpr int POINTS_BY_CARD[] = {1, 1, 2, 3, 4, 6};

struct PointArticle {
    // The price in points.
    int price;
    const char* type;
    /// The client's request contains only this id. So each article needs a different one.
    int id;
};
constexpr PointArticle POINT_ARTICLES[] = {{200, "card", Card::GUAN_YU},
                                           {160, "card", Card::ZHANG_LIAO},
                                           {40, "item", Item::MEDIUM_KEY},
                                           {20, "item", Item::EXPERIENCE_PACK},
                                           {10, "item", Item::RATION}};

// Adds the points for a card. `cardNumber` is 1 for the first card that the player turns over after a battle.
void addPoints(const Season& season, Player& player, int cardNumber) {
    if (season.isRunning())
        addToField(season.updateData(player), "points",
                   POINTS_BY_CARD[std::min<int>(cardNumber, std::size(POINTS_BY_CARD)) - 1]);
}

Value pointShopReply(const Season& season, Player& player) {
    Value articles = Value::array();
    for (const PointArticle& article : POINT_ARTICLES)
        articles.append({{"need_point", article.price}, {"item_id", article.id}, {"type", article.type}});
    return successReply(
        {{"turnCardExchangeVO", articles}, {"user_point", season.updateData(player)["points"].toInt()}});
}

void exchangePointsForArticle(const Season& season, Player& player, int id) {
    const auto article = std::ranges::find(POINT_ARTICLES, id, &PointArticle::id);
    refuseIf(!season.isListed(), "活动已经结束");
    refuseIf(article == std::end(POINT_ARTICLES), "没有这件商品");
    Value savedData = season.updateData(player);
    refuseIf(savedData["points"].toInt() < article->price, "积分不足");
    addToField(savedData, "points", -article->price);
    addRewards(player, Value::array({createReward(article->type, 1, article->id)}));
}

// After a season, the remaining points are exchanged for the most expensive articles that the player can
// afford.
UnclaimedRewards unclaimedPointRewards(const Season& season, Player& player) {
    UnclaimedRewards unclaimed{"翻牌积分", "上次活动中剩余的积分已为您兑换成{}件奖励。"};
    int points = season.updateData(player)["points"].toInt();
    for (const PointArticle& article : POINT_ARTICLES)
        for (; points >= article.price; points -= article.price)
            unclaimed.addRewards(Value::array({createReward(article.type, 1, article.id)}));
    return unclaimed;
}

}  // namespace

void flipPoints(Server& server) {
    const Season season = addActivity(server, {.type = ActivityType::FLIP_POINTS,
                                               .firstWeekday = 5,
                                               .days = 2,
                                               .pageDaysAfterEnd = 1,
                                               .dataKey = "flipPoints",
                                               .unclaimedRewards = unclaimedPointRewards});
    server.on(FlipIntegralCmd::OPEN_FLIPINTEGRAL,
              [season](Player& player) { return pointShopReply(season, player); });
    server.on(FlipIntegralCmd::GET_FLIPINTEGRAL, [season](Player& player, const Value& request) {
        return exchangePointsForArticle(season, player, request["item_id"].toInt());
    });
    server.players.addDeedListener([season](Player& player, const DeedEvent& event) {
        if (event.deed == Deed::TurnedRewardCard)
            addPoints(season, player, event.detail);
    });
}

}  // namespace localserver
