// The stack of everything that lies over the main screens.
//
//     CustomPopUpManager::show(donatePopup);
//
// A pop-up belongs to the window that was open when it came, and goes with it. Where only a part of the window
// may leave, such as a shop inside it, that part is named. What outlives the window says so: a reward, news, a
// question of the connection.
//
//     CustomPopUpManager::show(quantity, this);            goes with this shop
//     CustomPopUpManager::setOwner(levelUp, nullptr);      stays
#pragma once

#include "kit/PopUps.h"

namespace game {

class CustomPopUpManager {
public:
    using OverlayFactory = engine::Ref<engine::DisplayObject> (*)();

    /// The usual way: modal, in the middle of the window layer, with the windows behind it darkened.
    static void show(engine::DisplayObject* popUp, engine::DisplayObject* owner = openWindow());

    /// Without a parent it goes on the stage, above all layers. A modal one darkens the stage and the window
    /// layer; inside a view, with which it goes, it only keeps touches away, unless a factory says otherwise.
    static void addPopUp(engine::DisplayObject* popUp, engine::Container* parent = nullptr,
                         bool isModal = false, bool isCentered = true,
                         OverlayFactory customOverlayFactory = nullptr);
    /// For one that is up. Without an owner it outlives every window.
    static void setOwner(engine::DisplayObject* popUp, engine::DisplayObject* owner) {
        kit::PopUps::setOwner(popUp, owner);
    }
    /// Logs and does nothing for what is no pop-up.
    static void removePopUp(engine::DisplayObject* popUp, bool dispose = false);
    static bool isPopUp(const engine::DisplayObject* popUp) { return kit::PopUps::isShown(popUp); }
    static void centerPopUp(engine::DisplayObject* popUp) { kit::PopUps::centre(popUp); }

    /// Half black.
    static engine::Ref<engine::DisplayObject> defaultOverlayFactory();
    static engine::Ref<engine::DisplayObject> blackOverlayFactory();
    /// Can't be seen, yet takes every touch.
    static engine::Ref<engine::DisplayObject> blankOverlayFactory();

    /// To which a pop-up belongs that comes now; null over the bare city.
    static engine::DisplayObject* openWindow();
    /// The same for one that lies above all layers: while a battle hides the windows it belongs to that.
    static engine::DisplayObject* screenInFront();
};

}  // namespace game
