// Checks that every button in the city, in its two menus and in the activities window leads somewhere. Also
// checks that the player can reach every feature with taps.
#include <boost/regex.hpp>
#include <fstream>

#include "engine/display/Image.h"
#include "engine/text/Characters.h"
#include "engine/text/Text.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesView.h"
#include "game/modules/scene/parts/SceneBuild.h"
#include "kit/Button.h"
#include "kit/PopUps.h"
#include "visits/Visit.h"

using game::ModuleManager;

namespace {

// The names of buttons that open nothing. They change something in the city, or close the open window.
const std::set<std::string> OPENING_NOTHING = {"", "close", "chatHandle", "缩放", "sound"};
// These features have no door. They belong to the start of the game, to the city itself, to battles or to the
// guide. The last one exists only in builds for developers.
const std::set<std::string> WITHOUT_DOOR = {"login", "createCharacter", "downloadRes", "main",
                                            "scene", "battle",          "NewGuide",    "Logger"};
// The city has this building, but the game has no feature for it.
const std::string BUILDING_WITHOUT_FEATURE = "联盟";

// Buttons and buildings, with their names and their positions on the stage.
using Doors = std::vector<std::pair<std::string, engine::Point>>;

Doors reachableDoors(Visitor& visitor) {
    Doors found;
    for (const auto& object : visitor.reachableObjects("triggered"))
        if (!OPENING_NOTHING.contains(object->name()))
            found.emplace_back(object->name(), Visitor::centreOf(*object));
    for (const auto& object : visitor.reachableObjects("touch"))
        if (const auto* building = dynamic_cast<game::scene::SceneBuild*>(object->parent()))
            found.emplace_back(building->data()->name, Visitor::centreOf(*object));
    return found;
}

void expectDoorsOpen(Visitor& visitor, const std::function<void()>& openMenu) {
    openMenu();
    const engine::Ref<engine::Object> openWindow(ModuleManager::showingWindow());
    const Doors doors = reachableDoors(visitor);
    EXPECT_GT(doors.size(), 5u);
    for (const auto& [name, position] : doors) {
        ASSERT_TRUE(visitor.returnToCity()) << "the player must be able to return to the city with taps";
        openMenu();
        visitor.tap(position);
        visitor.passSeconds(1);
        EXPECT_EQ(visitor.isReadable("功能未开放"), name == BUILDING_WITHOUT_FEATURE) << name;
        // The menu itself does not count as something new. It closes at each tap, even if the tap opens
        // nothing.
        const auto isNew = [&](const engine::Object* shown) { return shown && shown != openWindow.get(); };
        EXPECT_TRUE(
            isNew(ModuleManager::showingWindow()) || ModuleManager::showingFullWindow() ||
            std::ranges::any_of(kit::PopUps::all(), [&](const auto& popUp) { return isNew(popUp.get()); }))
            << name << " must open something";
    }
    visitor.returnToCity();
}

/// Everything that the player can see: each object with its text and its texture.
using VisibleContent =
    std::set<std::tuple<const engine::DisplayObject*, std::string, const engine::Texture*>>;

VisibleContent visibleContent(Visitor& visitor) {
    VisibleContent content;
    for (const auto& object : Visitor::visibleObjects(visitor.stage())) {
        const auto* text = dynamic_cast<const engine::Text*>(object.get());
        const auto* image = dynamic_cast<const engine::Image*>(object.get());
        content.emplace(object.get(), text ? text->text() : "", image ? image->texture() : nullptr);
    }
    return content;
}

Doors buttonsBelow(Visitor& visitor, engine::Point top) {
    Doors buttons;
    for (const auto& object : visitor.reachableObjects("triggered")) {
        const auto* button = dynamic_cast<const kit::Button*>(object.get());
        const engine::Point position = Visitor::centreOf(*object);
        if (button && button->isEnabled() && position.y > top.y)
            buttons.emplace_back(Visitor::describe(*object), position);
    }
    return buttons;
}

void showEntry(Visitor& visitor, int entry) {
    EXPECT_TRUE(visitor.returnToCity());
    kit::List& strip = *ModuleManager::openByName("activities", false)
                            ->view<game::activities::ActivitiesView>()
                            ->listNavition;
    visitor.passSeconds(1);
    strip.setSelectedIndex(entry);
    visitor.passSeconds(0.5);
}

/// One row of the table in src/game/modules/README.md: the taps that lead to some features, and the names of
/// these features.
struct MapRow {
    std::vector<std::string> taps, features;
};

std::string withoutSpaces(std::string words) {
    std::erase(words, ' ');
    return words;
}

std::vector<std::string> splitCell(std::string text, char separator) {
    std::erase(text, '`');
    std::vector<std::string> words = engine::split(withoutSpaces(text), separator);
    std::erase(words, "");
    return words;
}

std::vector<MapRow> readFeatureMap() {
    enum { TAPS = 2, NAMES = 4 };
    std::vector<MapRow> rows;
    std::ifstream file("src/game/modules/README.md");
    bool isInTable = false;
    for (std::string line; std::getline(file, line);)
        if (line.starts_with("|--"))
            isInTable = true;
        else if (const auto cells = engine::split(line, '|'); isInTable && cells.size() > NAMES)
            rows.push_back({splitCell(cells[TAPS], '>'), splitCell(cells[NAMES], ',')});
    return rows;
}

/// Returns the name of the icon in the activities window whose picture contains this word. If there is none,
/// returns the word itself.
std::string iconNameFor(const std::string& word) {
    std::ifstream file("content/catalogue/activities.txt");
    const boost::regex icon("(\\w+):[^,{|]*\\|" + word + "\\|");
    for (std::string line; std::getline(file, line);)
        if (boost::smatch found;
            line.starts_with("activities/icon-") && boost::regex_search(line, found, icon))
            return "activity-" + found[1].str();
    return word;
}

/// Returns whether the object is a button with this word on it. The word can be the button's label or any
/// other text on the button.
bool isButtonWith(const std::string& word, engine::DisplayObject& object) {
    auto* button = dynamic_cast<kit::Button*>(&object);
    return button && std::ranges::any_of(Visitor::visibleObjects(*button), [&](const auto& part) {
               const auto* words = dynamic_cast<const engine::Text*>(part.get());
               return words && withoutSpaces(words->text()) == word;
           });
}

bool tapIfReachable(Visitor& visitor, const std::string& word) {
    const std::string icon = iconNameFor(word);
    for (const auto& object : visitor.reachableObjects())
        if (object->name() == word || object->name() == icon || isButtonWith(word, *object)) {
            visitor.tap(Visitor::centreOf(*object));
            return true;
        }
    for (const auto& [name, position] : reachableDoors(visitor))
        if (name == word) {
            visitor.tap(position);
            return true;
        }
    return false;
}

/// Taps the button with this word. If no finger can reach the button, first scrolls every list on the screen.
/// Returns false if there is no such button.
bool scrollAndTap(Visitor& visitor, const std::string& word) {
    if (tapIfReachable(visitor, word))
        return true;
    for (const auto& object : Visitor::visibleObjects(visitor.stage()))
        if (auto* list = dynamic_cast<kit::List*>(object.get()))
            for (int row = 0; row < list->dataProvider()->size(); ++row) {
                list->scrollToIndex(row);
                visitor.passSeconds(0.2);
                if (tapIfReachable(visitor, word))
                    return true;
            }
    return false;
}

}  // namespace

