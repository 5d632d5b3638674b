// Whatever can be pressed in the city, in its two menus and in the activities leads somewhere.
#include "engine/display/Image.h"
#include "engine/text/Text.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesView.h"
#include "game/modules/scene/parts/SceneBuild.h"
#include "kit/Button.h"
#include "kit/PopUps.h"
#include "visits/Visit.h"

using game::ModuleManager;

namespace {

// These change something of the city itself, or close the window that is open.
const std::set<std::string> NOWHERE = {"", "close", "chatHandle", "缩放", "sound"};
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
        // A menu closes at each tap, whether that leads anywhere or not.
        const auto isNew = [&](const engine::Object* shown) { return shown && shown != here.get(); };
        EXPECT_TRUE(
            isNew(ModuleManager::showingWindow()) || ModuleManager::showingFullWindow() ||
            std::ranges::any_of(kit::PopUps::all(), [&](const auto& popUp) { return isNew(popUp.get()); }))
            << name << " opens nothing";
    }
    visitor.returnToCity();
}

/// What can be seen, piece by piece.
using Sight = std::set<std::tuple<const engine::DisplayObject*, std::string, const engine::Texture*>>;

Sight sightOf(Visitor& visitor) {
    Sight sight;
    for (const auto& object : Visitor::visibleIn(visitor.stage())) {
        const auto* words = dynamic_cast<const engine::Text*>(object.get());
        const auto* image = dynamic_cast<const engine::Image*>(object.get());
        sight.emplace(object.get(), words ? words->text() : "", image ? image->texture() : nullptr);
    }
    return sight;
}

Doors buttonsBelow(Visitor& visitor, engine::Point top) {
    Doors all;
    for (const auto& object : visitor.reachable("triggered")) {
        const auto* button = dynamic_cast<const kit::Button*>(object.get());
        const engine::Point place = Visitor::middleOf(*object);
        if (button && button->isEnabled() && place.y > top.y)
            all.emplace_back(Visitor::describe(*object), place);
    }
    return all;
}

void showEntry(Visitor& visitor, int entry) {
    EXPECT_TRUE(visitor.returnToCity());
    kit::List& strip = *ModuleManager::openByName("activities", false)
                            ->view<game::activities::ActivitiesView>()
                            ->listNavition;
    visitor.pass(1);
    strip.setSelectedIndex(entry);
    visitor.pass(0.5);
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

TEST(Doors, OfTheActivitiesAllLeadSomewhere) {
    Visitor visitor(1);
    visitor.enterFor(allVisits());
    showEntry(visitor, 0);
    const kit::List& strip = *ModuleManager::view<game::activities::ActivitiesView>()->listNavition;
    const int entries = strip.dataProvider()->size();
    EXPECT_GT(entries, 20);
    for (int entry = 0; entry < entries; ++entry) {
        showEntry(visitor, entry);
        const engine::Point page = strip.toStage({0, strip.height()});
        for (const auto& [name, place] : buttonsBelow(visitor, page)) {
            showEntry(visitor, entry);
            // An earlier press may have claimed what stood here.
            if (!std::ranges::count(buttonsBelow(visitor, page), std::pair(name, place)))
                continue;
            const Sight before = sightOf(visitor);
            const std::size_t asked = visitor.server().received().size();
            visitor.tap(place);
            visitor.pass(0.5);
            EXPECT_TRUE(sightOf(visitor) != before || visitor.server().received().size() != asked)
                << name << " on page " << entry << " does nothing";
            EXPECT_FALSE(visitor.isReadable("未开放")) << name << " on page " << entry;
        }
    }
}
