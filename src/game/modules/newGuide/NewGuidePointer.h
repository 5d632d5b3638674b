// Points at controls on the screens of other features: shows an arrow, and darkens the screen except for a
// hole around the control. Only the control in the hole can be touched.
//
// The actions of a step only set what has to be shown. showOn() then shows it at the control's present
// position. The guide calls showOn() again and again, because screens move, open and close.
#pragma once

#include "game/base/View.h"
#include "game/modules/newGuide/Lesson.h"

namespace game::newGuide {

class NewGuideView;

class NewGuidePointer {
public:
    /// Returns the visible control with this path, or null. Besides names, a path can contain these signs:
    /// - "tabs#3" is the fourth tab, list cell or child of "tabs", and "listPackage#-1" the last cell of a
    ///   list.
    /// - "fight|board" is "fight" or, if that is not visible, "board".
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
    /// `container` is null if the control lies behind the guide's layer. If the control lies in front of it,
    /// the darkness and the arrow move into `container`, so that they lie in front of the control.
    void showGuideRect(NewGuideView& layer, const Rect& hole, Container* container) const;

    std::string path;
    PointerOptions options;
    std::function<void(DisplayObject& control)> onFound;
    std::optional<double> darkness;
    bool allowsAllTouches = false;
};

}  // namespace game::newGuide
