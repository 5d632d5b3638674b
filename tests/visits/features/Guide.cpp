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
/// Where the lessons begin that the city starts for a new level, and others that need no battle. Those of the
/// tutorial lead on to its end.
constexpr int UNLOCKS[] = {19000, 20000, 21000, 22000, 23000, 24000,
                           25000, 27000, 29000, 30000, 31000, 32000};
constexpr int OTHERS[] = {26000, 11000, 12000, 13000, 15000, 16000, 14000, 10000, 9000};
constexpr int MOST_OBEYED = 30, MOST_TAPS = 4000;

bool isGuiding() {
    return ModuleManager::getModuleByName(GUIDE) && ModuleManager::ask(GUIDE, "isGuiding").toBool();
}

/// A question or a tip that lies over the guide, who waits until it is answered.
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

// Each time another lesson, a little or a good way into it.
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

// However it was disturbed, every lesson lets him go in the end.
void checkThatHeIsFree(Visitor& visitor) {
    if (!ModuleManager::getModuleByName(GUIDE))
        return;
    for (int taps = 0; taps < MOST_TAPS && isGuiding(); ++taps) {
        const engine::DisplayObject* skip = engine::findShown("skip");
        if (!answerWhatCoversHer(visitor))
            skip ? visitor.tap(skip) : obey(visitor);
        visitor.pass(0.5);
        // After a skipped battle the tutorial goes on in the city.
        if (!isGuiding()) {
            EXPECT_TRUE(visitor.returnToCity());
            visitor.pass(1);
        }
    }
    EXPECT_FALSE(isGuiding()) << "a lesson never ends";
    // The alchemy hears of the experience that battles bring when it is opened, or the player comes back.
    visitor.server().dropConnections();
    visitor.pass(1);
    visitor.reconnect();
    visitor.pass(2);
    EXPECT_FALSE(engine::findShown("guideOverlay"));
    EXPECT_TRUE(game::RewardListTip::enbabled) << "rewards are no longer told";
}

// Who speaks, and the lessons' pictures. Which of them a random lesson comes to is a matter of luck.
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
                      // Above that the city listens to no guide.
                      .prepare = [](localserver::Player& player) { player.user().set("level", 40); },
                      .open = learn,
                      .tour = showWordsAndLessons,
                      .check =
                          [](Visitor& visitor) {
                              checkThatHeIsFree(visitor);
                              // Its layer stays over the city, whoever called the guide.
                              if (ModuleManager::getModuleByName(GUIDE))
                                  ModuleManager::removeModule(GUIDE);
                          }});

}  // namespace
