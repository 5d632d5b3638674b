// The lessons of the guide are written as tables of steps. Each row holds the number of a step, its actions,
// and the events that end it:
//
//     {10004, {pauseBattle(), hostessSays(1001), dim()}, {tap()}},
//     {10005, {}, {controlEvent("battleView", "OwnRound")}},
//     {10008, {pointAt("hand/0", {.alpha = 0})}, {controlEvent("formation", "ShowDropGrid")}},
//
// The actions of a step describe everything that the guide shows during this step. When the next step begins,
// everything disappears that it does not show again. Controls are named by paths of display names, such as
// "hand/0"; see NewGuidePointer::locate(). If a control does not exist yet, the guide waits for it.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Value.h"
#include "engine/display/Geometry.h"

namespace game::newGuide {

class NewGuideController;

/// Something that a step does when it begins.
using LessonAction = std::function<void(NewGuideController& guide)>;

/// Where the arrow stands. `Rising` is like `Below`, but the arrow first moves up to the control from the
/// lower edge of the screen.
enum class Arrow { None, Above, Below, Rising };

/// How pointAt() shows a control. The screen gets dark except for a hole around the control.
struct PointerOptions {
    /// The opacity of the darkness, from 0 to 1. Even if the darkness is invisible, only the hole receives
    /// touches.
    double alpha = 0.5;
    Arrow arrow = Arrow::Above;
    /// The part of the control that lies in the hole, in the control's coordinates. If empty, the whole
    /// control lies in the hole.
    engine::Rect part = {};
    /// True if the player can't touch the control either.
    bool isUntouchable = false;
};

/// An event that ends a step. The lesson then continues with another step.
struct Wait {
    enum class Kind { Tap, Seconds, ControlEvent, FeatureEvent, ControlShown, PopUpClosed, Callback };
    Kind kind;
    /// The path of a control. For FeatureEvent it is the name of a feature, for PopUpClosed the name of a
    /// pop-up.
    std::string target = {};
    std::string event = {};
    /// For Seconds, the time to wait. For ControlEvent, the delay between the event and the next step.
    double seconds = 0;
    /// How many steps the lesson moves forward, or back if negative. 0: after this event, the step can't
    /// succeed any more, and `Step::fallbackStep` decides what follows.
    int stepOffset = 1;
};

struct Step {
    int number;
    std::vector<LessonAction> actions = {};
    /// The step ends as soon as one of these events happens. A step without events ends at once.
    std::vector<Wait> waits = {};
    /// The number of the step that follows if this step can't succeed any more. If it is 0, the lesson ends.
    /// But a part of the tutorial begins again, and is skipped after the third failure.
    int fallbackStep = 0;
};

/// A mode of another feature that lasts from step `firstStep` to step `lastStep`. The feature receives
/// `event` with `value` when the mode begins, and with false when it ends, even if the lesson is broken off.
struct FeatureMode {
    int firstStep, lastStep;
    std::string feature, event;
    engine::Value value = true;
};

struct Lesson {
    int firstStep;
    std::vector<Step> steps;
    std::vector<FeatureMode> modes = {};
    /// The name of the door that the lesson opens in the city. If no step of the lesson shows the door, it
    /// appears when the lesson is over.
    std::string openedDoor = {};
    /// The first step of the tutorial's next part, or 0.
    int nextPart = 0;
    /// The first and the last of the steps that need something from earlier steps, such as an open window. A
    /// player who left the game during these steps begins the lesson again when he returns.
    std::pair<int, int> dependentSteps = {};
    /// Whether the lesson is a part of the tutorial, with which new players begin the game.
    bool isTutorial = false;
    /// The name of the feature that the lesson explains. If the game does not have this feature, the lesson
    /// is skipped.
    std::string neededFeature = {};
    /// The path of a control. The lesson can only begin while this control is visible.
    std::string neededControl = {};

    const Step* findStep(int step) const;
};

/// Returns the lesson that contains this step, or null.
const Lesson* lessonOf(int step);
/// Returns the step with which the tutorial continues for a player who was at this step when he left the
/// game.
int stepToResume(int step);

// Functions for the tables of steps -------------------------------------------------------------------------

/// Joins lists of steps. Several lessons share steps, for example those that teach how to drag a card.
std::vector<Step> operator+(std::vector<Step> steps, const std::vector<Step>& more);

/// Shows a text, and beside it the hostess, a woman who leads through the tutorial.
LessonAction hostessSays(int talk);
/// Shows a text on a sheet of paper in the middle of the screen, moved by `offset`.
LessonAction say(int talk, engine::Point offset = {});
/// Shows a text in large letters, with the picture of a button of the battle in it.
LessonAction explainButton(int talk, std::string icon);
/// Shows the picture with this number, which explains a rule of the game.
LessonAction showCourse(int course);
/// Darkens the whole screen.
LessonAction dim(double alpha = 0.5);
/// Points at the control with this path, and lets the player touch nothing else.
LessonAction pointAt(std::string control, PointerOptions options = {});
/// Lets the player touch everything.
LessonAction allowAllTouches();
/// Sets a mode of another feature for this step. FeatureMode explains modes.
LessonAction setMode(std::string feature, std::string event, engine::Value value = true);
/// Pauses the battle for this step.
LessonAction pauseBattle();
/// Sends an event to another feature.
LessonAction sendEvent(std::string feature, std::string event, engine::Value data = {});
LessonAction closeAllWindows();

// The following functions return the events that end a step.

/// The player taps anywhere on the screen.
Wait tap();
Wait seconds(double seconds);
/// The control with this path raises an event.
Wait controlEvent(std::string control, std::string event, int stepOffset = 1);
/// A feature raises an event.
Wait featureEvent(std::string feature, std::string event, int stepOffset = 1);
/// The control with this path becomes visible.
Wait controlShown(std::string control);
/// The pop-up with this name is closed.
Wait popUpClosed(std::string popUp);
/// An action of this step has finished, and calls the callback that it got from nextStepCallback().
Wait callbackCalled();
/// The step can't succeed any more when the feature raises this event.
Wait impossibleAfter(std::string feature, std::string event);

}  // namespace game::newGuide
