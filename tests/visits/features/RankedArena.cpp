/*
 * Visits the ranked arena with a player who has a high score, two kinds of hired soldiers and a
 * first defender in place. The tour goes from the ladder to the battle reports and on to the
 * defence, and the check compares the score on both sides. Each tap sequence starts with the
 * ladder's button, as the tour does, because the other buttons are reached from there.
 */
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"
#include "localserver/ladder/LadderBattles.h"
#include "visits/Visit.h"

namespace {

using game::Card;

void setUpDefence(localserver::Player& player) {
    player.userData().set("sum_score", 50000);
    player.own("defence").set("hired", engine::Value::array({Card::RATTAN_SOLDIER, Card::CROSSBOWMAN}));
    // The soldier placed here is also one of the hired ones above.
    player.own("defence").set("p1", Card::CROSSBOWMAN);
}

void showLadder(Visitor& visitor) {
    visitor.tap("btnRankArena");
    visitor.savePicture("ladder", 2);
    // The attacks happen on the server before the reports are opened, so that the list of defence
    // battles has entries to show.
    for (int night = 0; night < 8; ++night)
        localserver::letSimulatedPlayerAttack(visitor.server(), visitor.player());
    visitor.tap("btnReport");
    visitor.tap("防守战报");
    visitor.savePicture("reports");
    visitor.tap("close");
    visitor.tap("btnDefence");
    visitor.savePicture("defence");
    visitor.tap("xianzhishibing");
    visitor.savePicture("placement");
    visitor.tap("援军强化");
    visitor.savePicture("soldiers", 2);
}

/// Whatever the player has done, the client and the server must agree on his honour.
void checkHonour(Visitor& visitor) {
    EXPECT_EQ(game::DataManager::userData->sum_score, visitor.player().number("sum_score"));
}

const RegisteredVisit ladder({.feature = "rankArena",
                              .prepare = setUpDefence,
                              .tour = showLadder,
                              .check = checkHonour,
                              .tapSequences = {
                                  {"btnRankArena", "btnReport", "防守战报", "复仇"},
                                  {"btnRankArena", "btnDefence", "attack-up", "增加"},
                                  {"btnRankArena", "btnDefence", "fangshouzhuanyong", "close"},
                                  {"btnRankArena", "btnDefence", "xianzhishibing", "btnAddPlace", "增加"},
                                  {"btnRankArena", "btnShop", "购买", "btnBuy"}}});

}  // namespace
