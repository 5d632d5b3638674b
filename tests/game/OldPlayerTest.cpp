// A player whose data comes from an old version of the server can continue to play. That version, which wrote
// old-player.json, had only a third of today's features.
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
    // These are screens from before the player enters the city, the city itself, and the guide.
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
        // If an event is over or a building is not open yet, a message must say so.
        EXPECT_FALSE(kit::PopUps::all().empty()) << feature;
        ModuleManager::closeAllModule();
        kit::PopUps::hideAll();
    }
    EXPECT_EQ(game.gold(), 14000) << "looking costs nothing";
}
