// Whatever can be pressed in the city and in its two menus leads somewhere.
#include "game/manager/ModuleManager.h"
#include "game/modules/scene/parts/SceneBuild.h"
#include "kit/PopUps.h"
#include "visits/Visit.h"

using game::ModuleManager;

namespace {

// These show or hide something of the city itself, or the window that is open.
const std::set<std::string> NOWHERE = {"", "close", "chatHandle", "缩放"};
// The city has it, the game does not.
const std::string NOT_BUILT = "联盟";

using Doors = std::vector<std::pair<std::string, engine::Point>>;

Doors doors(Visitor& visitor) {
    Doors all;
    for (const auto& object : visitor.reachable("triggered"))
        if (!NOWHERE.contains(object->name()))
            all.emplace_back(object->name(), Visitor::middleOf(*object));
    for (const auto& object : visitor.reachable("touch"))
        if (const auto* house = dynamic_cast<game::scene::SceneBuild*>(object->parent()))
            all.emplace_back(house->data()->name, Visitor::middleOf(*object));
    return all;
}

void expectDoorsOpen(Visitor& visitor, const std::function<void()>& goThere) {
    goThere();
    const engine::Ref<engine::Object> here(ModuleManager::showingWindow());
    const Doors all = doors(visitor);
    EXPECT_GT(all.size(), 5u);
    for (const auto& [name, place] : all) {
        ASSERT_TRUE(visitor.returnToCity()) << "no tap leads back to the city";
        goThere();
        visitor.tap(place);
        visitor.pass(1);
        EXPECT_EQ(visitor.isReadable("功能未开放"), name == NOT_BUILT) << name;
        EXPECT_TRUE(ModuleManager::showingWindow() != here.get() || ModuleManager::showingFullWindow() ||
                    kit::PopUps::all().size() > (here ? 1u : 0u))
            << name << " opens nothing";
    }
    visitor.returnToCity();
}

}  // namespace

TEST(Doors, OfTheCityAndItsMenusAllLeadSomewhere) {
    Visitor visitor(1);
    visitor.enterFor({});
    expectDoorsOpen(visitor, [] {});
    for (const char* menu : {"历练", "更多"})
        expectDoorsOpen(visitor, [&] {
            visitor.tap(menu);
            visitor.pass(1);
        });
}
