// The stack of everything that lies over the main screens.
//
//     CustomPopUpManager::show(donatePopup);
#pragma once

#include "kit/PopUps.h"

namespace game {

class CustomPopUpManager {
public:
    using OverlayFactory = engine::Ref<engine::DisplayObject> (*)();

    /// The usual way: modal, in the middle of the window layer, with the windows behind it darkened.
    static void show(engine::DisplayObject* popUp);

    /// Without a parent it goes on the stage, above all layers. A modal one darkens the stage and the window
    /// layer; inside a view it only keeps touches away, unless a factory says otherwise.
    static void addPopUp(engine::DisplayObject* popUp, engine::Container* parent = nullptr,
                         bool isModal = false, bool isCentered = true,
                         OverlayFactory customOverlayFactory = nullptr);
    /// Logs and does nothing for what is no pop-up.
    static void removePopUp(engine::DisplayObject* popUp, bool dispose = false);
    static bool isPopUp(const engine::DisplayObject* popUp) { return kit::PopUps::isShown(popUp); }
    static void centerPopUp(engine::DisplayObject* popUp) { kit::PopUps::centre(popUp); }

    /// Half black.
    static engine::Ref<engine::DisplayObject> defaultOverlayFactory();
    static engine::Ref<engine::DisplayObject> blackOverlayFactory();
    /// Can't be seen, yet takes every touch.
    static engine::Ref<engine::DisplayObject> blankOverlayFactory();
};

}  // namespace game
