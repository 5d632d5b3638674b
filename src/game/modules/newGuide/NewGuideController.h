// Leads the player through the steps of a lesson (see Lesson.h), on top of the screens of other features.
//
// A lesson must never block the game, but what a step waits for may never happen. So a step ends if the
// control at which it points stays missing, hidden or disabled, and a player who waits for long gets a button
// that skips the lesson. Everything that a step has started or changed in other features ends with the step.
#pragma once

#include "engine/display/Touch.h"
#include "engine/time/Clock.h"
#include "game/base/Controller.h"
#include "game/modules/newGuide/NewGuidePointer.h"

namespace game::newGuide {

class NewGuideModel;
class NewGuideView;

class NewGuideController : public Controller {
public:
    /// Returns whether a lesson is running.
    bool isAction() const { return lesson; }

    // Functions for the actions of steps.
    NewGuideView& layer() const;
    void offerSkipping();
    void hold(const std::string& feature, const std::string& verb, const Value& value);
    /// Begins a part of the tutorial that the player has skipped but needs now. After it, the present part
    /// begins again.
    void makeUpFor(int part);
    /// Returns a callback that begins the next step. It does nothing if the present step is already over.
    Callback<> onward();
    /// Returns the data of the last event that has ended a step.
    const Value& heard() const { return news; }

    /// Points at controls on other screens, as the present step demands.
    NewGuidePointer pointer;

    /// The card from the first pack that the player has opened.
    Value drawnCard;

protected:
    void initialize() override;
    void onDispose() override;

private:
    struct Held {
        std::string feature, verb;
        Value value;
        bool operator==(const Held&) const = default;
    };

    void beginTutorial();
    void endTutorial();
    void onAction(Event& event);

    void nextStep() { jumpToStep(step->number + 1); }
    void jumpToStep(int number);
    void action(int number);
    void enter(const Step& next);
    void begin(const Wait& wait);
    void listenTo(DisplayObject& control, const Wait& wait);
    void awaitTap(const Wait& wait);
    void leadIfCovered(const Wait& wait);
    void lead(const Wait& wait, const Value& data = {});
    bool isMet(const Wait& wait) const;
    void release(const std::vector<Held>& ended);

    void watch();
    void onTouch(const engine::Touch& touch);
    bool isMissingSomething();

    void onSkip();
    /// Ends a step that can't succeed any more.
    void giveUp();
    /// Returns the first step of the part that follows the present one, or 0 after the last part. If a part
    /// was waiting until the present one is over, it is this part. `isDone` is false if the player has
    /// skipped the present part.
    int partAfter(bool isDone);
    /// Ends the lesson, waits for the end of a running battle, and begins the part of the tutorial with this
    /// first step. 0 ends the tutorial.
    void goOnWith(int first);
    void goOn();
    void clear();
    void finish();
    void fail(int number, const std::string& message);

    const Lesson* lesson = nullptr;
    const Step* step = nullptr;
    std::vector<Held> held, wanted;
    Value news;

    /// Owns everything that the present step waits for, and is disposed at the end of the step.
    Ref<Object> ear = make<Object>();
    /// The events of controls that are not visible yet.
    std::vector<const Wait*> unheard;
    Ref<DelayedCall> watching;
    /// Seconds since the player last touched the hole, since the lesson reached its highest step, and since
    /// something is missing. The first two stand still while a pop-up covers the guide.
    double waited = 0, tried = 0, missed = 0;
    /// The highest step that the lesson has reached.
    int furthest = 0;
    /// Whether the step has already found everything that it needs.
    bool wasComplete = false;

    /// How often each part of the tutorial was begun again. The keys are the first steps of the parts.
    std::map<int, int> repeats;
    /// The part that begins again when the player has finished a part that he had skipped before. 0: none.
    int postponed = 0;
    /// The part of the tutorial that begins when the running battle is over. 0 ends the tutorial.
    int following = 0;
    bool isFollowed = false;
    bool isTutorialReported = false;
};

}  // namespace game::newGuide
