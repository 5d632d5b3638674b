#include "game/modules/newGuide/NewGuideController.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/display/Stage.h"
#include "engine/display/Touch.h"
#include "game/controls/AfterBattle.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/battle/BattleModule.h"
#include "game/modules/newGuide/NewGuideModel.h"
#include "game/modules/newGuide/NewGuideModule.h"
#include "game/modules/newGuide/NewGuideView.h"
#include "game/modules/newGuide/lessons/Lessons.h"
#include "game/records/common/UserData.h"
#include "kit/DoubleClick.h"
#include "kit/PopUps.h"

namespace game::newGuide {

namespace {

constexpr double TICK = 1.0 / 30;
// How long a control may be missing before the step is given up: in the tutorial, in other lessons, and if it
// was already there. A control may appear late, but one that has disappeared seldom returns.
constexpr double MOST_UNSEEN = 12, MOST_UNSEEN_LATER = 6, MOST_GONE = 3;
constexpr double PATIENCE = 40, PATIENCE_IN_BATTLE = 60;
// A player who touches the hole for such a long time without reaching a new step also gets the skip button.
constexpr double MOST_TRYING = 180;
constexpr int MOST_REPEATS = 2;

constexpr int TUTORIAL_OVER = 10030;

}  // namespace

NewGuideView& NewGuideController::layer() const {
    return *view<NewGuideView>();
}

void NewGuideController::initialize() {
    owner()->on("Action", this, &NewGuideController::onAction);
    owner()->on("SetStep", this,
                [this](Event& event) { model<NewGuideModel>()->setStep(event.data.toInt()); });
    view()->on("initialize", this, &NewGuideController::beginTutorial);
    // A lost connection closes all windows, so the lesson can't continue. During the tutorial it even ends
    // the game.
    gameEvents().on("ConnectionLost", this, [this] {
        if (lesson && !lesson->isTutorial)
            finish();
    });
}

// The tutorial ---------------------------------------------------------------------------------------------

void NewGuideController::beginTutorial() {
    const UserData& player = *DataManager::userData;
    const int start = entryTo(player.new_step_point);
    const bool isFirstBattle = player.isBeingTaught() && start < SECOND_BATTLE;
    // All battles use the same record, so overwrite the settings of another player who signed in before.
    BattleInfoData& battle = battle::BattleModule::info();
    battle.isOpenMenu = !isFirstBattle;
    battle.dorpCardType = isFirstBattle ? 2 : 1;
    if (!player.isBeingTaught())
        return;
    layer().initGuide();
    jumpToStep(start);
}

void NewGuideController::endTutorial() {
    if (!isTutorialReported)
        model<NewGuideModel>()->setStep(TUTORIAL_OVER);
    DataManager::userData->is_newer = 1;
    battle::BattleModule::info().isOpenMenu = true;
    layer().disposeGuide();
    log("新手指导完成");
}

void NewGuideController::onAction(Event& event) {
    const Lesson* asked = lessonOf(event.data.toInt());
    if (isAction() || isFollowed ||
        (asked && !asked->onlyWith.empty() && !NewGuidePointer::locate(asked->onlyWith)))
        return;
    jumpToStep(event.data.toInt());
}

// Steps ----------------------------------------------------------------------------------------------------

void NewGuideController::jumpToStep(int number) {
    action(number);
}

// A step without an event to wait for calls this function for the next step, so the server gets the later
// checkpoint first.
void NewGuideController::action(int number) {
    const Ref<NewGuideController> alive(this);
    log("新手指导 step:" + std::to_string(number));
    const Lesson* next = lessonOf(number);
    if (!next)
        return fail(number, "there is no such step");
    lesson = next;
    // Leave the lesson out if the game does not have the feature.
    if (number == next->first && !next->needs.empty() && !ModuleManager::isOffered(next->needs))
        return finish();
    model<NewGuideModel>()->guideStep = number;
    try {
        enter(*lesson->find(number));
    } catch (const std::exception& error) {
        return fail(number, error.what());
    }
    const int checkpoint = checkpointOf(number);
    if (isDisposed() || !checkpoint)
        return;
    isTutorialReported |= checkpoint == TUTORIAL_OVER;
    model<NewGuideModel>()->setStep(checkpoint);
}

void NewGuideController::enter(const Step& next) {
    step = &next;
    ear->dispose();
    ear = make<Object>();
    unheard.clear();
    missed = 0;
    // Returning to an earlier step is no progress: a player who drops a card in the wrong place again and
    // again must also get the skip button.
    if (next.number > furthest || next.number == lesson->first) {
        furthest = next.number;
        waited = tried = 0;
    }
    wasComplete = false;
    if (!watching)
        watching = every(TICK, this, &NewGuideController::watch);
    const std::vector<Held> former = held;
    pointer.reset();
    wanted.clear();
    layer().beginStep();
    for (const Switch& one : lesson->switches)
        if (one.first <= next.number && next.number <= one.last)
            hold(one.feature, one.verb, one.value);
    for (const Deed& deed : next.deeds)
        deed(*this);
    layer().endStep();
    pointer.showOn(layer());
    kit::ignoreDoubleClick(view());

    const Ref<Object> own = ear;
    view()->stage()->on("touch", own.get(), [this](Event& event) { onTouch(Touch::of(event)); });
    for (const Wait& wait : next.waits)
        if (!own->isDisposed())
            begin(wait);
    // End the old modes last. For example, a battle that continues may at once raise the event for which this
    // step waits.
    std::vector<Held> ended;
    if (!own->isDisposed())
        for (const Held& one : former)
            if (std::ranges::find(wanted, one) == wanted.end())
                ended.push_back(one);
    release(ended);
    if (next.waits.empty() && !own->isDisposed())
        lesson->find(next.number + 1) ? nextStep() : finish();
}

void NewGuideController::hold(const std::string& feature, const std::string& verb, const Value& value) {
    const Held one{feature, verb, value};
    wanted.push_back(one);
    if (std::ranges::find(held, one) != held.end())
        return;
    held.push_back(one);
    ModuleManager::tell(feature, verb, value);
}

void NewGuideController::release(const std::vector<Held>& ended) {
    for (const Held& one : ended)
        std::erase(held, one);
    for (const Held& one : ended)
        ModuleManager::tellIfBuilt(one.feature, one.verb, false);
}

// Waiting for the end of a step -----------------------------------------------------------------------------

void NewGuideController::begin(const Wait& wait) {
    switch (wait.what) {
        case Wait::For::Tap:
            return awaitTap(wait);
        case Wait::For::Seconds:
            after(wait.seconds, ear.get(), [this, &wait] { lead(wait); });
            return;
        case Wait::For::News:
            ModuleManager::front(wait.where).on(wait.event, ear.get(), [this, &wait](Event& event) {
                lead(wait, event.data);
            });
            return;
        case Wait::For::Event:
            if (DisplayObject* control = NewGuidePointer::locate(wait.where))
                listenTo(*control, wait);
            else
                unheard.push_back(&wait);
            return;
        case Wait::For::Shown:
            if (isMet(wait))
                lead(wait);
            return;
        // The pop-up may not have opened yet, so only checkProgress() looks whether it is gone. A callback
        // begins the next step by itself.
        case Wait::For::Gone:
        case Wait::For::Callback:
            return;
    }
}

void NewGuideController::listenTo(DisplayObject& control, const Wait& wait) {
    control.on(wait.event, ear.get(), [this, &wait](Event& event) {
        if (wait.seconds == 0)
            return lead(wait, event.data);
        after(wait.seconds, ear.get(), [this, &wait, data = event.data] { lead(wait, data); });
    });
}

// The touch must begin and end during this step, anywhere on the screen. The finger that ended the former
// step may still lie on the screen.
void NewGuideController::awaitTap(const Wait& wait) {
    const auto onTouch = [this, &wait, finger = Ref<Touch>(), wasCovered = false](Event& event) mutable {
        Touch& touch = Touch::of(event);
        if (touch.began()) {
            finger = &touch;
            wasCovered = layer().isSpeaking() && PopUps::isCovered(view());
        } else if (touch.ended() && finger == &touch) {
            wasCovered ? leadIfCovered(wait) : lead(wait);
        }
    };
    view()->stage()->on("touch", ear.get(), onTouch);
}

// If the tap has closed the pop-up that covered the text, the player still has to read the text.
void NewGuideController::leadIfCovered(const Wait& wait) {
    after(0, ear.get(), [this, &wait] {
        if (PopUps::isCovered(view()))
            lead(wait);
    });
}

bool NewGuideController::isMet(const Wait& wait) const {
    // A pop-up whose pictures are still loading is invisible, so search all pop-ups.
    const auto isIt = [&](const auto& popUp) { return popUp->name() == wait.where; };
    return wait.what == Wait::For::Shown  ? NewGuidePointer::locate(wait.where) != nullptr
           : wait.what == Wait::For::Gone ? std::ranges::none_of(PopUps::all(), isIt)
                                          : false;
}

void NewGuideController::lead(const Wait& wait, const Value& data) {
    if (wait.onward == 0)
        return giveUp();
    news = data;
    jumpToStep(step->number + wait.onward);
}

Callback<> NewGuideController::onward() {
    return {ear.get(), [this] { nextStep(); }};
}

// Skipping and giving up ------------------------------------------------------------------------------------

void NewGuideController::watch() {
    const Ref<Object> own = ear;
    for (const Wait* wait : std::vector(unheard))
        if (DisplayObject* control = NewGuidePointer::locate(wait->where)) {
            std::erase(unheard, wait);
            listenTo(*control, *wait);
        }
    for (const Wait& wait : step->waits)
        if (!own->isDisposed() && isMet(wait))
            lead(wait);
    if (own->isDisposed())
        return;
    const bool isMissing = isMissingSomething();
    wasComplete |= !isMissing;
    missed = isMissing ? missed + TICK : 0;
    if (!pointer.isObstructed(layer())) {
        waited += TICK;
        tried += TICK;
    }
    // Wait longer in the tutorial, which every player needs, than for a building that the server may have
    // closed.
    if (missed > (wasComplete ? MOST_GONE : lesson->isTutorial ? MOST_UNSEEN : MOST_UNSEEN_LATER))
        return giveUp();
    const bool canTap =
        std::ranges::any_of(step->waits, [](const Wait& wait) { return wait.what == Wait::For::Tap; });
    const bool isStuck =
        waited > (hooks().isInBattle() ? PATIENCE_IN_BATTLE : PATIENCE) || tried > MOST_TRYING;
    if (isStuck && !canTap)
        offerSkipping();
}

// A player who uses the control in the hole does not need the skip button.
void NewGuideController::onTouch(const Touch& touch) {
    if (!layer().letsThrough(touch))
        return;
    waited = 0;
    if (tried <= MOST_TRYING)
        layer().removeSkipButton();
}

void NewGuideController::offerSkipping() {
    layer().showSkipButton({this, &NewGuideController::onSkip});
}

bool NewGuideController::isMissingSomething() {
    const bool hasTarget = !pointer.isPointing() || pointer.showOn(layer());
    if (PopUps::isShown(&LoadServiceBar::instance()))
        return false;
    const bool isIdle = !pointer.isPointing() && !hooks().isInBattle();
    const auto isHopeless = [&](const Wait& wait) {
        return wait.what == Wait::For::Event  ? !NewGuidePointer::locate(wait.where)
               : wait.what == Wait::For::News ? isIdle
                                              // The player opens this control himself when he taps the hole,
                                              // so it may take long.
                                              : wait.what == Wait::For::Shown && !pointer.isPointing();
    };
    return !hasTarget || (!step->waits.empty() && std::ranges::all_of(step->waits, isHopeless));
}

void NewGuideController::onSkip() {
    layer().endStory(true);
    if (lesson->first == OPENING)
        jumpToStep(lesson->next);
    else if (lesson->isTutorial)
        goOnWith(partAfter(false));
    else
        finish();
}

void NewGuideController::giveUp() {
    log("step " + std::to_string(step->number) + " has become pointless");
    if (step->otherwise)
        jumpToStep(step->otherwise);
    else if (lesson->isTutorial)
        goOnWith(++repeats[lesson->first] > MOST_REPEATS ? partAfter(false) : lesson->first);
    else
        finish();
}

void NewGuideController::makeUpFor(int part) {
    postponed = lesson->first;
    after(0, ear.get(), [this, part] { jumpToStep(part); });
}

// If the player skips the part that he needs for the waiting part, skip the waiting part too.
int NewGuideController::partAfter(bool isDone) {
    const int waiting = std::exchange(postponed, 0);
    return !waiting ? lesson->next : isDone ? waiting : lessonOf(waiting)->next;
}

void NewGuideController::goOnWith(int first) {
    clear();
    following = first;
    isFollowed = true;
    afterBattle(this, &NewGuideController::goOn);
}

void NewGuideController::goOn() {
    isFollowed = false;
    ModuleManager::closeAllModule();
    following ? jumpToStep(following) : endTutorial();
}

void NewGuideController::finish() {
    const Lesson& over = *lesson;
    if (const int next = partAfter(true))
        return jumpToStep(next);
    clear();
    if (over.isTutorial)
        endTutorial();
    owner()->dispatch("GuideOver");
    if (!over.opens.empty())
        ModuleManager::tell("scene", "GuideActionComplete", over.opens);
}

void NewGuideController::clear() {
    lesson = nullptr;
    ear->dispose();
    if (watching)
        std::exchange(watching, nullptr)->cancel();
    if (view() && !view()->isDisposed()) {
        layer().beginStep();
        layer().endStep();
        layer().endStory(false);
        pointer.reset();
        pointer.setFree();
        pointer.showOn(layer());
    }
    release(std::vector(held));
}

void NewGuideController::fail(int number, const std::string& message) {
    log("步骤出错:" + std::to_string(number) + "   message:" + message);
    const std::string opens = lesson ? lesson->opens : "";
    clear();
    owner()->dispatch("GuideOver");
    ModuleManager::removeModule(NewGuideModule::NAME);
    if (!opens.empty())
        ModuleManager::tell("scene", "GuideActionComplete", opens);
}

void NewGuideController::onDispose() {
    clear();
    Controller::onDispose();
}

}  // namespace game::newGuide
