// Shows and closes the pop-ups, which lie in front of the main screens. The last one shown is on top.
//
//     CustomPopUpManager::show(donatePopup);
//
// A pop-up belongs to the window that is open when the pop-up is shown, and closes together with this window.
// If it should close together with only a part of the window, such as a shop inside it, pass this part as the
// owner. A pop-up without an owner stays open when the window closes, for example a reward or a question
// about the connection.
//
//     CustomPopUpManager::show(quantity, this);            // closes together with this shop
//     CustomPopUpManager::setOwner(levelUp, nullptr);      // stays open
#pragma once

#include "kit/PopUps.h"

namespace game {

class CustomPopUpManager {
public:
    using OverlayFactory = engine::Ref<engine::DisplayObject> (*)();

    /// The usual way to show a pop-up: in the middle of the window layer. The windows behind it are darkened
    /// and take no touches.
    static void show(engine::DisplayObject* popUp, engine::DisplayObject* owner = currentWindow());

    /// Shows a pop-up inside `parent`, or in front of all layers if `parent` is null.
    /// - A modal pop-up blocks all touches behind it. In front of all layers and on the window layer, it also
    ///   darkens everything behind it. `customOverlayFactory` can create another overlay.
    /// - Inside any other parent, the pop-up closes together with this parent.
    static void addPopUp(engine::DisplayObject* popUp, engine::Container* parent = nullptr,
                         bool isModal = false, bool isCentered = true,
                         OverlayFactory customOverlayFactory = nullptr);
    /// Changes the owner of a pop-up that is already shown. Without an owner, it stays open when a window
    /// closes.
    static void setOwner(engine::DisplayObject* popUp, engine::DisplayObject* owner) {
        kit::PopUps::setOwner(popUp, owner);
    }
    /// Closes a pop-up, and also disposes it if `dispose` is true. If the object is not a pop-up, nothing
    /// happens except a line in the log.
    static void removePopUp(engine::DisplayObject* popUp, bool dispose = false);
    static bool isPopUp(const engine::DisplayObject* popUp) { return kit::PopUps::isShown(popUp); }
    static void centerPopUp(engine::DisplayObject* popUp) { kit::PopUps::centre(popUp); }

    /// The next two functions return a half transparent, black overlay.
    static engine::Ref<engine::DisplayObject> defaultOverlayFactory();
    static engine::Ref<engine::DisplayObject> blackOverlayFactory();
    /// An invisible overlay that still takes every touch.
    static engine::Ref<engine::DisplayObject> blankOverlayFactory();

    /// The window that is open now, or null if there is none. It becomes the owner of new pop-ups on the
    /// window layer.
    static engine::DisplayObject* currentWindow();
    /// The owner of new pop-ups on the stage: the battle while it hides all windows, otherwise the open
    /// window.
    static engine::DisplayObject* screenInFront();
};

}  // namespace game
