// Shows windows, alerts, tips and drop-down lists over the screens. The newest pop-up is on top.
//
// Directly behind a modal pop-up lies an overlay, which takes all touches outside of the pop-up. The overlay
// is removed together with its pop-up. For a moment after a pop-up has opened, touches neither reach it nor
// close it, unless PopUpOptions::isDebounced is false.
//
// A pop-up may have an owner, such as a window. When the owner leaves the stage, the pop-up raises
// "ownerLeft" and is removed.
#pragma once

#include "kit/Control.h"

namespace kit {

struct PopUpOptions {
    /// The container that the pop-up is added to. If null, the pop-up is added to the stage, in front of all
    /// layers.
    Container* parent = nullptr;
    /// The object that covers everything behind the pop-up and makes the pop-up modal. If null, the pop-up is
    /// not modal.
    Ref<DisplayObject> overlay = nullptr;
    bool isCentred = true;
    /// If true, the pop-up ignores touches for a moment after it has opened, and the whole stage does so
    /// after a modal pop-up has closed. False for pop-ups without buttons, which only ask the player to wait.
    bool isDebounced = true;
    /// The pop-up is removed when this object leaves the stage. If null, `parent` is used instead.
    DisplayObject* owner = nullptr;
};

class PopUps {
public:
    /// Shows a pop-up. If it is already shown, it comes to the front.
    static void show(DisplayObject* popUp, PopUpOptions options);
    /// Shows a modal pop-up, and darkens the stage behind it.
    static void show(DisplayObject* popUp) { show(popUp, {.overlay = makeOverlay()}); }
    /// Removes a pop-up. An object that is not a pop-up stays where it is, and the log gets a message.
    static void hide(DisplayObject* popUp);
    /// Removes all pop-ups, the topmost one first.
    static void hideAll();
    /// Changes the owner of a pop-up that is shown. Without an owner, it stays when windows close.
    static void setOwner(DisplayObject* popUp, DisplayObject* owner);

    static bool isShown(const DisplayObject* popUp);
    /// All pop-ups that are shown. The topmost one is the last.
    static std::vector<Ref<DisplayObject>> all();
    /// Returns whether a modal pop-up lies over this object, so that touches can't reach it.
    static bool isCovered(const DisplayObject* object);
    /// Centres a pop-up in its parent.
    static void centre(DisplayObject* popUp);

    /// Creates the usual overlay, which darkens everything behind it.
    static Ref<DisplayObject> makeOverlay();
    static void setOverlayColour(engine::Colour colour, double alpha);
};

}  // namespace kit
