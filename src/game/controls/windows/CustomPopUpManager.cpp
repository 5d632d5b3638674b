/*
 * Chooses the overlay and the owner of each pop-up from the layer it is shown on, and leaves the
 * showing and hiding to kit::PopUps. The owner comes from the window or battle that is open at
 * that moment, so it is fixed before later windows open.
 */
#include "game/controls/windows/CustomPopUpManager.h"

#include "engine/display/Image.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"

namespace game {

using engine::DisplayObject;
using engine::make;
using engine::Quad;
using engine::Ref;

void CustomPopUpManager::show(DisplayObject* popUp, DisplayObject* owner) {
    addPopUp(popUp, LayerManager::window(), true);
    setOwner(popUp, owner);
}

void CustomPopUpManager::addPopUp(DisplayObject* popUp, engine::Container* parent, bool isModal,
                                  bool isCentered, OverlayFactory factory) {
    const bool isAboveWindows = !parent || parent == LayerManager::window();
    if (!factory)
        factory = isAboveWindows ? defaultOverlayFactory : blankOverlayFactory;
    // A null parent may select the battle as owner, while the window layer always selects the open
    // window. Any other parent gets no separate owner.
    kit::PopUps::show(popUp, {.parent = parent,
                              .overlay = isModal ? factory() : nullptr,
                              .isCentred = isCentered,
                              .owner = !parent          ? screenInFront()
                                       : isAboveWindows ? currentWindow()
                                                        : nullptr});
}

DisplayObject* CustomPopUpManager::currentWindow() {
    View* window = ModuleManager::showingWindow();
    return window ? window : ModuleManager::showingFullWindow();
}

DisplayObject* CustomPopUpManager::screenInFront() {
    // The battle counts only while the window layer is hidden.
    const Module* battle =
        LayerManager::window()->isVisible() ? nullptr : ModuleManager::getModuleByName("battle");
    return battle ? battle->view() : currentWindow();
}

void CustomPopUpManager::removePopUp(DisplayObject* popUp, bool dispose) {
    // Hiding may release the last reference, but dispose() still needs the object. The check below
    // must also come before hiding, because afterwards the object is no longer a pop-up.
    const Ref<DisplayObject> keepAlive(popUp);
    const bool wasShown = isPopUp(popUp);
    kit::PopUps::hide(popUp);
    if (wasShown && dispose)
        popUp->dispose();
}

Ref<DisplayObject> CustomPopUpManager::defaultOverlayFactory() {
    return blackOverlayFactory();
}

Ref<DisplayObject> CustomPopUpManager::blackOverlayFactory() {
    return make<Quad>(100, 100, 0x000000, 0.5);
}

Ref<DisplayObject> CustomPopUpManager::blankOverlayFactory() {
    return make<Quad>(100, 100, 0x000000, 0);
}

}  // namespace game
