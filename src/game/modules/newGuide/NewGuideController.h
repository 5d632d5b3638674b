// Leads through lessons, step by step (Lesson.h), on top of the other features' screens.
//
// A lesson can't lock the game. Whatever a step waits for may fail to come: a control that is gone, hidden or
// disabled ends it, and a player who has waited for long is offered a way out. All that a step has set going or
// changed elsewhere ends with it.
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
    /// A lesson is under way.
    bool isAction() const { return lesson; }

    // For the deeds of a step.
    NewGuideView& layer() const;
    void offerSkipping();
    void hold(const std::string& feature, const std::string& verb, const Value& value);
    /// This part of the tutorial begins anew after another one, which the player has passed over.
    void makeUpFor(int part);
    /// Leads on to the next step, as long as this one lasts.
    Callback<> onward();
    /// What came with the event that led here.
    const Value& heard() const { return news; }

    /// What the step shows on the other screens.
    NewGuidePointer pointer;

    /// The first card that the player has drawn.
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
    /// The step has become pointless.
    void giveUp();
    /// The part that follows the present one; 0 after the last.
    int partAfter(bool isDone);
    /// Goes on with another part of the tutorial, once the battle is over that may still run.
    void goOnWith(int first);
    void goOn();
    void clear();
    void finish();
    void fail(int number, const std::string& message);

    const Lesson* lesson = nullptr;
    const Step* step = nullptr;
    std::vector<Held> held, wanted;
    Value news;

    /// Owns all that the step waits for.
    Ref<Object> ear = make<Object>();
    std::vector<const Wait*> unheard;
    Ref<DelayedCall> watching;
    /// Since the player last did something, since the lesson last came on, and since something is missing.
    double waited = 0, tried = 0, missed = 0;
    /// The last step that brought the lesson on.
    int furthest = 0;
    bool wasComplete = false;

    /// How often a part of the tutorial was begun anew.
    std::map<int, int> repeats;
    /// The part that comes after what the player makes up for; 0 for none.
    int postponed = 0;
    /// The part of the tutorial that begins after the battle that still runs; 0 ends the tutorial.
    int following = 0;
    bool isFollowed = false;
    bool isTutorialReported = false;
};

}  // namespace game::newGuide
