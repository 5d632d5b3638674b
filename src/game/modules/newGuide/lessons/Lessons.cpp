/*
 * Assembles the lessons that the guide can run and translates step numbers into checkpoints. The
 * parts of the tutorial come first and are marked as such; the lessons about buttons and new
 * features follow unmarked. The checkpoint table is keyed by step number, so renumbering a step in
 * a lesson means changing its entry here too.
 */
#include "game/modules/newGuide/lessons/Lessons.h"

#include "game/manager/DataManager.h"
#include "game/modules/newGuide/NewGuideController.h"
#include "game/modules/newGuide/NewGuideView.h"
#include "game/records/card/FirstSpell.h"
#include "game/records/common/UserData.h"

namespace game::newGuide {

namespace {

// Steps and their checkpoints. Checkpoint 10030 ends the tutorial, so it comes last.
constexpr std::pair<int, int> CHECKPOINTS[] = {
    {10000, 10001}, {10001, 10002}, {10003, 10003}, {10011, 10004}, {10018, 10005}, {10025, 10006},
    {10029, 10007}, {10035, 10008}, {11002, 10009}, {11004, 10010}, {11005, 10011}, {12003, 10012},
    {12004, 10013}, {12006, 10014}, {13001, 10015}, {13004, 10016}, {13006, 10017}, {13007, 10018},
    {14002, 10019}, {14003, 10020}, {14013, 10021}, {14015, 10022}, {14023, 10023}, {14025, 10024},
    {15001, 10025}, {15002, 10026}, {15004, 10027}, {16002, 10028}, {16004, 10029}, {16006, 10031},
    {16007, 10030}};

}  // namespace

void explainSpell(NewGuideController& guide) {
    static const std::map<int, int> COURSES{{11001, 9}, {12001, 10}, {13001, 11}};
    // at() throws for a spell without an entry, so a new first spell needs its picture in the map.
    // Spell 12001, for example, shows picture 10.
    guide.layer().showCourse(COURSES.at(firstSpellOf(DataManager::userData->career_id)));
}

std::vector<Lesson> allLessons() {
    std::vector<Lesson> lessons{openingStory(), firstBattle(),  career(),    firstPack(),
                                firstDeck(),    secondBattle(), firstTask(), farewell()};
    // Each part needs at least one step, because back() reads the last one. For career(), the mode
    // spans 11000 to 11005.
    for (Lesson& part : lessons) {
        part.isTutorial = true;
        // During the tutorial, the city does not show its own arrow.
        part.modes.push_back({part.firstStep, part.steps.back().number, "scene", "setIsGuide"});
    }
    // Appended after the loop, so that these lessons get neither the tutorial mark nor the city
    // mode.
    for (const auto& list : {lessonsAboutButtons(), lessonsAboutNewFeatures()})
        lessons.insert(lessons.end(), list.begin(), list.end());
    return lessons;
}

int checkpointOf(int step) {
    // Only an exact match counts: step 10003 gives 10003, but 10004 gives 0.
    const auto found = std::ranges::find(CHECKPOINTS, step, &std::pair<int, int>::first);
    return found == std::end(CHECKPOINTS) ? 0 : found->second;
}

}  // namespace game::newGuide
