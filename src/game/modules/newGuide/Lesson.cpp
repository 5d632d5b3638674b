/*
 * Finds lessons and steps by number, works out where a returning player resumes, and supplies the
 * functions from which the tables of steps are written. The action functions only return closures,
 * which the controller runs when it enters a step. The wait functions return plain data, which the
 * controller turns into listeners, timers or checks.
 */
#include "game/modules/newGuide/Lesson.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/newGuide/NewGuideController.h"
#include "game/modules/newGuide/NewGuideView.h"
#include "game/modules/newGuide/lessons/Lessons.h"

namespace game::newGuide {

const Step* Lesson::findStep(int number) const {
    const auto found = std::ranges::find(steps, number, &Step::number);
    return found == steps.end() ? nullptr : &*found;
}

const Lesson* lessonOf(int step) {
    // Built at the first call and never changed afterwards. The controller keeps pointers to
    // lessons, steps and waits across calls, so they must not move.
    static const std::vector<Lesson> lessons = allLessons();
    const auto found =
        std::ranges::find_if(lessons, [&](const Lesson& lesson) { return lesson.findStep(step); });
    return found == lessons.end() ? nullptr : &*found;
}

int stepToResume(int step) {
    const auto partOf = [](int number) {
        const Lesson* lesson = lessonOf(number);
        return lesson && lesson->isTutorial ? lesson : nullptr;
    };
    // With firstStep 10010 and dependentSteps {10012, 10015}, step 10013 resumes at 10010, but
    // 10016 resumes at 10016. The default {0, 0} sends no positive step back.
    if (const Lesson* part = partOf(step))
        return part->dependentSteps.first <= step && step <= part->dependentSteps.second ? part->firstStep
                                                                                         : step;
    // The tutorial does not have this step any more. Begin the part to which it belonged, or else the
    // opening.
    const Lesson* part = partOf(step / 1000 * 1000);
    // The integer division drops the last three digits, so a missing step 12345 is looked up as
    // 12000.
    return part ? part->firstStep : OPENING;
}

std::vector<Step> operator+(std::vector<Step> steps, const std::vector<Step>& more) {
    steps.insert(steps.end(), more.begin(), more.end());
    return steps;
}

// Actions ---------------------------------------------------------------------------------------------------

LessonAction hostessSays(int talk) {
    // Captures by value, here and in the actions below, because the closure outlives the arguments
    // of this call.
    return [=](auto& guide) { guide.layer().showTalker(talk); };
}

LessonAction say(int talk, Point offset) {
    return [=](auto& guide) { guide.layer().showBaseTalker(talk, offset); };
}

LessonAction explainButton(int talk, std::string icon) {
    return [=](auto& guide) { guide.layer().showLabel(talk, icon); };
}

LessonAction showCourse(int course) {
    return [=](auto& guide) { guide.layer().showCourse(course); };
}

LessonAction dim(double alpha) {
    return [=](auto& guide) { guide.pointer.dim(alpha); };
}

LessonAction pointAt(std::string control, PointerOptions options) {
    return [=](auto& guide) { guide.pointer.pointAt(control, options); };
}

LessonAction allowAllTouches() {
    return [](auto& guide) { guide.pointer.allowAllTouches(); };
}

LessonAction setMode(std::string feature, std::string event, Value value) {
    return [=](auto& guide) { guide.setMode(feature, event, value); };
}

LessonAction pauseBattle() {
    // The battle receives true now, and false once a step begins that does not set this mode
    // again.
    return setMode("battle", "Pause");
}

LessonAction sendEvent(std::string feature, std::string event, Value data) {
    // Unlike a mode, the event is not recorded, so nothing is undone when the step ends.
    return [=](auto&) { ModuleManager::tell(feature, event, data); };
}

LessonAction closeAllWindows() {
    return [](auto&) { ModuleManager::closeAllModule(); };
}

// Events that end a step ------------------------------------------------------------------------------------

Wait tap() {
    return {Wait::Kind::Tap};
}

Wait seconds(double seconds) {
    return {.kind = Wait::Kind::Seconds, .seconds = seconds};
}

Wait controlEvent(std::string control, std::string event, int stepOffset) {
    // The 0 is the delay in seconds, so the step ends as soon as the event arrives.
    return {Wait::Kind::ControlEvent, std::move(control), std::move(event), 0, stepOffset};
}

Wait featureEvent(std::string feature, std::string event, int stepOffset) {
    return {Wait::Kind::FeatureEvent, std::move(feature), std::move(event), 0, stepOffset};
}

Wait controlShown(std::string control) {
    return {Wait::Kind::ControlShown, std::move(control)};
}

Wait popUpClosed(std::string popUp) {
    return {Wait::Kind::PopUpClosed, std::move(popUp)};
}

Wait callbackCalled() {
    return {Wait::Kind::Callback};
}

Wait impossibleAfter(std::string feature, std::string event) {
    // With offset 0, endStep() only marks the step as pointless, and the next checkProgress()
    // gives it up.
    return featureEvent(std::move(feature), std::move(event), 0);
}

}  // namespace game::newGuide
