#include "game/controls/decks/DeckModel.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/downCity/DownCityModel.h"
#include "localserver/battle/Battle.h"
#include "localserver/player/Decks.h"
#include "visits/Visit.h"

namespace {

void showUnderground(Visitor& visitor) {
    for (const char* part : {"hint", "购买", "rank"}) {
        visitor.tap(part);
        visitor.passSeconds(1);
    }
    visitor.savePicture("ranking");
}

// In the underground city, the client itself counts the floor and the digs that the player has bought. As soon
// as the window opens, its numbers must be those of the server.
void checkFloorAndDigs(Visitor& visitor) {
    auto* model = game::ModuleManager::model<game::downCity::DownCityModel>();
    if (model)
        model->request("openDownCity");
    visitor.passSeconds(1);
    const engine::Value today = visitor.player().own("underground")["today"];
    if (!model || model->nowFloor == 0 || !today.has("floor"))
        return;
    EXPECT_EQ(model->nowFloor, today["floor"].toInt());
    EXPECT_EQ(model->buyTimes, today["bought"].toInt());
}

void showEnemy(Visitor& visitor) {
    visitor.tap("enemy");
    visitor.savePicture("enemy");
}

// Opens the window in the evening, when the world boss can be fought. At other times, it only shows the
// rules.
void openInTheEvening(Visitor& visitor) {
    visitor.server().switches.setTimeOfDay(20 * 60 + 35);
    game::ModuleManager::openByName("bossBattle", false);
}

const RegisteredVisit underground({.feature = "downCity",
                                   .tour = showUnderground,
                                   .check = checkFloorAndDigs,
                                   .tapSequences = {
                                       {"hint", "购买"}, {"补充次数", "购买"}, {"本层物品", "close"}}});
const RegisteredVisit deathGame({.feature = "deathGame",
                                 .tour = showEnemy,
                                 .tapSequences = {
                                     {"换一个", "fight"}, {"活动卡牌", "close"}, {"恢复", "confirm"}}});
const RegisteredVisit boss({.feature = "bossBattle",
                            .open = openInTheEvening,
                            .tapSequences = {{"damage", "购买"}, {"deck", "close"}, {"fight"}}});

}  // namespace
