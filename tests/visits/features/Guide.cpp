#include "engine/core/RandomGenerator.h"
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
/// The first steps of lessons that the city starts when a new level opens a feature.
constexpr int NEW_LEVEL_LESSONS[] = {19000, 20000, 21000, 22000, 23000, 24000,
                                     25000, 27000, 29000, 30000, 31000, 32000};
// The first steps of other lessons that need no battle. The lessons of the tutorial continue until its end.
constexpr int OTHER_LESSONS[] = {26000, 11000, 12000, 13000, 15000, 16000, 14000, 10000, 9000};
constexpr int MAX_LESSON_STEPS = 30, MAX_TAPS = 4000;

bool isGuiding() {
    return ModuleManager::getModuleByName(GUIDE) && ModuleManager::ask(GUIDE, "isGuiding").toBool();
}

/// A lesson waits while a question or a tip covers the guide's layer. This function then taps a button of
/// that question or tip. Returns false if nothing covers the layer.
bool answerPopUp(Visitor& visitor) {
    if (!kit::PopUps::isCovered(ModuleManager::view<game::newGuide::NewGuideView>()))
        return false;
    const auto buttons = visitor.reachableObjects("triggered");
    if (buttons.empty())
        return false;
    visitor.tap(buttons.back());
    return true;
}

void followGuide(Visitor& visitor) {
    const auto* overlay = engine::findShown<game::newGuide::NewGuideOverlay>("guideOverlay");
    const engine::Rect litArea = overlay ? overlay->hole() : engine::Rect();
    visitor.tap(litArea.isEmpty() ? engine::Point{visitor.stage().width() / 2, 30} : litArea.centre());
    visitor.passSeconds(0.5);
}

// Starts another lesson each time, and follows it for a random number of steps.
void startNextLesson(Visitor& visitor) {
    static std::size_t next = engine::randomGenerator()() % 100;
    const bool isForNewLevel = ++next % 2;
    const std::size_t lesson = next / 2;
    ModuleManager::closeAllModule();
    game::RewardListTip::enbabled = !isForNewLevel;
    ModuleManager::registerModule(GUIDE)->dispatch(
        "Action", isForNewLevel ? NEW_LEVEL_LESSONS[lesson % std::size(NEW_LEVEL_LESSONS)]
                                : OTHER_LESSONS[lesson % std::size(OTHER_LESSONS)]);
    for (unsigned left = engine::randomGenerator()() % MAX_LESSON_STEPS; left > 0 && isGuiding(); --left)
        followGuide(visitor);
}

// Every lesson must end at some time, even if the player has disturbed it.
void finishLesson(Visitor& visitor) {
    if (!ModuleManager::getModuleByName(GUIDE))
        return;
    for (int taps = 0; taps < MAX_TAPS && isGuiding(); ++taps) {
        const engine::DisplayObject* skip = engine::findShown("skip");
        if (!answerPopUp(visitor))
            skip ? visitor.tap(skip) : followGuide(visitor);
        visitor.passSeconds(0.5);
        // After a skipped battle, the tutorial continues in the city.
        if (!isGuiding()) {
            EXPECT_TRUE(visitor.returnToCity());
            visitor.passSeconds(1);
        }
    }
    EXPECT_FALSE(isGuiding()) << "every lesson must end";
    // The client learns how much experience battles have brought when alchemy is opened, or when the player
    // signs in again. So cut the connection.
    visitor.server().dropConnections();
    visitor.passSeconds(1);
    visitor.reconnect();
    visitor.passSeconds(2);
    EXPECT_FALSE(engine::findShown("guideOverlay"));
    EXPECT_TRUE(game::RewardListTip::enbabled) << "the client must show rewards again after the lesson";
}

// Takes pictures of the speaker and of all pictures in lessons. A random lesson shows only some of them.
void showLessonPictures(Visitor& visitor) {
    constexpr int SPEECH_STEP = 2003, COURSES[] = {1, 2, 3, 4, 5, 7, 8, 9, 10, 11};
    finishLesson(visitor);
    auto& layer = *ModuleManager::view<game::newGuide::NewGuideView>();
    const auto show = [&](const std::string& picture, const auto& step) {
        layer.beginShowingStep();
        layer.showOverlay();
        step();
        layer.finishShowingStep();
        visitor.savePicture(picture);
    };
    show("talker", [&] { layer.showTalker(SPEECH_STEP); });
    for (const int course : COURSES)
        show("lesson" + std::to_string(course), [&] { layer.showCourse(course); });
    layer.beginShowingStep();
    layer.hideOverlay();
    layer.finishShowingStep();
}

const RegisteredVisit guide({.feature = GUIDE,
                             // From this level to level 42, no new level opens a feature. So the city does
                             // not start a lesson of its own.
                             .prepare =
                                 [](localserver::Player& player) { player.userData().set("level", 40); },
                             .open = startNextLesson,
                             .tour = showLessonPictures,
                             .check =
                                 [](Visitor& visitor) {
                                     finishLesson(visitor);
                                     // The guide's layer stays over the city after every lesson. Remove it.
                                     if (ModuleManager::getModuleByName(GUIDE))
                                         ModuleManager::removeModule(GUIDE);
                                 }});

}  // namespace
