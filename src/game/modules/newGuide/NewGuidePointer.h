// Points at controls on the other features' screens: darkness with a hole that lets only one of them be touched,
// and an arrow.
//
// A step says what it wants to be seen; showOn() lays it over the screens as they are at that moment, and is
// called again and again, since they move, open and close.
#pragma once

#include "game/base/View.h"
#include "game/modules/newGuide/Lesson.h"

namespace game::newGuide {

class NewGuideView;

class NewGuidePointer {
public:
    /// A control by its path, with "#3" for an entry, and others in its stead behind a "|"; null while none of
    /// them can be seen.
    static DisplayObject* locate(std::string_view path);

    /// Until a step says more, nobody can touch anything.
    void reset() { *this = {}; }
    void dim(double alpha) { darkness = alpha; }
    void pointAt(const std::string& control, const Pointing& how);
    void setFree() { isFree = true; }
    /// As soon as there is something to point at.
    void whenFound(std::function<void(DisplayObject& control)> deed) { found = std::move(deed); }

    bool isPointing() const { return !path.empty(); }
    /// Something has opened that the player must read or answer first.
    bool isObstructed(const NewGuideView& layer) const;
    /// False while there is nothing to point at.
    bool showOn(NewGuideView& layer);

private:
    bool showGuideObject(NewGuideView& layer);
    void showNothing(NewGuideView& layer) const;
    void makeWay(NewGuideView& layer) const;
    /// `above` is what it lies on, if not on the guide's own layer.
    void showGuideRect(NewGuideView& layer, const Rect& hole, Container* above) const;

    std::string path;
    Pointing pointing;
    std::function<void(DisplayObject& control)> found;
    std::optional<double> darkness;
    bool isFree = false;
};

}  // namespace game::newGuide
