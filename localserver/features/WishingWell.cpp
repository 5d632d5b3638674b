// The wishing well. A player can make a few wishes a day. Each wish costs more gold than the one before, and
// always returns more gold than it costs.
#include "engine/core/RandomGenerator.h"
#include "engine/text/Characters.h"
#include "game/net/cmd/WishingCmd.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Investments.h"

namespace localserver {

using game::WishingCmd;

namespace {

/// The type of the activity. It is not in the list of activities: the client shows the well because of
/// `ext_flag` in the player's record.
constexpr int WISHING_WELL_ACTIVITY = -28;
constexpr int WISH_PRICES[] = {20, 50, 100, 200, 500};
constexpr int WISHES_PER_DAY = std::size(WISH_PRICES);
constexpr std::size_t MAX_MESSAGES = 12;

using Messages = std::deque<std::string>;

std::string makeWishMessage(const std::string& name, int gold) {
    return "<font color='#7FD0FF'>" + escaped(name) + "</font> 诚心许愿，获得了 <font color='#FFD800'>" +
           std::to_string(gold) + "</font> 元宝！";
}

// Returns the highest reward for a wish with this price.
int maxReward(int price) {
    return price * 6 / 5;
}

int randomWishReward(int price) {
    return std::uniform_int_distribution(price + 1, maxReward(price))(randomGenerator());
}

// Adds a message about a wish to the list that all players see.
void addMessage(Messages& messages, const std::string& name, int gold) {
    messages.push_front(makeWishMessage(name, gold));
    if (messages.size() > MAX_MESSAGES)
        messages.pop_back();
}

Value wellReply(const Server& server, const Season& season, Player& player, const Messages& messages) {
    const int wishesMade = ownToday(server, player, "wishes")["made"].toInt();
    const int price = wishesMade < WISHES_PER_DAY ? WISH_PRICES[wishesMade] : 0;
    Value reply = {{"actionresult", result(1)},
                   {"act_left_time", season.isRunning() ? season.secondsLeft() : 0},
                   {"wish_consume_type", "G"},
                   {"wish_consume", price},
                   {"wish_get_type", "G"},
                   {"wish_get", maxReward(price)},
                   {"announce_list", std::vector(messages.begin(), messages.end())},
                   {"wish_time", WISHES_PER_DAY - wishesMade}};
    return reply;
}

Value makeWish(const Server& server, const Season& season, Player& player, Messages& messages) {
    Value todayData = ownToday(server, player, "wishes");
    const int wishesMade = todayData["made"].toInt();
    refuseIf(!season.isRunning(), "活动已结束");
    refuseIf(wishesMade >= WISHES_PER_DAY, "今日的许愿次数已用完");
    const int price = WISH_PRICES[wishesMade];
    invest(player, "gold", price);
    const int reward = randomWishReward(price);
    todayData.set("made", wishesMade + 1);
    player.add("gold", reward);
    addMessage(messages, player.name(), reward);
    Value reply = wellReply(server, season, player, messages);
    reply.set("wish_get", reward);
    return reply;
}

}  // namespace

void wishingWell(Server& server) {
    const Season season(server, {.type = WISHING_WELL_ACTIVITY});
    const auto messages = std::make_shared<Messages>();
    const auto addSimulatedWish = [messages] {
        const SimulatedPlayer& simulatedPlayer =
            simulatedPlayers()[randomGenerator()() % simulatedPlayers().size()];
        addMessage(*messages, simulatedPlayer.name,
                   randomWishReward(WISH_PRICES[randomGenerator()() % WISHES_PER_DAY]));
    };
    for (std::size_t line = 0; line < MAX_MESSAGES; ++line)
        addSimulatedWish();
    if (server.hasActiveSimulatedPlayers())
        server.callEvery(20, addSimulatedWish);
    server.on(WishingCmd::OPEN_WISH, [&server, season, messages](Player& player) {
        return wellReply(server, season, player, *messages);
    });
    server.on(WishingCmd::BEGIN_WISH, [&server, season, messages](Player& player) {
        return makeWish(server, season, player, *messages);
    });
}

}  // namespace localserver
