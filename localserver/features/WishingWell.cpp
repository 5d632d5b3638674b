// The wishing well. A player can make a few wishes a day. Each wish costs more gold than the one before, and
// always returns more gold than it costs.
#include "engine/core/Chance.h"
#include "engine/text/Characters.h"
#include "game/net/cmd/WishingCmd.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"
#include "localserver/people/Others.h"
#include "localserver/player/Days.h"
#include "localserver/player/Stakes.h"

namespace localserver {

using game::WishingCmd;

namespace {

/// The type of the activity. It is not in the list of activities: the client shows the well because of a
/// field in the player's record.
constexpr int WELL = -28;
constexpr int STAKES[] = {20, 50, 100, 200, 500};
constexpr int WISHES = std::size(STAKES);
constexpr std::size_t NEWS = 12;

using News = std::deque<std::string>;

std::string newsOf(const std::string& name, int gold) {
    return "<font color='#7FD0FF'>" + escaped(name) + "</font> 诚心许愿，获得了 <font color='#FFD800'>" +
           std::to_string(gold) + "</font> 元宝！";
}

// Returns the highest reward for a wish with this price. It is only a little higher than the price, because
// players who can pay for all wishes make them every day.
int mostFor(int stake) {
    return stake * 6 / 5;
}

int gainFrom(int stake) {
    return std::uniform_int_distribution(stake + 1, mostFor(stake))(chance());
}

// Adds a message about a wish to the list that all players see.
void tell(News& news, const std::string& name, int gold) {
    news.push_front(newsOf(name, gold));
    if (news.size() > NEWS)
        news.pop_back();
}

Value show(const Server& server, const Season& season, Player& player, const News& news) {
    const int made = ownToday(server, player, "wishes")["made"].toInt();
    const int stake = made < WISHES ? STAKES[made] : 0;
    Value reply = Value::object({{"actionresult", result(1)},
                                 {"act_left_time", season.isRunning() ? season.secondsLeft() : 0},
                                 {"wish_consume_type", "G"},
                                 {"wish_consume", stake},
                                 {"wish_get_type", "G"},
                                 {"wish_get", mostFor(stake)},
                                 {"announce_list", std::vector(news.begin(), news.end())},
                                 {"wish_time", WISHES - made}});
    return reply;
}

Value wish(const Server& server, const Season& season, Player& player, News& news) {
    Value today = ownToday(server, player, "wishes");
    const int made = today["made"].toInt();
    const auto no = [](const char* why) { return Value::object({{"actionresult", result(0, why)}}); };
    if (!season.isRunning())
        return no("活动已结束");
    if (made >= WISHES)
        return no("今日的许愿次数已用完");
    const int price = STAKES[made];
    if (!stake(player, "gold", price))
        return no(tooLittle("gold"));
    const int gain = gainFrom(price);
    today.set("made", made + 1);
    player.add("gold", gain);
    tell(news, player.name(), gain);
    Value reply = show(server, season, player, news);
    reply.set("wish_get", gain);
    return reply;
}

}  // namespace

void wishingWell(Server& server) {
    const Season season(server, {.type = WELL});
    const auto news = std::make_shared<News>();
    const auto wishOfOthers = [news] {
        const Other& other = others()[chance()() % others().size()];
        tell(*news, other.name, gainFrom(STAKES[chance()() % WISHES]));
    };
    for (std::size_t line = 0; line < NEWS; ++line)
        wishOfOthers();
    if (server.isLively())
        server.every(20, wishOfOthers);
    server.on(WishingCmd::DEST, WishingCmd::OPEN_WISH,
              [&server, season, news](Player& player) { return show(server, season, player, *news); });
    server.on(WishingCmd::DEST, WishingCmd::BEGIN_WISH,
              [&server, season, news](Player& player) { return wish(server, season, player, *news); });
}

}  // namespace localserver
