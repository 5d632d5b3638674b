#include "visits/Visitor.h"

#include <boost/core/demangle.hpp>
#include <fstream>

#include "engine/core/Chance.h"
#include "game/controls/EventPage.h"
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

constexpr double A_MONDAY = 1798416000, HOUR = 3600;
// This is enough to wait for the end of a battle of two against two in which the player never plays well.
constexpr int MOST_ATTEMPTS = 2500;
constexpr int LEVEL = 60;

// Sets the time and the random numbers, and returns the size of the screen. This must happen before the game
// and its server start. SCREEN=1280x720 in the environment chooses another size.
Visitor::Size screenAfterSeeding(unsigned seed) {
    // Without a PATH, the game finds no browser in which it could open web pages. With a fixed time zone, the
    // hour is the same on every computer.
    setenv("PATH", "", 1);
    setenv("TZ", "UTC", 1);
    tzset();
    RealTime::stopAt(A_MONDAY + (10 + seed) % (7 * 24) * HOUR);
    chance().seed(seed);
    Visitor::Size size{seed % 2 ? 960 : 1136, 640};
    if (const char* wanted = std::getenv("SCREEN"))
        std::sscanf(wanted, "%dx%d", &size.width, &size.height);
    return size;
}

void makeRich(localserver::Player& player) {
    player.user().set("level", LEVEL);
    player.user().set("silver", 5'000'000);
    for (const char* purse : {"gold", "gold_ticket", "medal", "sum_score"})
        player.user().set(purse, 50'000);
}

std::string labelOf(const DisplayObject& object) {
    const auto* button = dynamic_cast<const kit::Button*>(&object);
    return button ? button->label() : "";
}

bool isAvoided(const DisplayObject& object) {
    for (const Visit& visit : allVisits())
        for (const std::string& name : visit.avoid)
            if (Visitor::isCalled(object, name))
                return true;
    return false;
}

}  // namespace

Visitor::Visitor(unsigned seed) : Visitor(screenAfterSeeding(seed)) {
}

Visitor::Visitor(Size screen) : Played(screen.width, screen.height, true) {
}

void Visitor::enterFor(const std::vector<Visit>& visits) {
    server().on.enter([visits, isPrepared = false](localserver::Player& player) mutable {
        if (std::exchange(isPrepared, true))
            return;
        makeRich(player);
        for (const Visit& visit : visits)
            if (visit.prepare)
                visit.prepare(player);
        // Some visits prepare a low level. This is only right if they are alone, because a low level closes
        // the other features.
        if (visits.size() > 1)
            player.user().set("level", LEVEL);
    });
    enter("visitor");
    pass(1);
}

localserver::Player& Visitor::player() {
    return *server().players.of("visitor");
}

bool Visitor::open(const Visit& visit) {
    feature = visit.feature;
    if (visit.open) {
        visit.open(*this);
        pass(1);
        return true;
    }
    const Ref<game::Module> module = ModuleManager::registerModule(feature);
    // The feature may load its pictures first.
    pass(0.3);
    game::View* view = module ? module->view() : nullptr;
    if (dynamic_cast<game::EventPage*>(view))
        return turnTo(engine::Ref<const DisplayObject>(view));
    if (!view || view->slot() == game::View::Slot::None)
        return false;
    ModuleManager::openByView(view, false);
    pass(1);
    return true;
}

bool Visitor::turnTo(const engine::Ref<const DisplayObject>& page) {
    kit::List& strip = *ModuleManager::openByName("activities", false)
                            ->view<game::activities::ActivitiesView>()
                            ->listNavition;
    pass(1);
    for (int place = 0; place < strip.dataProvider()->size() && !page->isOnStage(); ++place) {
        strip.setSelectedIndex(place);
        strip.scrollToIndex(place);
        pass(0.5);
    }
    EXPECT_TRUE(page->isOnStage()) << "the activities do not list " << feature
                                   << ": its Visit must prepare that";
    pass(0.5);
    return page->isOnStage();
}

// The way back ----------------------------------------------------------------------------------------------

bool Visitor::isInCity() {
    const DisplayObject* campaign = ModuleManager::getViewByName("scene")->find("冒险");
    // Look for windows among the pop-ups, too. The cards after a won battle cover the city, but not its
    // border, where the button of the campaign is.
    const auto isWindow = [](const auto& popUp) { return dynamic_cast<const game::Window*>(popUp.get()); };
    return !ModuleManager::showingWindow() && !ModuleManager::showingFullWindow() &&
           std::ranges::none_of(kit::PopUps::all(), isWindow) && isHitOnItsMiddle(*campaign);
}

bool Visitor::returnToCity() {
    for (int attempt = 0; attempt < MOST_ATTEMPTS && !isInCity(); ++attempt) {
        if (!reconnect())
            tapTowardsCity(attempt);
        pass(0.6);
    }
    return isInCity();
}

// Taps a close button. If there is none, or if it does not help, taps the top of the screen or any other
// control.
void Visitor::tapTowardsCity(int attempt) {
    const Objects all = reachable();
    const auto closer = std::find_if(all.rbegin(), all.rend(), [](const auto& object) {
        return object->name() == "close" || labelOf(*object) == "取消";
    });
    if (closer != all.rend() && attempt % 4 != 3)
        tap(middleOf(**closer));
    else if (all.empty() || chance()() % 4 == 0)
        tap({stage().width() / 2, 2});
    else
        tap(middleOf(*all[chance()() % all.size()]));
}

bool Visitor::reconnect() {
    for (const auto& object : reachable())
        if (labelOf(*object) == "重连中") {
            tap(object);
            pass(2);
            return true;
        }
    return false;
}

// What is on the screen -------------------------------------------------------------------------------------

Visitor::Objects Visitor::visibleIn(Container& top) {
    Objects all;
    const auto collect = [&](const auto& again, Container& container) -> void {
        for (const auto& child : container.children()) {
            if (!child->isVisible())
                continue;
            all.push_back(child);
            if (auto* below = dynamic_cast<Container*>(child.get()))
                again(again, *below);
        }
    };
    collect(collect, top);
    return all;
}

Visitor::Objects Visitor::reachable(std::string_view event) {
    Objects all = visibleIn(stage());
    std::erase_if(all, [&](const auto& object) {
        return !object->hasListener(event) || !isHitOnItsMiddle(*object) || !mayTap(middleOf(*object));
    });
    return all;
}

Point Visitor::middleOf(const DisplayObject& object) {
    return object.toStage(object.contentBounds().centre());
}

bool Visitor::isHitOnItsMiddle(const DisplayObject& object) {
    const Point middle = middleOf(object);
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

bool Visitor::isCalled(const DisplayObject& object, const std::string& nameOrLabel) {
    return nameOrLabel == object.name() || nameOrLabel == labelOf(object);
}

std::string Visitor::describe(const DisplayObject& object) {
    std::string words = boost::core::demangle(typeid(object).name());
    words.erase(0, words.rfind(':', words.find('<')) + 1);
    for (const std::string& more : {object.name(), labelOf(object)})
        if (!more.empty())
            words += " " + more;
    return words;
}

// Time ------------------------------------------------------------------------------------------------------

void Visitor::look(const std::string& name, double seconds) {
    pass(seconds);
    const std::string number = std::to_string(1000 + ++looks).substr(1);
    const std::string title = number + "-" + feature + (feature.empty() || name.empty() ? "" : "-") + name;
    save(title);
    std::ofstream list(pictures + "faint-words.txt", std::ios::app);
    for (const auto& [words, contrast] : faintWords(picture(), stage()))
        list << title << "  " << contrast << "  " << words << '\n';
}
