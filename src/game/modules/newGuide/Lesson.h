// The language in which lessons are written: a step is a line.
//
//     {10004, {pause(), hostess(1001), dim()}, {tap()}},
//     {10005, {}, {event("battleView", "OwnRound")}},
//     {10008, {pointAt("hand/0", {.alpha = 0})}, {event("formation", "ShowDropGrid")}},
//
// A step says all that it lays over the game: what the next one does not say again is taken away, and what it
// does not hold any longer is let go. Controls are named by paths of names, topmost first, and looked up again
// and again: one that is not there yet is waited for.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Value.h"
#include "engine/display/Geometry.h"

namespace game::newGuide {

class NewGuideController;

/// What a step does when it begins.
using Deed = std::function<void(NewGuideController& guide)>;

enum class Arrow { None, Above, Below, Falling };

/// A hole in the darkness round a control. "tabs#3" is the fourth entry of a list, or the fourth child, "tabs#-1" the last;
/// "fight|board" is the board while there is no such button.
struct Pointing {
    /// How dark it is outside; at 0 nothing can be seen of it, and still only the hole takes touches.
    double alpha = 0.5;
    Arrow arrow = Arrow::Above;
    /// A part of the control, in its own coordinates; an empty one is all of it.
    engine::Rect part = {};
    /// The player looks, and touches nothing.
    bool isOnlyShown = false;
};

/// What leads on to the next step.
struct Wait {
    enum class For { Tap, Seconds, Event, News, Shown, Gone, Callback };
    For what;
    /// A control, for News a feature, for Gone a pop-up.
    std::string where = {};
    std::string event = {};
    /// For an event, from then on.
    double seconds = 0;
    /// How many steps it leads on; 0 says that the step has become pointless.
    int onward = 1;
};

struct Step {
    int number;
    std::vector<Deed> deeds = {};
    /// Whichever comes first. Without any the next step follows at once.
    std::vector<Wait> waits = {};
    /// Where it goes on when it has become pointless; 0 where the whole lesson has.
    int otherwise = 0;
};

/// Another feature behaves otherwise from one step to another: it hears `verb` with this value, and with false
/// when it is over, however the lesson ends.
struct Switch {
    int first, last;
    std::string feature, verb;
    engine::Value value = true;
};

struct Lesson {
    int first;
    std::vector<Step> steps;
    std::vector<Switch> switches = {};
    /// What the city opens when it is over.
    std::string opens = {};
    /// The tutorial's next part.
    int next = 0;
    /// The steps on screens that earlier ones have opened: whoever comes back to one of them begins anew.
    std::pair<int, int> indoors = {};
    bool isTutorial = false;
    /// The feature that it is about: where the game has none, there is nothing to teach.
    std::string needs = {};
    /// It only begins while this control can be seen.
    std::string onlyWith = {};

    const Step* find(int step) const;
};

/// Null for a number that no lesson has.
const Lesson* lessonOf(int step);
/// Where the tutorial begins for a player whom the server sends to this step.
int entryTo(int step);

// The words ------------------------------------------------------------------------------------------------

/// Several lessons take a card by the hand: the card, the cell, and back when it was dropped elsewhere.
std::vector<Step> operator+(std::vector<Step> steps, const std::vector<Step>& more);

/// The hostess of the tutorial says something, or a sheet of paper does.
Deed hostess(int talk);
Deed say(int talk, engine::Point offset = {});
/// Large, with the picture of a button of the battle.
Deed announce(int talk, std::string icon);
Deed course(int course);
/// Darkens the whole screen.
Deed dim(double alpha = 0.5);
Deed pointAt(std::string control, Pointing pointing = {});
/// The player may touch everything.
Deed free();
/// Of another feature, for this step alone.
Deed hold(std::string feature, std::string verb, engine::Value value = true);
Deed pause();
/// Once, to another feature.
Deed tell(std::string feature, std::string verb, engine::Value data = {});
Deed closeAll();

Wait tap();
Wait seconds(double seconds);
Wait event(std::string control, std::string event, int onward = 1);
Wait news(std::string feature, std::string event, int onward = 1);
Wait shown(std::string control);
Wait gone(std::string popUp);
/// A deed has taken the callback, and tells when it is done.
Wait done();
/// It can't succeed any more.
Wait unless(std::string feature, std::string event);

}  // namespace game::newGuide
