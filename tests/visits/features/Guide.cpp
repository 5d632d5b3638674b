#include "engine/core/Chance.h"
#include "engine/display/FindShown.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/newGuide/NewGuideView.h"
#include "game/modules/newGuide/parts/NewGuideOverlay.h"
#include "kit/PopUps.h"
#include "visits/Visit.h"

namespace {

using game::ModuleManager;

constexpr const char* GUIDE = "NewGuide";
/// The first steps of lessons. The city starts the first group when a new level opens a feature. The second
/// group are other lessons that need no battle. The lessons of the tutorial continue until its end.
constexpr int UNLOCKS[] = {19000, 20000, 21000, 22000, 23000, 24000,
                           25000, 27000, 29000, 30000, 31000, 32000};
constexpr int OTHERS[] = {26000, 11000, 12000, 13000, 15000, 16000, 14000, 10000, 9000};
constexpr int MOST_OBEYED = 30, MOST_TAPS = 4000;

bool isGuiding() {
    return ModuleManager::getModuleByName(GUIDE) && ModuleManager::ask(GUIDE, "isGuiding").toBool();
}

/// The guide waits while a question or a tip lies over her. This function taps one of its buttons. It returns
/// false if nothing covers the guide.
bool answerWhatCoversHer(Visitor& visitor) {
    if (!kit::PopUps::isCovered(ModuleManager::view<game::newGuide::NewGuideView>()))
        return false;
    const auto buttons = visitor.reachable("triggered");
    if (buttons.empty())
        return false;
    visitor.tap(buttons.back());
    return true;
}

void obey(Visitor& visitor) {
    const auto* overlay = engine::findShown<game::newGuide::NewGuideOverlay>("guideOverlay");
    const engine::Rect hole = overlay ? overlay->hollow() : engine::Rect();
    visitor.tap(hole.isEmpty() ? engine::Point{visitor.stage().width() / 2, 30} : hole.centre());
    visitor.pass(0.5);
}

// Starts another lesson each time, and follows it for a random number of steps.
void learn(Visitor& visitor) {
    static std::size_t next = engine::chance()() % 100;
    const bool isUnlock = ++next % 2;
    const std::size_t lesson = next / 2;
    ModuleManager::closeAllModule();
    game::RewardListTip::enbabled = !isUnlock;
    ModuleManager::registerModule(GUIDE)->dispatch(
        "Action", isUnlock ? UNLOCKS[lesson % std::size(UNLOCKS)] : OTHERS[lesson % std::size(OTHERS)]);
    for (unsigned left = engine::chance()() % MOST_OBEYED; left > 0 && isGuiding(); --left)
        obey(visitor);
}

// Every lesson must end at some time, even if the player has disturbed it.
void checkThatHeIsFree(Visitor& visitor) {
    if (!ModuleManager::getModuleByName(GUIDE))
        return;
    for (int taps = 0; taps < MOST_TAPS && isGuiding(); ++taps) {
        const engine::DisplayObject* skip = engine::findShown("skip");
        if (!answerWhatCoversHer(visitor))
            skip ? visitor.tap(skip) : obey(visitor);
        visitor.pass(0.5);
        // After a skipped battle, the tutorial continues in the city.
        if (!isGuiding()) {
            EXPECT_TRUE(visitor.returnToCity());
            visitor.pass(1);
        }
    }
    EXPECT_FALSE(isGuiding()) << "a lesson never ends";
    // The client learns how much experience battles have brought when alchemy is opened, or when the player
    // signs in again. So cut the connection.
    visitor.server().dropConnections();
    visitor.pass(1);
    visitor.reconnect();
    visitor.pass(2);
    EXPECT_FALSE(engine::findShown("guideOverlay"));
    EXPECT_TRUE(game::RewardListTip::enbabled) << "rewards are no longer told";
}

// Takes pictures of the speaker and of all pictures in lessons. A random lesson shows only some of them.
void showWordsAndLessons(Visitor& visitor) {
    constexpr int TALK = 2003, COURSES[] = {1, 2, 3, 4, 5, 7, 8, 9, 10, 11};
    checkThatHeIsFree(visitor);
    auto& layer = *ModuleManager::view<game::newGuide::NewGuideView>();
    const auto show = [&](const std::string& picture, const auto& step) {
        layer.beginStep();
        layer.showOverlay();
        step();
        layer.endStep();
        visitor.look(picture);
    };
    show("talker", [&] { layer.showTalker(TALK); });
    for (const int course : COURSES)
        show("lesson" + std::to_string(course), [&] { layer.showCourse(course); });
    layer.beginStep();
    layer.hideOverlay();
    layer.endStep();
}

const Visiting guide({.feature = GUIDE,
                      // Above this level, the city starts no lessons.
                      .prepare = [](localserver::Player& player) { player.user().set("level", 40); },
                      .open = learn,
                      .tour = showWordsAndLessons,
                      .check =
                          [](Visitor& visitor) {
                              checkThatHeIsFree(visitor);
                              // The guide's layer stays over the city after every lesson. Remove it.
                              if (ModuleManager::getModuleByName(GUIDE))
                                  ModuleManager::removeModule(GUIDE);
                          }});

}  // namespace
