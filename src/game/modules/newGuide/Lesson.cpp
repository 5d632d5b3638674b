#include "game/modules/newGuide/Lesson.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/newGuide/NewGuideController.h"
#include "game/modules/newGuide/NewGuideView.h"
#include "game/modules/newGuide/lessons/Lessons.h"

namespace game::newGuide {

const Step* Lesson::find(int number) const {
    const auto found = std::ranges::find(steps, number, &Step::number);
    return found == steps.end() ? nullptr : &*found;
}

const Lesson* lessonOf(int step) {
    static const std::vector<Lesson> all = allLessons();
    const auto found = std::ranges::find_if(all, [&](const Lesson& lesson) { return lesson.find(step); });
    return found == all.end() ? nullptr : &*found;
}

int entryTo(int step) {
    const auto partOf = [](int number) {
        const Lesson* lesson = lessonOf(number);
        return lesson && lesson->isTutorial ? lesson : nullptr;
    };
    if (const Lesson* part = partOf(step))
        return part->indoors.first <= step && step <= part->indoors.second ? part->first : step;
    // The game does not have this step any more. Begin the part of the tutorial to which it belonged.
    const Lesson* part = partOf(step / 1000 * 1000);
    return part ? part->first : OPENING;
}

std::vector<Step> operator+(std::vector<Step> steps, const std::vector<Step>& more) {
    steps.insert(steps.end(), more.begin(), more.end());
    return steps;
}

// Actions ---------------------------------------------------------------------------------------------------

Deed hostess(int talk) {
    return [=](auto& guide) { guide.layer().showTalker(talk); };
}

Deed say(int talk, Point offset) {
    return [=](auto& guide) { guide.layer().showBaseTalker(talk, offset); };
}

Deed announce(int talk, std::string icon) {
    return [=](auto& guide) { guide.layer().showLabel(talk, icon); };
}

Deed course(int course) {
    return [=](auto& guide) { guide.layer().showCourse(course); };
}

Deed dim(double alpha) {
    return [=](auto& guide) { guide.pointer.dim(alpha); };
}

Deed pointAt(std::string control, Pointing pointing) {
    return [=](auto& guide) { guide.pointer.pointAt(control, pointing); };
}

Deed free() {
    return [](auto& guide) { guide.pointer.setFree(); };
}

Deed hold(std::string feature, std::string verb, Value value) {
    return [=](auto& guide) { guide.hold(feature, verb, value); };
}

Deed pause() {
    return hold("battle", "Pause");
}

Deed tell(std::string feature, std::string verb, Value data) {
    return [=](auto&) { ModuleManager::tell(feature, verb, data); };
}

Deed closeAll() {
    return [](auto&) { ModuleManager::closeAllModule(); };
}

// Events that end a step ------------------------------------------------------------------------------------

Wait tap() {
    return {Wait::For::Tap};
}

Wait seconds(double seconds) {
    return {.what = Wait::For::Seconds, .seconds = seconds};
}

Wait event(std::string control, std::string event, int onward) {
    return {Wait::For::Event, std::move(control), std::move(event), 0, onward};
}

Wait news(std::string feature, std::string event, int onward) {
    return {Wait::For::News, std::move(feature), std::move(event), 0, onward};
}

Wait shown(std::string control) {
    return {Wait::For::Shown, std::move(control)};
}

Wait gone(std::string popUp) {
    return {Wait::For::Gone, std::move(popUp)};
}

Wait done() {
    return {Wait::For::Callback};
}

Wait unless(std::string feature, std::string event) {
    return news(std::move(feature), std::move(event), 0);
}

}  // namespace game::newGuide
