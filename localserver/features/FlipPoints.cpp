// An activity: the player gets points for the cards that he turns over after a dungeon, and exchanges them
// for goods.
#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/FlipIntegralCmd.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"
#include "localserver/player/Gifts.h"
#include "localserver/player/Kept.h"

namespace localserver {

using game::CopyCmd;
using game::FlipIntegralCmd;

namespace {

constexpr int FLIPS = 44;
/// The points for the first card after a battle, for the second card, and so on.
constexpr int POINTS[] = {1, 1, 2, 3, 4, 6};

struct Article {
    // The price in points.
    int points;
    const char* type;
    /// The client's request contains only this id. So each article needs a different one.
    int id;
};
constexpr Article ARTICLES[] = {{200, "card", 141},
                                {160, "card", 475},
                                {40, "item", 1111110},
                                {20, "item", 1111089},
                                {10, "item", 1111071}};

// Returns how many cards the player has turned over after this battle. Only these cards have a `slot`.
int turnedIn(const Value& draw) {
    return static_cast<int>(
        std::ranges::count_if(draw["row"].items(), [](const Value& card) { return card.has("slot"); }));
}

// Adds the points for the last card that the player has turned over.
void earn(const Season& season, Player& player) {
    const int turned = turnedIn(player.own("draw"));
    if (season.isRunning() && turned > 0)
        addTo(season.of(player), "points", POINTS[std::min<int>(turned, std::size(POINTS)) - 1]);
}

Value show(const Season& season, Player& player) {
    Value articles = Value::array();
    for (const Article& article : ARTICLES)
        articles.append(
            Value::object({{"need_point", article.points}, {"item_id", article.id}, {"type", article.type}}));
    return done({{"turnCardExchangeVO", articles}, {"user_point", season.of(player)["points"].toInt()}});
}

Value exchange(const Season& season, Player& player, int id) {
    const auto article = std::ranges::find(ARTICLES, id, &Article::id);
    if (article == std::end(ARTICLES) || !season.isListed())
        return refused("没有这件商品");
    Value kept = season.of(player);
    if (kept["points"].toInt() < article->points)
        return refused("积分不足");
    addTo(kept, "points", -article->points);
    give(player, Value::array({gift(article->type, 1, article->id)}));
    return done();
}

// After a season, the remaining points are exchanged for the most expensive articles that the player can
// afford.
Unclaimed unclaimedOf(const Season& season, Player& player) {
    Unclaimed unclaimed{"翻牌积分", "上次活动中剩余的积分已为您兑换成{}件奖励。"};
    int points = season.of(player)["points"].toInt();
    for (const Article& article : ARTICLES)
        for (; points >= article.points; points -= article.points)
            unclaimed.add(Value::array({gift(article.type, 1, article.id)}));
    return unclaimed;
}

}  // namespace

// Replaces two request handlers of the dungeons, so Features.cpp must add the dungeons first.
void flipPoints(Server& server) {
    const Season season = offerActivity(server, {.type = FLIPS,
                                                 .firstDay = 5,
                                                 .days = 2,
                                                 .daysAfter = 1,
                                                 .record = "flipPoints",
                                                 .unclaimed = unclaimedOf});
    server.on(FlipIntegralCmd::DEST, FlipIntegralCmd::OPEN_FLIPINTEGRAL,
              [season](Player& player) { return show(season, player); });
    server.on(FlipIntegralCmd::DEST, FlipIntegralCmd::GET_FLIPINTEGRAL,
              [season](Player& player, const Value& request) {
                  return exchange(season, player, request["item_id"].toInt());
              });
    for (const int cmd : {CopyCmd::COPY_OPEN_FREE_CARD, CopyCmd::COPY_OPEN_GOLD_CARD})
        server.on.instead(
            CopyCmd::DEST, cmd,
            [season, draw = *server.on.find(CopyCmd::DEST, cmd)](Player& player, const Value& request) {
                const Value answer = draw(player, request);
                if (answer["result"].toInt() == 1)
                    earn(season, player);
                return answer;
            });
}

}  // namespace localserver
