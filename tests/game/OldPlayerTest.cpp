// A player whose data comes from an old version of the server can continue to play. That version, which wrote
// old-player.json, had only a third of today's features.
#include <fstream>

#include "engine/io/Json.h"
#include "game/FeatureGame.h"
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
    for (const char* excluded : {"login", "createCharacter", "downloadRes", "NewGuide", "scene"})
        if (feature == excluded)
            return false;
    const game::Module* module = ModuleManager::registerModule(feature);
    return module && module->view() && module->view()->windowKind() != game::View::WindowKind::None;
}

}  // namespace

TEST(OldPlayer, KeepsHisProgressAndCanOpenEveryFeature) {
    FeatureGame game;
    game.hasGuide = true;
    Value playerData = game.player().savedData();
    const Value oldData = oldRecord();
    for (const auto& [feature, value] : oldData.members())
        playerData.set(feature, value);
    game.enter();
    game.passSeconds(2);
    const localserver::Player& player = game.player();
    EXPECT_EQ(player.name(), "安青山");
    EXPECT_TRUE(game.isReadable("安青山")) << "the player must see the city, and not the new player's guide";
    EXPECT_EQ(player.number("level"), 31);
    EXPECT_EQ(game.gold(), 14000);
    EXPECT_EQ(localserver::battleCardsInUse(game.player()).size(), 20u);
    for (const std::string& feature : ModuleManager::availableModules()) {
        if (!hasWindow(feature))
            continue;
        game.openFeature(feature.c_str());
        // If an activity is over or a building is not open yet, a message must say so.
        EXPECT_FALSE(kit::PopUps::all().empty()) << feature;
        ModuleManager::closeAllModule();
        kit::PopUps::hideAll();
    }
    EXPECT_EQ(game.gold(), 14000) << "opening the features must not cost any gold";
}
