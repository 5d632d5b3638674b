/*
 * Defines three visits, which buy fish, send a caravan and draw ten times. Each has its own tour,
 * but only the aquarium has a check and only the divination visit prepares the player.
 */
#include "game/manager/ModuleManager.h"
#include "game/modules/fish/FishView.h"
#include "visits/Visit.h"

namespace {

void checkAquarium(Visitor& visitor) {
    if (const auto* aquarium = game::ModuleManager::view<game::fish::FishView>()) {
        // Compares numbers only: 4 fish in the player's data with 3 sprites fail.
        EXPECT_EQ(aquarium->sprites().size(), visitor.player().own("aquarium")["fish"].size());
    }
}

void buyFish(Visitor& visitor) {
    for (int fish = 0; fish < 4; ++fish) {
        visitor.tap("购 入");
        visitor.passSeconds(1);
    }
    visitor.savePicture("stocked");
}

void sendCaravan(Visitor& visitor) {
    visitor.tap("btnStart");
    visitor.tap("确定");
    visitor.savePicture("travelling", 60);
}

void drawTen(Visitor& visitor) {
    visitor.tap("btnTenDraws");
    visitor.savePicture("drawn", 10);
}

void giveDivinationPieces(localserver::Player& player) {
    // Sets each kind to 60, whatever the player had before.
    for (const char* kind : {"piece1", "piece2", "piece3"})
        player.own("divination").set(kind, 60);
}

const RegisteredVisit aquarium({.feature = "Fish", .tour = buyFish, .check = checkAquarium});
const RegisteredVisit caravans({.feature = "trade", .tour = sendCaravan});
const RegisteredVisit divination({.feature = "astrology", .prepare = giveDivinationPieces, .tour = drawTen});

}  // namespace
