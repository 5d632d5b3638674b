#include "game/controls/decks/DeckModel.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/downCity/DownCityModel.h"
#include "localserver/battle/Battle.h"
#include "localserver/player/Decks.h"
#include "visits/Visit.h"

namespace {

void digAround(Visitor& visitor) {
    for (const char* part : {"hint", "购买", "rank"}) {
        visitor.tap(part);
        visitor.pass(1);
    }
    visitor.look("ranking");
}

// Under the ground, the client itself counts the digs that the server grants. Both must have the same
// numbers.
void checkDigs(Visitor& visitor) {
    const auto* floor = game::ModuleManager::model<game::downCity::DownCityModel>();
    const engine::Value today = visitor.player().own("underground")["today"];
    if (!floor || floor->nowFloor == 0 || !today.has("floor"))
        return;
    EXPECT_EQ(floor->nowFloor, today["floor"].toInt());
    EXPECT_EQ(floor->buyTimes, today["bought"].toInt());
}

void meetTheEnemy(Visitor& visitor) {
    visitor.tap("enemy");
    visitor.look("enemy");
}

// Opens the window in the evening, when the world boss can be fought. At other times, it only shows the
// rules.
void openInTheEvening(Visitor& visitor) {
    visitor.server().switches.setTimeOfDay(20 * 60 + 35);
    game::ModuleManager::openByName("bossBattle", false);
}

const Visiting underground({.feature = "downCity",
                            .tour = digAround,
                            .check = checkDigs,
                            .errands = {{"hint", "购买"}, {"补充次数", "购买"}, {"本层物品", "close"}}});
const Visiting deathGame({.feature = "deathGame",
                          .tour = meetTheEnemy,
                          .errands = {{"换一个", "fight"}, {"活动卡牌", "close"}, {"恢复", "confirm"}}});
const Visiting boss({.feature = "bossBattle",
                     .open = openInTheEvening,
                     .errands = {{"damage", "购买"}, {"deck", "close"}, {"fight"}}});

}  // namespace
