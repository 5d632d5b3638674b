// Points at a control on the screen of another feature: shows an arrow, and darkens the screen around the
// control. The player can touch only this control.
//
// Call pointAt() to choose the control, and then showOn() again and again, because the control can move,
// disappear and come back.
#pragma once

#include "game/base/View.h"
#include "game/modules/newGuide/Lesson.h"

namespace game::newGuide {

class NewGuideView;

class NewGuidePointer {
public:
    /// Returns the visible control with this path, or null. A path consists of names, such as "hand/0", and
    /// can also contain these signs:
    /// - "#" with an index: "tabBar#3" is the fourth tab of "tabBar", and "stages#-1" the last cell of the
    ///   list "stages".
    /// - "|" between two paths: the second one is used if the control of the first one is not visible.
    static DisplayObject* locate(std::string_view path);

    /// Forgets what the last step has set. Until an action changes this, the player can't touch anything.
    void reset() { *this = {}; }
    void dim(double alpha) { darkness = alpha; }
    void pointAt(const std::string& control, const PointerOptions& options);
    void allowAllTouches() { allowsAllTouches = true; }
    /// Calls the function once, as soon as showOn() can point at the control of pointAt() and no pop-up
    /// covers it.
    void whenFound(std::function<void(DisplayObject& control)> callback) { onFound = std::move(callback); }

    bool isPointing() const { return !path.empty(); }
    /// Returns whether a pop-up covers the control, so that the player has to close the pop-up first. Without
    /// a control, returns whether a pop-up covers the guide.
    bool isObstructed(const NewGuideView& layer) const;
    /// Shows on the guide's layer what the actions have set. Returns false if the control is not visible, or
    /// if it is disabled but the player has to touch it.
    bool showOn(NewGuideView& layer);

private:
    bool showGuideObject(NewGuideView& layer);
    void blockScreen(NewGuideView& layer) const;
    void showForPopUp(NewGuideView& layer) const;
    /// Shows the darkness with this hole, and the arrow. If the control lies in front of the guide's layer,
    /// they are shown in `container`. Otherwise `container` is null.
    void showGuideRect(NewGuideView& layer, const Rect& hole, Container* container) const;

    std::string path;
    PointerOptions options;
    std::function<void(DisplayObject& control)> onFound;
    std::optional<double> darkness;
    bool allowsAllTouches = false;
};

}  // namespace game::newGuide
