// An activity in which the player gets a love letter for every GOLD_PER_LETTER gold that he tops up. Each
// letter contains a random reward.
#include "engine/core/RandomGenerator.h"
#include "game/net/cmd/AdventureCmd.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"
#include "localserver/player/Payments.h"
#include "localserver/player/Rewards.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::AdventureCmd;

namespace {

constexpr int GOLD_PER_LETTER = 500, MAX_LETTERS_AT_ONCE = 5;

// Built at the first call and then reused. The player is shown the same list that randomReward()
// draws from, so a change here alters both.
const Value& possibleRewards() {
    static const Value rewards =
        Value::array({createReward("card", 1, Card::DIAO_CHAN), createReward("card", 1, Card::XIAO_QIAO),
                      createReward("item", 2, Item::RATION), createReward("item", 1, Item::MEDIUM_KEY),
                      createReward("G", 100)});
    return rewards;
}

// Each entry is about equally likely, whatever its worth. The list must not be empty, since its
// size is the divisor.
Value randomReward() {
    return possibleRewards()[randomGenerator()() % possibleRewards().size()];
}

// Returns how many letters the player can still open.
int unopenedLetters(const Season& season, Player& player) {
    // Only the number of opened letters is stored; the earned ones are computed from the gold each
    // time. The division drops the remainder: with 1250 gold and 1 opened letter, 1250 / 500 - 1 =
    // 1 is left.
    return goldBoughtDuring(season, player) / GOLD_PER_LETTER - season.updateData(player)["opened"].toInt();
}

// Draws one reward for each letter left, but does not raise "opened", so a second call would draw
// again.
UnclaimedRewards unclaimedLetterRewards(const Season& season, Player& player) {
    UnclaimedRewards unclaimed{"女神情书", "上次活动中有{}封情书没有展开，里面的奖励已经发放。"};
    for (int letter = unopenedLetters(season, player); letter > 0; --letter)
        unclaimed.addRewards(Value::array({randomReward()}));
    return unclaimed;
}

Value lettersReply(const Season& season, Player& player) {
    return successReply({{"award", possibleRewards()},
                         {"gold", GOLD_PER_LETTER},
                         {"letter", unopenedLetters(season, player)}});
}

Value openLetters(const Season& season, Player& player, int count) {
    refuseIf(!season.isListed(), "活动已经结束");
    // The count comes from the request. A negative one would lower "opened" and so create new
    // letters.
    refuseIf(count < 1 || count > MAX_LETTERS_AT_ONCE || count > unopenedLetters(season, player), "情书不足");
    addToField(season.updateData(player), "opened", count);
    Value rewards = Value::array();
    // The draws are independent, so one reward can occur several times.
    for (int letter = 0; letter < count; ++letter)
        rewards.append(randomReward());
    addRewards(player, rewards);
    return successReply({{"reward", rewards}});
}

}  // namespace

void loveLetters(Server& server) {
    const Season season = addActivity(
        server, {.type = ActivityType::LOVE_LETTERS,
                 .firstWeekday = 4,
                 .days = 2,
                 .pageDaysAfterEnd = 5,
                 .hasRewardsLeft = [](const Season& season,
                                      Player& player) { return unopenedLetters(season, player) > 0; },
                 .dataKey = "letters",
                 .unclaimedRewards = unclaimedLetterRewards});
    // The handlers hold their own copies of the season, because the local variable is gone when
    // they run.
    server.on(AdventureCmd::SEE_LOVE_LETTER_GIRL,
              [season](Player& player) { return lettersReply(season, player); });
    server.on(AdventureCmd::GIVE_LOVE_LETTER_GIRL, [season](Player& player, const Value& request) {
        return openLetters(season, player, request["num"].toInt());
    });
}

}  // namespace localserver
