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
const std::set<std::string> NOWHERE = {"", "close", "chatHandle", "缩放", "sound"};
// These features have no door. They belong to the start of the game, to the city itself, to battles or to the
// guide. The last one exists only in builds for developers.
const std::set<std::string> COME_BY_THEMSELVES = {"login", "createCharacter", "downloadRes", "main",
                                                  "scene", "battle",          "NewGuide",    "Logger"};
// The city has this building, but the game has no feature for it.
const std::string NOT_BUILT = "联盟";

// Buttons and buildings, with their names and their positions on the stage.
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
        // The menu itself does not count as something new. It closes at each tap, even if the tap opens
        // nothing.
        const auto isNew = [&](const engine::Object* shown) { return shown && shown != here.get(); };
        EXPECT_TRUE(
            isNew(ModuleManager::showingWindow()) || ModuleManager::showingFullWindow() ||
            std::ranges::any_of(kit::PopUps::all(), [&](const auto& popUp) { return isNew(popUp.get()); }))
            << name << " opens nothing";
    }
    visitor.returnToCity();
}

/// Everything that the player can see: each object with its text and its texture.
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

/// One row of the table in src/game/modules/README.md: the taps that lead to some features, and the names of
/// these features.
struct Feature {
    std::vector<std::string> taps, names;
};

std::string withoutBlanks(std::string words) {
    std::erase(words, ' ');
    return words;
}

std::vector<std::string> listIn(std::string text, char separator) {
    std::erase(text, '`');
    std::vector<std::string> words = engine::split(withoutBlanks(text), separator);
    std::erase(words, "");
    return words;
}

std::vector<Feature> theMap() {
    enum { TAPS = 2, NAMES = 4 };
    std::vector<Feature> rows;
    std::ifstream file("src/game/modules/README.md");
    bool isInTable = false;
    for (std::string line; std::getline(file, line);)
        if (line.starts_with("|--"))
            isInTable = true;
        else if (const auto cells = engine::split(line, '|'); isInTable && cells.size() > NAMES)
            rows.push_back({listIn(cells[TAPS], '>'), listIn(cells[NAMES], ',')});
    return rows;
}

/// Returns the name of the icon in the activities window whose picture contains this word. If there is none,
/// returns the word itself.
std::string iconWith(const std::string& word) {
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
    return button && std::ranges::any_of(Visitor::visibleIn(*button), [&](const auto& part) {
               const auto* words = dynamic_cast<const engine::Text*>(part.get());
               return words && withoutBlanks(words->text()) == word;
           });
}

bool tapInSight(Visitor& visitor, const std::string& word) {
    const std::string icon = iconWith(word);
    for (const auto& object : visitor.reachable())
        if (object->name() == word || object->name() == icon || isButtonWith(word, *object)) {
            visitor.tap(Visitor::middleOf(*object));
            return true;
        }
    for (const auto& [name, place] : doors(visitor))
        if (name == word) {
            visitor.tap(place);
            return true;
        }
    return false;
}

/// Taps the button with this word. If no finger can reach the button, first scrolls every list on the screen.
/// Returns false if there is no such button.
bool tapOn(Visitor& visitor, const std::string& word) {
    if (tapInSight(visitor, word))
        return true;
    for (const auto& object : Visitor::visibleIn(visitor.stage()))
        if (auto* list = dynamic_cast<kit::List*>(object.get()))
            for (int row = 0; row < list->dataProvider()->size(); ++row) {
                list->scrollToIndex(row);
                visitor.pass(0.2);
                if (tapInSight(visitor, word))
                    return true;
            }
    return false;
}

}  // namespace

TEST(Doors, LeadToEveryFeatureAsTheMapSays) {
    Visitor visitor(1);
    // At this time, the world boss can be fought.
    visitor.server().switches.setTimeOfDay(20 * 60 + 35);
    visitor.enterFor(allVisits());
    std::vector<std::string> doorless = ModuleManager::offered();
    for (const auto& [taps, names] : theMap()) {
        if (taps.empty() || taps[0].starts_with('('))
            continue;
        ASSERT_TRUE(visitor.returnToCity());
        for (const std::string& tap : taps) {
            EXPECT_TRUE(tapOn(visitor, tap)) << "nobody can tap on " << tap;
            visitor.pass(1);
        }
        for (const std::string& name : names) {
            const auto* view = ModuleManager::getViewByName(name);
            EXPECT_TRUE(view && view->isOnStage()) << name << " does not open";
            std::erase(doorless, name);
        }
    }
    for (const std::string& name : doorless)
        EXPECT_TRUE(COME_BY_THEMSELVES.contains(name)) << name << " has no door";
}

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
            // An earlier tap may have claimed a reward, so that the button is no longer there.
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
