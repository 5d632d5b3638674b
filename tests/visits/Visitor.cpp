#include "visits/Visitor.h"

#include <boost/core/demangle.hpp>
#include <cstdlib>
#include <fstream>

#include "engine/core/RandomGenerator.h"
#include "game/controls/ActivityPage.h"
#include "game/controls/windows/Window.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesView.h"
#include "kit/Button.h"
#include "kit/PopUps.h"
#include "visits/FaintWords.h"
#include "visits/Visit.h"

using namespace engine;
using game::ModuleManager;

namespace {

constexpr double MONDAY_SECONDS = 1798416000, HOUR_SECONDS = 3600;
// This is enough to wait for the end of a battle of two against two in which the player never plays well.
constexpr int MAX_ATTEMPTS = 2500;
constexpr int LEVEL = 60;

// Sets the time and the random numbers, and returns the size of the screen. This must happen before the game
// and its server start. SCREEN=1280x720 in the environment chooses another size.
Visitor::Size prepareSeededRun(unsigned seed) {
    // Without a PATH, the game finds no browser in which it could open web pages. With a fixed time zone, the
    // hour is the same on every computer.
    setenv("PATH", "", 1);
    setenv("TZ", "UTC", 1);
    tzset();
    RealTime::stopAt(MONDAY_SECONDS + (10 + seed) % (7 * 24) * HOUR_SECONDS);
    randomGenerator().seed(seed);
    Visitor::Size size{seed % 2 ? 960 : 1136, 640};
    if (const char* chosenSize = std::getenv("SCREEN"))
        std::sscanf(chosenSize, "%dx%d", &size.width, &size.height);
    return size;
}

void makeRich(localserver::Player& player) {
    player.userData().set("level", LEVEL);
    player.userData().set("silver", 5'000'000);
    for (const char* currency : {"gold", "gold_ticket", "medal", "sum_score"})
        player.userData().set(currency, 50'000);
}

std::string labelOf(const DisplayObject& object) {
    const auto* button = dynamic_cast<const kit::Button*>(&object);
    return button ? button->label() : "";
}

bool isAvoided(const DisplayObject& object) {
    for (const Visit& visit : allVisits())
        for (const std::string& name : visit.avoid)
            if (Visitor::hasNameOrLabel(object, name))
                return true;
    return false;
}

}  // namespace

Visitor::Visitor(unsigned seed) : Visitor(prepareSeededRun(seed)) {
}

Visitor::Visitor(Size screen) : WholeGame(screen.width, screen.height, true) {
}

void Visitor::enterFor(const std::vector<Visit>& visits) {
    server().on.onEnter([visits, isPrepared = false](localserver::Player& player) mutable {
        if (std::exchange(isPrepared, true))
            return;
        makeRich(player);
        for (const Visit& visit : visits)
            if (visit.prepare)
                visit.prepare(player);
        // Some visits prepare a low level. This is only right if they are alone, because a low level closes
        // the other features.
        if (visits.size() > 1)
            player.userData().set("level", LEVEL);
    });
    enter("visitor");
    passSeconds(1);
}

localserver::Player& Visitor::player() {
    return *server().players.findOrCreate("visitor");
}

bool Visitor::open(const Visit& visit) {
    openedFeature = visit.feature;
    if (visit.open) {
        visit.open(*this);
        passSeconds(1);
        return true;
    }
    const Ref<game::Module> module = ModuleManager::registerModule(openedFeature);
    // The feature may load its pictures first.
    passSeconds(0.3);
    game::View* view = module ? module->view() : nullptr;
    if (dynamic_cast<game::ActivityPage*>(view))
        return openActivityPage(engine::Ref<const DisplayObject>(view));
    if (!view || view->windowKind() == game::View::WindowKind::None)
        return false;
    ModuleManager::openByView(view, false);
    passSeconds(1);
    return true;
}

bool Visitor::openActivityPage(const engine::Ref<const DisplayObject>& page) {
    kit::List& strip = *ModuleManager::openByName("activities", false)
                            ->view<game::activities::ActivitiesView>()
                            ->listNavition;
    passSeconds(1);
    for (int index = 0; index < strip.dataProvider()->size() && !page->isOnStage(); ++index) {
        strip.setSelectedIndex(index);
        strip.scrollToIndex(index);
        passSeconds(0.5);
    }
    EXPECT_TRUE(page->isOnStage()) << "the activities window must list " << openedFeature
                                   << ". The Visit of this feature must prepare that";
    passSeconds(0.5);
    return page->isOnStage();
}

// The way back ----------------------------------------------------------------------------------------------

bool Visitor::isInCity() {
    const DisplayObject* campaign = ModuleManager::getViewByName("scene")->find("冒险");
    // Look for windows among the pop-ups, too. The cards after a won battle cover the city, but not its
    // border, where the button of the campaign is.
    const auto isWindow = [](const auto& popUp) { return dynamic_cast<const game::Window*>(popUp.get()); };
    return !ModuleManager::showingWindow() && !ModuleManager::showingFullWindow() &&
           std::ranges::none_of(kit::PopUps::all(), isWindow) && isTouchableAtCentre(*campaign);
}

bool Visitor::returnToCity() {
    for (int attempt = 0; attempt < MAX_ATTEMPTS && !isInCity(); ++attempt) {
        if (!reconnect())
            tapTowardsCity(attempt);
        passSeconds(0.6);
    }
    return isInCity();
}

// Taps a close button. If there is none, or if it does not help, taps the top of the screen or any other
// control.
void Visitor::tapTowardsCity(int attempt) {
    const Objects targets = reachableObjects();
    const auto closeButton = std::find_if(targets.rbegin(), targets.rend(), [](const auto& object) {
        return object->name() == "close" || labelOf(*object) == "取消";
    });
    if (closeButton != targets.rend() && attempt % 4 != 3)
        tap(centreOf(**closeButton));
    else if (targets.empty() || randomGenerator()() % 4 == 0)
        tap({stage().width() / 2, 2});
    else
        tap(centreOf(*targets[randomGenerator()() % targets.size()]));
}

bool Visitor::reconnect() {
    for (const auto& object : reachableObjects())
        if (labelOf(*object) == "重连中") {
            tap(object);
            passSeconds(2);
            return true;
        }
    return false;
}

// What is on the screen -------------------------------------------------------------------------------------

Visitor::Objects Visitor::visibleObjects(Container& top) {
    Objects objects;
    const auto collect = [&](const auto& again, Container& container) -> void {
        for (const auto& child : container.children()) {
            if (!child->isVisible())
                continue;
            objects.push_back(child);
            if (auto* below = dynamic_cast<Container*>(child.get()))
                again(again, *below);
        }
    };
    collect(collect, top);
    return objects;
}

Visitor::Objects Visitor::reachableObjects(std::string_view event) {
    Objects objects = visibleObjects(stage());
    std::erase_if(objects, [&](const auto& object) {
        return !object->hasListener(event) || !isTouchableAtCentre(*object) || !mayTap(centreOf(*object));
    });
    return objects;
}

Point Visitor::centreOf(const DisplayObject& object) {
    return object.toStage(object.contentBounds().centre());
}

bool Visitor::isTouchableAtCentre(const DisplayObject& object) {
    const Point middle = centreOf(object);
    const DisplayObject* hit = stage().contentBounds().contains(middle) ? stage().hitTest(middle) : nullptr;
    while (hit && hit != &object)
        hit = hit->parent();
    return hit;
}

bool Visitor::mayTap(Point point) {
    for (const DisplayObject* hit = stage().hitTest(point); hit; hit = hit->parent())
        if (isAvoided(*hit))
            return false;
    return true;
}

bool Visitor::hasNameOrLabel(const DisplayObject& object, const std::string& nameOrLabel) {
    return nameOrLabel == object.name() || nameOrLabel == labelOf(object);
}

std::string Visitor::describe(const DisplayObject& object) {
    std::string description = boost::core::demangle(typeid(object).name());
    description.erase(0, description.rfind(':', description.find('<')) + 1);
    for (const std::string& more : {object.name(), labelOf(object)})
        if (!more.empty())
            description += " " + more;
    return description;
}

// Time ------------------------------------------------------------------------------------------------------

void Visitor::savePicture(const std::string& name, double seconds) {
    passSeconds(seconds);
    const std::string number = std::to_string(1000 + ++pictureCount).substr(1);
    const std::string title =
        number + "-" + openedFeature + (openedFeature.empty() || name.empty() ? "" : "-") + name;
    save(title);
    std::ofstream list(pictureFolder + "faint-words.txt", std::ios::app);
    for (const auto& [words, contrast] : findFaintWords(picture(), stage()))
        list << title << "  " << contrast << "  " << words << '\n';
}
