// An activity in which the player gets a love letter for every GOLD_PER_LETTER gold that he tops up. Each
// letter contains a random reward.
#include "engine/core/Chance.h"
#include "game/net/cmd/AdventureCmd.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"
#include "localserver/player/Gifts.h"
#include "localserver/player/Kept.h"
#include "localserver/player/Payments.h"

namespace localserver {

using game::AdventureCmd;

namespace {

constexpr int LETTERS = 48, GOLD_A_LETTER = 500, MOST_AT_ONCE = 5;

const Value& prizes() {
    static const Value all =
        Value::array({gift("card", 1, 1001), gift("card", 1, 318), gift("item", 2, 1111071),
                      gift("item", 1, 1111110), gift("G", 100)});
    return all;
}

Value drawn() {
    return prizes()[chance()() % prizes().size()];
}

// Returns how many letters the player can still open.
int lettersOf(const Season& season, Player& player) {
    return paidDuring(season, player) / GOLD_A_LETTER - season.of(player)["opened"].toInt();
}

Unclaimed unclaimedOf(const Season& season, Player& player) {
    Unclaimed unclaimed{"女神情书", "上次活动中有{}封情书没有展开，里面的奖励已经发放。"};
    for (int letter = lettersOf(season, player); letter > 0; --letter)
        unclaimed.add(Value::array({drawn()}));
    return unclaimed;
}

Value show(const Season& season, Player& player) {
    return done({{"award", prizes()}, {"gold", GOLD_A_LETTER}, {"letter", lettersOf(season, player)}});
}

Value open(const Season& season, Player& player, int number) {
    if (!season.isListed())
        return refused("活动已经结束");
    if (number < 1 || number > MOST_AT_ONCE || number > lettersOf(season, player))
        return refused("情书不足");
    addTo(season.of(player), "opened", number);
    Value found = Value::array();
    for (int letter = 0; letter < number; ++letter)
        found.append(drawn());
    give(player, found);
    return done({{"reward", found}});
}

}  // namespace

void loveLetters(Server& server) {
    const Season season = offerActivity(
        server, {.type = LETTERS,
                 .firstDay = 4,
                 .days = 2,
                 .daysAfter = 5,
                 .isOwed = [](const Season& season, Player& player) { return lettersOf(season, player) > 0; },
                 .record = "letters",
                 .unclaimed = unclaimedOf});
    server.on(AdventureCmd::DEST, AdventureCmd::SEE_LOVE_LETTER_GIRL,
              [season](Player& player) { return show(season, player); });
    server.on(AdventureCmd::DEST, AdventureCmd::GIVE_LOVE_LETTER_GIRL,
              [season](Player& player, const Value& request) {
                  return open(season, player, request["num"].toInt());
              });
}

}  // namespace localserver
