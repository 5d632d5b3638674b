#include "game/modules/setting/SettingController.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/setting/parts/SettingWin.h"

namespace game::setting {

void SettingController::initialize() {
    view()->on("addedToStage", this, &SettingController::onShown);
    requestOn("OpenServiceRequest", "openService");
    requestOn("setInviteRequest", "setInviteService");
    requestOn("removeMicroBlog", "removeMicroBlog");
    view()->on("bindingMicroBlog", this, &SettingController::bindMicroBlog);
    owner()->on("microBlogBound", this,
                [this](Event& event) { settingWin().setRemoveMicroBlogState(event.data.toInt()); });

    for (const char* service : {"openService", "getInviteinfoService", "setInviteService"})
        owner()->on(service, this, [this, service](Event& event) { model()->request(service, event.data); });

    model()->on("OpenServiceDataReturn", this, [this] { view()->addSettingServicePopup(); });
    // Other features can send these requests, too. They receive the answer as an event of this module.
    model()->on("getInviteinfoResult", this, &SettingController::onInviteInfo);
    model()->on("setInviteResult", this, &SettingController::onInviteInfo);
    model()->on("removeMicroBlogResult", this, &SettingController::onMicroBlogRemoved);
}

SettingWin& SettingController::settingWin() const {
    return *view()->settingWin;
}

void SettingController::onShown() {
    model()->request("getInviteinfoService");
    settingWin().resetSetting();
}

void SettingController::onInviteInfo(Event& event) {
    settingWin().setInviteEffectData(event.data["invite_flag"].toInt());
    owner()->dispatch("getInviteinfoResult", event.data);
}

// The shop shares texts with the same micro-blog account. If no account is connected yet, the shop's request
// opens the web page for this.
void SettingController::bindMicroBlog(Event& event) {
    if (ModuleManager::isAvailable("shop"))
        ModuleManager::tell("shop", "shareMicroBlog", event.data);
    else
        showNotOpenYet();
}

void SettingController::onMicroBlogRemoved(Event& event) {
    settingWin().setBindingMicroBlogState(event.data.toInt());
    DataManager::changeSetting("isBindingMicroBlog", 0);
}

}  // namespace game::setting
