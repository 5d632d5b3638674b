// Leads the player through the steps of a lesson (see Lesson.h), on top of the screens of other features.
//
// A lesson must never block the game. So a step ends if the control at which it points stays missing, hidden
// or disabled. If the player makes no progress for a long time, a button appears that skips the lesson. Steps
// that end with a tap anywhere do not need this button.
#pragma once

#include "engine/display/Touch.h"
#include "engine/time/Clock.h"
#include "game/base/Controller.h"
#include "game/modules/newGuide/NewGuideModel.h"
#include "game/modules/newGuide/NewGuidePointer.h"
#include "game/modules/newGuide/NewGuideView.h"

namespace game::newGuide {

class NewGuideController : public ControllerOf<NewGuideModel, NewGuideView> {
public:
    /// Returns whether a lesson is running.
    bool isAction() const { return currentLesson; }
    /// Returns false if the game does not have the lesson's feature, or if the player wants no lessons.
    static bool explains(const Lesson& lesson);

    // Functions for the actions of steps.
    NewGuideView& layer() const { return *view(); }
    void showSkipButton();
    void setMode(const std::string& feature, const std::string& event, const Value& value);
    /// Begins a part of the tutorial that the player has skipped but needs now. After it, the present part
    /// begins again.
    void playSkippedPart(int part);
    /// Returns a callback that begins the next step. It does nothing if the present step is already over.
    Callback<> nextStepCallback();
    /// Returns the data of the last event that has ended a step.
    const Value& eventData() const { return eventData_; }

    /// Points at controls on other screens, as the present step demands.
    NewGuidePointer pointer;

    /// The card from the first pack that the player has opened. It is none before that, and after a restart
    /// of the game.
    Value cardFromFirstPack;

protected:
    void initialize() override;
    void onDispose() override;

private:
    struct ActiveMode {
        std::string feature, event;
        Value value;
        bool operator==(const ActiveMode&) const = default;
    };

    void beginTutorialIfNeeded();
    void endTutorial();
    void onAction(Event& event);

    void nextStep() { jumpToStep(currentStep->number + 1); }
    void jumpToStep(int number);
    void action(int number);
    void enterStep(const Step& next);
    void waitFor(const Wait& wait);
    void listenTo(DisplayObject& control, const Wait& wait);
    void waitForTap(const Wait& wait);
    void endStepIfCovered(const Wait& wait);
    void endStep(const Wait& wait, const Value& data = {});
    bool isMet(const Wait& wait) const;
    void endModes(const std::vector<ActiveMode>& endedModes);

    void checkProgress();
    void onTouch(const engine::Touch& touch);
    /// Moves the arrow and the hole to the control at which the step points. Returns whether something that
    /// the step needs is missing.
    bool updatePointer();

    void onSkip();
    /// Ends a step that can't succeed any more.
    void giveUpStep();
    /// Returns the first step of the part that comes next, or 0 after the last part. If a part is postponed,
    /// it comes next if `isPartDone` is true, and is skipped otherwise. Also clears `postponedPart`.
    int takeNextPart(bool isPartDone);
    /// Ends the lesson, waits for the end of a running battle, and begins the part of the tutorial with this
    /// first step. 0 ends the tutorial.
    void continueWith(int first);
    void beginNextPart();
    void stopLesson();
    void finishLesson();
    void failLesson(int number, const std::string& message);

    const Lesson* currentLesson = nullptr;
    const Step* currentStep = nullptr;
    std::vector<ActiveMode> activeModes, stepModes;
    Value eventData_;

    /// Owns everything that the present step waits for, and is disposed at the end of the step.
    Ref<Object> stepOwner = make<Object>();
    /// The events of controls that are not visible yet.
    std::vector<const Wait*> pendingWaits;
    Ref<DelayedCall> progressCheck;
    /// The time since the player last touched the hole or reached a new highest step. It does not count while
    /// a pop-up covers the control or the guide.
    double idleSeconds = 0;
    /// The time since the lesson reached its highest step. It does not count while a pop-up covers the
    /// control or the guide.
    double stuckSeconds = 0;
    /// How long something that the step needs has been missing.
    double missingSeconds = 0;
    /// The highest step that the lesson has reached.
    int highestStep = 0;
    /// Whether the step has already found everything that it needs.
    bool hasFoundAll = false;
    /// Whether an event has shown that the step can't succeed any more. checkProgress() then gives it up.
    bool isPointless = false;

    /// How often each part of the tutorial was begun again. The keys are the first steps of the parts.
    std::map<int, int> partRepeats;
    /// The part that begins again when the player has finished a part that he had skipped before. 0: none.
    int postponedPart = 0;
    /// The part of the tutorial that begins when the running battle is over. 0 ends the tutorial.
    int partAfterBattle = 0;
    bool isAwaitingBattleEnd = false;
    bool isTutorialEndReported = false;
};

}  // namespace game::newGuide
