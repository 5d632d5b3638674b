// What lies over the screens: windows, alerts, tips and drop-down lists. The last one shown is on top.
//
// A modal pop-up has an overlay under it that takes all other touches. The overlay lives exactly as long as
// its pop-up is on the stage, however that leaves. For a moment after it has opened, a press neither reaches
// a pop-up nor closes it.
//
// A pop-up may belong to a window, and goes when that leaves the stage; it hears "ownerLeft" before.
#pragma once

#include "kit/Control.h"

namespace kit {

struct PopUpPlace {
    /// Without one it goes straight on the stage, above all layers.
    Container* parent = nullptr;
    /// Makes the pop-up modal.
    Ref<DisplayObject> overlay = nullptr;
    bool centred = true;
    /// Off for what only covers the screen and has nothing to press.
    bool debounced = true;
    /// The window that opened it, if it is to go with one; else it goes with the parent.
    DisplayObject* owner = nullptr;
};

class PopUps {
public:
    /// Showing what is up already raises it and centres it anew.
    static void show(DisplayObject* popUp, PopUpPlace place);
    /// Shown over the stage, which darkens.
    static void show(DisplayObject* popUp) { show(popUp, {.overlay = overlay()}); }
    /// What is no pop-up is left where it is, with a line in the log.
    static void hide(DisplayObject* popUp);
    /// Everything goes, the topmost first.
    static void hideAll();
    /// For one that is up already. Without an owner it outlives every window.
    static void setOwner(DisplayObject* popUp, DisplayObject* owner);

    static bool isShown(const DisplayObject* popUp);
    /// The topmost last.
    static std::vector<Ref<DisplayObject>> all();
    /// Another modal pop-up lies over this object, so that touches there do not mean it.
    static bool isCovered(const DisplayObject* object);
    /// In the middle of its parent, or of the stage.
    static void centre(DisplayObject* popUp);

    /// The kit's own overlay; the theme chooses its colour.
    static Ref<DisplayObject> overlay();
    static void setOverlay(engine::Colour colour, double alpha);
};

}  // namespace kit
