// What the settings ask the server: invitations, the micro-blog, the customer service, and pages to visit.
#pragma once

#include "engine/io/Http.h"
#include "game/base/Model.h"
#include "game/records/setting/SettingConfigData.h"
#include "game/records/setting/SettingServiceData.h"

namespace game::setting {

/// Raises "getInviteinfoResult" and "setInviteResult" with the reply, whose `invite_flag` is 2 when strangers
/// may not invite the player and 1 when they may; "OpenServiceDataReturn"; and "removeMicroBlogResult" with
/// the kind of micro-blog that is no longer bound. A refused request raises nothing.
class SettingModel : public Model {
public:
    void initialize() override;

    /// Pages that the server recommends; none until their list has come.
    std::vector<Ref<SettingConfigData>> allSettingConfigData;
    Ref<SettingServiceData> settingServiceData = make<SettingServiceData>();

    /// The address of the assistant's page; empty when there is none.
    std::string assistantPage() const;
    /// Shows the city's assistant to those who want it, as long as there is a page for it.
    void showAssistant() const;

private:
    void onPages(const HttpReply& reply);
    void onService(const Reply& reply);
    void onMicroBlogRemoved(const Reply& reply);

    Ref<HttpRequest> pages;
};

}  // namespace game::setting
