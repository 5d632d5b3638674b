/*
 * Registers the server requests of the settings and turns accepted replies into events, which
 * SettingController passes on to the window. Separately, initialize() requests an XML list of web
 * pages; onPages() fills allSettingConfigData from it and then refreshes the assistant's button,
 * because the assistant's page is one of its entries. Until that reply arrives, the list is empty
 * and assistantPage() returns "".
 */
#include "game/modules/setting/SettingModel.h"

#include "engine/core/Log.h"
#include "engine/io/Xml.h"
#include "game/base/Notices.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/login/LoginModule.h"
#include "game/net/cmd/SettingCmd.h"
#include "game/net/cmd/WeiboCmd.h"
#include "game/records/common/SettingData.h"

namespace game::setting {

void SettingModel::initialize() {
    // Builds a handler that passes an accepted reply on unchanged. An empty or refused reply
    // raises no event. The handler keeps the bare pointer `event`, so pass a literal or another
    // string that outlives it.
    const auto raiseOnSuccess = [this](const char* event) {
        return [this, event](const Reply& reply) {
            if (!reply.value.isNone() && reply.acceptedOrShowRefusal())
                dispatch(event, reply.value);
        };
    };
    addService("openService", SettingCmd::SERVICE, &SettingModel::onService);
    addService("getInviteinfoService", SettingCmd::GET_INVITE_INFO, raiseOnSuccess("getInviteinfoResult"));
    addService("setInviteService", SettingCmd::SET_INVITE, raiseOnSuccess("setInviteResult"),
               {.dropsRepeats = true, .reloadService = "getInviteinfoService"});
    addService("removeMicroBlog", WeiboCmd::WEIBO_CANCEL, &SettingModel::onMicroBlogRemoved,
               {.dropsRepeats = true});

    pagesRequest = HttpRequest::get(
        login::LoginModule::webAddress() + "/xml/" + GameConfig::MAIN_PLATFORM + "/sysButtonData.xml", this,
        &SettingModel::onPages);
}

void SettingModel::onPages(const HttpReply& reply) {
    if (!reply.succeeded()) {
        log("no list of pages: " + reply.error);
        return;
    }
    const XmlDocument document = XmlDocument::parse(reply.body, "sysButtonData.xml");
    for (const XmlElement& item : document.root().all("item")) {
        const auto page = item.to<SettingConfigData>();
        if (isWebAddress(page->url))
            allSettingConfigData.push_back(page);
        else
            log("no web address: " + page->url);
    }
    // Must come after the loop, since assistantPage() searches the list that the loop fills.
    updateAssistant();
}

std::string SettingModel::assistantPage() const {
    for (const auto& page : allSettingConfigData)
        if (page->id == SettingConfigData::ASSISTANT_ID)
            return page->url;
    return "";
}

void SettingModel::updateAssistant() const {
    ModuleManager::tell("scene", "showAssistant",
                        DataManager::settingData->isAssistant && !assistantPage().empty());
}

void SettingModel::onService(const Reply& reply) {
    const Value service = reply.value["listVO"];
    // Acceptance is tested first, so that a refusal is shown even if the reply has no "listVO".
    if (!reply.acceptedOrShowRefusal() || service.isNone())
        return;
    settingServiceData = make<SettingServiceData>();
    settingServiceData->fill(service);
    // Line feeds stay, so "a\r\nb" becomes "a\nb" and keeps its line break.
    std::erase(settingServiceData->qq, '\r');
    dispatch("OpenServiceDataReturn");
}

void SettingModel::onMicroBlogRemoved(const Reply& reply) {
    if (reply.value.isNone()) {
        log("解绑微博数据异常");
        return;
    }
    if (!reply.acceptedOrShowRefusal())
        return;
    // The number is the `stype` of the request, not a part of the reply's value.
    dispatch("removeMicroBlogResult", reply.request["stype"]);
    showMessageOf(reply);
}

}  // namespace game::setting
