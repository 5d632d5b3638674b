#include "game/manager/ModuleManager.h"
#include "game/modules/fish/FishView.h"
#include "visits/Visit.h"

namespace {

void checkTank(Visitor& visitor) {
    if (const auto* tank = game::ModuleManager::view<game::fish::FishView>()) {
        EXPECT_EQ(tank->sprites().size(), visitor.player().own("aquarium")["fish"].size());
    }
}

void stockTank(Visitor& visitor) {
    for (int fish = 0; fish < 4; ++fish) {
        visitor.tap("购 入");
        visitor.pass(1);
    }
    visitor.look("stocked");
}

void sendCaravan(Visitor& visitor) {
    visitor.tap("btnStart");
    visitor.tap("确定");
    visitor.look("travelling", 60);
}

void drawTen(Visitor& visitor) {
    visitor.tap("btnTenDraws");
    visitor.look("drawn", 10);
}

void giveChips(localserver::Player& player) {
    for (const char* kind : {"piece1", "piece2", "piece3"})
        player.own("divination").set(kind, 60);
}

const Visiting aquarium({.feature = "Fish", .tour = stockTank, .check = checkTank});
const Visiting caravans({.feature = "trade", .tour = sendCaravan});
const Visiting divination({.feature = "astrology", .prepare = giveChips, .tour = drawTen});

}  // namespace
