/*
 * Frames the settings panel as a window and passes the panel's events on to SettingController,
 * which listens to this view. It also hands the model's data down: the web pages once while the
 * window is built, and the contact data each time before the service pop-up is opened.
 */
#include "game/modules/setting/SettingView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/LayerManager.h"
#include "game/modules/setting/parts/SettingSerivceWin.h"
#include "game/modules/setting/parts/SettingWin.h"

namespace game::setting {

SettingView::SettingView() : settingWin(make<SettingWin>()), servicePopup(make<SettingSerivceWin>()) {
}

SettingView::~SettingView() = default;

void SettingView::initialize() {
    Window::initialize();
    setSize(700, 625);
    addCentred(picture("title/setting", "modulesUI"), 6)->setTouchable(false);
    add(settingWin, 30, 30, 640, 570);
    // The panel covers a part of the close button, so the button must be in front of it.
    bringToFront(closeButton());
    // "setInviteRequest" is not in this list because SettingWin sends it with bubble().
    for (const char* request : {"OpenServiceRequest", "bindingMicroBlog", "removeMicroBlog"})
        settingWin->on(request, this, [this](Event& event) { dispatch(event.type, event.data); });
    onGetWebButtonData();
}

void SettingView::onGetWebButtonData() {
    settingWin->setWebButtonData(model()->allSettingConfigData);
}

void SettingView::addSettingServicePopup() {
    servicePopup->setData(model()->settingServiceData);
    // If the pop-up is already open, it only receives the new data and is not added a second time.
    if (!CustomPopUpManager::isPopUp(servicePopup.get()))
        CustomPopUpManager::addPopUp(servicePopup.get(), LayerManager::window(), true, true,
                                     CustomPopUpManager::blackOverlayFactory);
}

}  // namespace game::setting
