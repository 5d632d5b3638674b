#include "game/modules/newGuide/NewGuideController.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/display/Stage.h"
#include "engine/display/Touch.h"
#include "game/controls/AfterBattle.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/battle/BattleModule.h"
#include "game/modules/newGuide/NewGuideModule.h"
#include "game/modules/newGuide/lessons/Lessons.h"
#include "game/net/SocketManager.h"
#include "game/records/common/UserData.h"
#include "kit/DoubleClick.h"
#include "kit/PopUps.h"

namespace game::newGuide {

namespace {

constexpr double TICK_SECONDS = 1.0 / 30;
// A step is given up if a control that it needs has not appeared after this time. The first limit is for the
// tutorial, the second one for other lessons.
constexpr double MAX_TUTORIAL_MISSING_SECONDS = 12, MAX_MISSING_SECONDS = 6;
// A step is given up if a control that it needs has disappeared for this time.
constexpr double MAX_HIDDEN_SECONDS = 3;
// The skip button appears if the player has not touched the hole for this time, outside or during a battle.
constexpr double MAX_IDLE_SECONDS = 40, MAX_BATTLE_IDLE_SECONDS = 60;
// The skip button also appears if the player has reached no new step for this time.
constexpr double MAX_STUCK_SECONDS = 180;
constexpr int MAX_PART_REPEATS = 2;

constexpr int TUTORIAL_OVER_CHECKPOINT = 10030;

}  // namespace

void NewGuideController::initialize() {
    owner()->on("Action", this, &NewGuideController::onAction);
    owner()->on("SetStep", this, [this](Event& event) { model()->reportCheckpoint(event.data.toInt()); });
    view()->on("initialize", this, &NewGuideController::beginTutorialIfNeeded);
    // A lost connection closes all windows, so the lesson can't continue. During the tutorial it even ends
    // the game.
    gameEvents().on("ConnectionLost", this, [this] {
        if (currentLesson && !currentLesson->isTutorial)
            finishLesson();
    });
}

// The tutorial ---------------------------------------------------------------------------------------------

void NewGuideController::beginTutorialIfNeeded() {
    const UserData& player = *DataManager::userData;
    const int start = stepToResume(player.new_step_point);
    const bool isFirstBattle = player.isGuideRunning() && start < SECOND_BATTLE;
    // All battles use the same record, so overwrite the settings of another player who signed in before.
    BattleInfoData& battle = battle::BattleModule::info();
    battle.isOpenMenu = !isFirstBattle;
    battle.dorpCardType = isFirstBattle ? 2 : 1;
    if (!player.isGuideRunning())
        return;
    view()->initGuide();
    jumpToStep(start);
}

void NewGuideController::endTutorial() {
    if (!isTutorialEndReported)
        model()->reportCheckpoint(TUTORIAL_OVER_CHECKPOINT);
    DataManager::userData->is_newer = 1;
    battle::BattleModule::info().isOpenMenu = true;
    view()->disposeGuide();
    log("新手指导完成");
}

bool NewGuideController::explains(const Lesson& lesson) {
    return (lesson.isTutorial || BuildSettings::number("lessons") != 0) &&
           (lesson.neededFeature.empty() || ModuleManager::isAvailable(lesson.neededFeature));
}

void NewGuideController::onAction(Event& event) {
    const Lesson* lessonToBegin = lessonOf(event.data.toInt());
    if (isAction() || isAwaitingBattleEnd ||
        (lessonToBegin && !lessonToBegin->neededControl.empty() &&
         !NewGuidePointer::locate(lessonToBegin->neededControl)))
        return;
    jumpToStep(event.data.toInt());
}

// Steps ----------------------------------------------------------------------------------------------------

void NewGuideController::jumpToStep(int number) {
    action(number);
}

// If the step ends at once, the next step begins before this function sends the checkpoint. So the server
// gets the later checkpoint first.
void NewGuideController::action(int number) {
    const Ref<NewGuideController> keepAlive(this);
    log("新手指导 step:" + std::to_string(number));
    const Lesson* next = lessonOf(number);
    if (!next)
        return failLesson(number, "there is no such step");
    currentLesson = next;
    if (number == next->firstStep && !explains(*next))
        return finishLesson();
    model()->guideStep = number;
    try {
        enterStep(*currentLesson->findStep(number));
    } catch (const std::exception& error) {
        return failLesson(number, error.what());
    }
    const int checkpoint = checkpointOf(number);
    if (isDisposed() || !checkpoint)
        return;
    isTutorialEndReported |= checkpoint == TUTORIAL_OVER_CHECKPOINT;
    model()->reportCheckpoint(checkpoint);
}

void NewGuideController::enterStep(const Step& next) {
    currentStep = &next;
    stepOwner->dispose();
    stepOwner = make<Object>();
    pendingWaits.clear();
    missingSeconds = 0;
    // Returning to an earlier step is no progress: a player who drops a card in the wrong place again and
    // again must also get the skip button.
    if (next.number > highestStep || next.number == currentLesson->firstStep) {
        highestStep = next.number;
        idleSeconds = stuckSeconds = 0;
    }
    hasFoundAll = isPointless = false;
    if (!progressCheck)
        progressCheck = every(TICK_SECONDS, this, &NewGuideController::checkProgress);
    const std::vector<ActiveMode> formerModes = activeModes;
    pointer.reset();
    stepModes.clear();
    view()->beginShowingStep();
    for (const FeatureMode& mode : currentLesson->modes)
        if (mode.firstStep <= next.number && next.number <= mode.lastStep)
            setMode(mode.feature, mode.event, mode.value);
    for (const LessonAction& action : next.actions)
        action(*this);
    view()->finishShowingStep();
    pointer.showOn(*view());
    kit::ignoreDoubleClick(view());

    const Ref<Object> currentOwner = stepOwner;
    view()->stage()->on("touch", currentOwner.get(), [this](Event& event) { onTouch(Touch::of(event)); });
    for (const Wait& wait : next.waits)
        if (!currentOwner->isDisposed())
            waitFor(wait);
    // End the old modes last. For example, a battle that continues may at once raise the event for which this
    // step waits.
    std::vector<ActiveMode> endedModes;
    if (!currentOwner->isDisposed())
        for (const ActiveMode& mode : formerModes)
            if (std::ranges::find(stepModes, mode) == stepModes.end())
                endedModes.push_back(mode);
    endModes(endedModes);
    if (next.waits.empty() && !currentOwner->isDisposed())
        currentLesson->findStep(next.number + 1) ? nextStep() : finishLesson();
}

void NewGuideController::setMode(const std::string& feature, const std::string& event, const Value& value) {
    const ActiveMode mode{feature, event, value};
    stepModes.push_back(mode);
    if (std::ranges::find(activeModes, mode) != activeModes.end())
        return;
    activeModes.push_back(mode);
    ModuleManager::tell(feature, event, value);
}

void NewGuideController::endModes(const std::vector<ActiveMode>& endedModes) {
    for (const ActiveMode& mode : endedModes)
        std::erase(activeModes, mode);
    for (const ActiveMode& mode : endedModes)
        ModuleManager::tellIfBuilt(mode.feature, mode.event, false);
}

// Waiting for the end of a step -----------------------------------------------------------------------------

void NewGuideController::waitFor(const Wait& wait) {
    switch (wait.kind) {
        case Wait::Kind::Tap:
            return waitForTap(wait);
        case Wait::Kind::Seconds:
            after(wait.seconds, stepOwner.get(), [this, &wait] { endStep(wait); });
            return;
        case Wait::Kind::FeatureEvent:
            ModuleManager::front(wait.target).on(wait.event, stepOwner.get(), [this, &wait](Event& event) {
                endStep(wait, event.data);
            });
            return;
        case Wait::Kind::ControlEvent:
            if (DisplayObject* control = NewGuidePointer::locate(wait.target))
                listenTo(*control, wait);
            else
                pendingWaits.push_back(&wait);
            return;
        case Wait::Kind::ControlShown:
            if (isMet(wait))
                endStep(wait);
            return;
        // The pop-up may not have opened yet, so only checkProgress() looks whether it is gone. A callback
        // begins the next step by itself.
        case Wait::Kind::PopUpClosed:
        case Wait::Kind::Callback:
            return;
    }
}

void NewGuideController::listenTo(DisplayObject& control, const Wait& wait) {
    control.on(wait.event, stepOwner.get(), [this, &wait](Event& event) {
        if (wait.seconds == 0)
            return endStep(wait, event.data);
        after(wait.seconds, stepOwner.get(), [this, &wait, data = event.data] { endStep(wait, data); });
    });
}

// Waits for a touch that begins and ends during this step, anywhere on the screen. A finger that has touched
// the screen since the former step does not count.
void NewGuideController::waitForTap(const Wait& wait) {
    const auto onTouch = [this, &wait, finger = Ref<Touch>(), wasCovered = false](Event& event) mutable {
        Touch& touch = Touch::of(event);
        if (touch.began()) {
            finger = &touch;
            wasCovered = view()->hasSpoken() && PopUps::isCovered(view());
        } else if (touch.ended() && finger == &touch) {
            wasCovered ? endStepIfCovered(wait) : endStep(wait);
        }
    };
    view()->stage()->on("touch", stepOwner.get(), onTouch);
}

// Ends the step, unless the tap has just closed the pop-up that covered the text. In that case, the player
// still has to read the text.
void NewGuideController::endStepIfCovered(const Wait& wait) {
    after(0, stepOwner.get(), [this, &wait] {
        if (PopUps::isCovered(view()))
            endStep(wait);
    });
}

bool NewGuideController::isMet(const Wait& wait) const {
    if (wait.kind == Wait::Kind::ControlShown)
        return NewGuidePointer::locate(wait.target);
    // A pop-up whose pictures are still loading is invisible, so search all pop-ups.
    const auto isTarget = [&](const auto& popUp) { return popUp->name() == wait.target; };
    return wait.kind == Wait::Kind::PopUpClosed && std::ranges::none_of(PopUps::all(), isTarget);
}

void NewGuideController::endStep(const Wait& wait, const Value& data) {
    if (wait.stepOffset == 0) {
        isPointless = true;
        return;
    }
    eventData_ = data;
    jumpToStep(currentStep->number + wait.stepOffset);
}

Callback<> NewGuideController::nextStepCallback() {
    return {stepOwner.get(), [this] { nextStep(); }};
}

// Skipping and giving up ------------------------------------------------------------------------------------

void NewGuideController::checkProgress() {
    const Ref<Object> currentOwner = stepOwner;
    for (const Wait* wait : std::vector(pendingWaits))
        if (DisplayObject* control = NewGuidePointer::locate(wait->target)) {
            std::erase(pendingWaits, wait);
            listenTo(*control, *wait);
        }
    for (const Wait& wait : currentStep->waits)
        if (!currentOwner->isDisposed() && isMet(wait))
            endStep(wait);
    if (currentOwner->isDisposed())
        return;
    const bool isMissing = updatePointer();
    hasFoundAll |= !isMissing;
    missingSeconds = isMissing ? missingSeconds + TICK_SECONDS : 0;
    if (!pointer.isObstructed(*view())) {
        idleSeconds += TICK_SECONDS;
        stuckSeconds += TICK_SECONDS;
    }
    // Outside the tutorial, a missing control may be a building that the server has closed. So give up sooner
    // there.
    const double maxMissingSeconds =
        currentLesson->isTutorial ? MAX_TUTORIAL_MISSING_SECONDS : MAX_MISSING_SECONDS;
    if (isPointless || missingSeconds > (hasFoundAll ? MAX_HIDDEN_SECONDS : maxMissingSeconds))
        return giveUpStep();
    const bool canTap = std::ranges::any_of(currentStep->waits,
                                            [](const Wait& wait) { return wait.kind == Wait::Kind::Tap; });
    const bool isStuck = idleSeconds > (hooks().isInBattle() ? MAX_BATTLE_IDLE_SECONDS : MAX_IDLE_SECONDS) ||
                         stuckSeconds > MAX_STUCK_SECONDS;
    if (isStuck && !canTap)
        showSkipButton();
}

// A player who uses the control in the hole does not need the skip button, unless he has been stuck for too
// long.
void NewGuideController::onTouch(const Touch& touch) {
    if (!view()->letsThrough(touch))
        return;
    idleSeconds = 0;
    if (stuckSeconds <= MAX_STUCK_SECONDS)
        view()->removeSkipButton();
}

void NewGuideController::showSkipButton() {
    view()->showSkipButton({this, &NewGuideController::onSkip});
}

bool NewGuideController::updatePointer() {
    const bool hasTarget = !pointer.isPointing() || pointer.showOn(*view());
    if (PopUps::isShown(&LoadServiceBar::instance()))
        return false;
    const auto isHopeless = [&](const Wait& wait) {
        switch (wait.kind) {
            case Wait::Kind::ControlEvent:
                return !NewGuidePointer::locate(wait.target);
            case Wait::Kind::FeatureEvent:
                return !pointer.isPointing() && !hooks().isInBattle();
            case Wait::Kind::ControlShown:
                // The player opens this control himself when he taps the hole, so it may take long.
                return !pointer.isPointing();
            default:
                return false;
        }
    };
    return !hasTarget || (!currentStep->waits.empty() && std::ranges::all_of(currentStep->waits, isHopeless));
}

void NewGuideController::onSkip() {
    view()->endStory(true);
    if (currentLesson->firstStep == OPENING)
        jumpToStep(currentLesson->nextPart);
    else if (currentLesson->isTutorial)
        continueWith(takeNextPart(false));
    else
        finishLesson();
}

void NewGuideController::giveUpStep() {
    // A lost connection ends the whole lesson, which then begins again when the player is back. So wait until it
    // is clear whether the connection is lost. Until then, checkProgress() calls this function again and again.
    if (SocketManager::isConnectionDead())
        return;
    log("step " + std::to_string(currentStep->number) + " has become pointless");
    if (currentStep->fallbackStep)
        jumpToStep(currentStep->fallbackStep);
    else if (currentLesson->isTutorial)
        continueWith(++partRepeats[currentLesson->firstStep] > MAX_PART_REPEATS ? takeNextPart(false)
                                                                                : currentLesson->firstStep);
    else
        finishLesson();
}

void NewGuideController::playSkippedPart(int part) {
    postponedPart = currentLesson->firstStep;
    after(0, stepOwner.get(), [this, part] { jumpToStep(part); });
}

int NewGuideController::takeNextPart(bool isPartDone) {
    const int postponed = std::exchange(postponedPart, 0);
    return !postponed ? currentLesson->nextPart : isPartDone ? postponed : lessonOf(postponed)->nextPart;
}

void NewGuideController::continueWith(int first) {
    stopLesson();
    partAfterBattle = first;
    isAwaitingBattleEnd = true;
    afterBattle(this, &NewGuideController::beginNextPart);
}

void NewGuideController::beginNextPart() {
    isAwaitingBattleEnd = false;
    ModuleManager::closeAllModule();
    if (partAfterBattle)
        return jumpToStep(partAfterBattle);
    endTutorial();
    owner()->dispatch("GuideOver");
}

void NewGuideController::finishLesson() {
    const Lesson& finishedLesson = *currentLesson;
    if (const int next = takeNextPart(true))
        return jumpToStep(next);
    stopLesson();
    if (finishedLesson.isTutorial)
        endTutorial();
    owner()->dispatch("GuideOver");
    if (!finishedLesson.openedDoor.empty())
        ModuleManager::tell("scene", "GuideActionComplete", finishedLesson.openedDoor);
}

void NewGuideController::stopLesson() {
    currentLesson = nullptr;
    stepOwner->dispose();
    if (progressCheck)
        std::exchange(progressCheck, nullptr)->cancel();
    if (view() && !view()->isDisposed()) {
        view()->beginShowingStep();
        view()->finishShowingStep();
        view()->endStory(false);
        pointer.reset();
        pointer.allowAllTouches();
        pointer.showOn(*view());
    }
    endModes(std::vector(activeModes));
}

void NewGuideController::failLesson(int number, const std::string& message) {
    log("步骤出错:" + std::to_string(number) + "   message:" + message);
    const std::string doorToOpen = currentLesson ? currentLesson->openedDoor : "";
    stopLesson();
    owner()->dispatch("GuideOver");
    ModuleManager::removeModule(NewGuideModule::NAME);
    if (!doorToOpen.empty())
        ModuleManager::tell("scene", "GuideActionComplete", doorToOpen);
}

void NewGuideController::onDispose() {
    stopLesson();
    Controller::onDispose();
}

}  // namespace game::newGuide
