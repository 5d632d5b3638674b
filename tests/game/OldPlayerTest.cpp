// The record of old-player.json was written by a server that knew a third of today's features.
#include <fstream>

#include "engine/io/Json.h"
#include "game/Playing.h"
#include "localserver/player/Decks.h"

using namespace engine;
using game::ModuleManager;

namespace {

Value oldRecord() {
    std::ifstream file("tests/game/old-player.json");
    const std::string text{std::istreambuf_iterator<char>(file), {}};
    return parseJson(text).value();
}

bool hasWindow(const std::string& feature) {
    // Before the city, and the guide that nobody called.
    for (const char* other : {"login", "createCharacter", "downloadRes", "NewGuide", "scene"})
        if (feature == other)
            return false;
    const game::Module* module = ModuleManager::registerModule(feature);
    return module && module->view() && module->view()->slot() != game::View::Slot::None;
}

}  // namespace

TEST(OldPlayer, GoesOnWhereHeWasAndFindsEveryHouseOpen) {
    Playing game;
    game.isTaught = true;
    Value kept = game.player().all();
    const Value old = oldRecord();
    for (const auto& [feature, value] : old.members())
        kept.set(feature, value);
    game.enter();
    game.pass(2);
    const localserver::Player& player = game.player();
    EXPECT_EQ(player.name(), "安青山");
    EXPECT_TRUE(game.isReadable("安青山")) << "nobody teaches him the game again";
    EXPECT_EQ(player.number("level"), 31);
    EXPECT_EQ(game.gold(), 14000);
    EXPECT_EQ(localserver::cardsInUse(game.player()).size(), 20u);
    for (const std::string& feature : ModuleManager::offered()) {
        if (!hasWindow(feature))
            continue;
        game.open(feature.c_str());
        // An event that is over, or a house that opens later, says so.
        EXPECT_FALSE(kit::PopUps::all().empty()) << feature;
        ModuleManager::closeAllModule();
        kit::PopUps::hideAll();
    }
    EXPECT_EQ(game.gold(), 14000) << "looking costs nothing";
}