TEST(Doors, LeadToEveryFeatureAsTheReadmeSays) {
    Visitor visitor(1);
    // At this time, the world boss can be fought.
    visitor.server().switches.setTimeOfDay(20 * 60 + 35);
    visitor.enterFor(allVisits());
    std::vector<std::string> doorless = ModuleManager::availableModules();
    for (const auto& [taps, names] : readFeatureMap()) {
        if (taps.empty() || taps[0].starts_with('('))
            continue;
        ASSERT_TRUE(visitor.returnToCity());
        for (const std::string& tap : taps) {
            EXPECT_TRUE(scrollAndTap(visitor, tap)) << "there must be a button for " << tap;
            visitor.passSeconds(1);
        }
        for (const std::string& name : names) {
            const auto* view = ModuleManager::getViewByName(name);
            EXPECT_TRUE(view && view->isOnStage()) << name << " must open";
            std::erase(doorless, name);
        }
    }
    for (const std::string& name : doorless)
        EXPECT_TRUE(WITHOUT_DOOR.contains(name)) << name << " must have a button that leads to it";
}

TEST(Doors, OfTheCityAndItsMenusAllLeadSomewhere) {
    Visitor visitor(1);
    visitor.enterFor({});
    expectDoorsOpen(visitor, [] {});
    for (const char* menu : {"历练", "更多"})
        expectDoorsOpen(visitor, [&] {
            visitor.tap(menu);
            visitor.passSeconds(1);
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
        const engine::Point pageTop = strip.toStage({0, strip.height()});
        for (const auto& [name, position] : buttonsBelow(visitor, pageTop)) {
            showEntry(visitor, entry);
            // An earlier tap may have claimed a reward, so that the button is no longer there.
            if (!std::ranges::count(buttonsBelow(visitor, pageTop), std::pair(name, position)))
                continue;
            const VisibleContent contentBefore = visibleContent(visitor);
            const std::size_t requestsBefore = visitor.server().receivedRequests().size();
            visitor.tap(position);
            visitor.passSeconds(0.5);
            EXPECT_TRUE(visibleContent(visitor) != contentBefore ||
                        visitor.server().receivedRequests().size() != requestsBefore)
                << name << " on page " << entry << " must change something";
            EXPECT_FALSE(visitor.isReadable("未开放")) << name << " on page " << entry;
        }
    }
}
