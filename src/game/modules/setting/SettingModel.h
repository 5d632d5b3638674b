// Sends the requests of the settings to the server: invitations, the micro-blog account, and the contact data
// of the customer service. Also loads the list of web pages that the settings link to.
#pragma once

#include "engine/io/Http.h"
#include "game/base/Model.h"
#include "game/records/setting/SettingConfigData.h"
#include "game/records/setting/SettingServiceData.h"

namespace game::setting {

/// Raises these events after successful requests:
/// - "getInviteinfoResult" and "setInviteResult" with the reply. Its `invite_flag` is 1 if strangers may
///   invite the player, and 2 if they may not.
/// - "OpenServiceDataReturn" when `settingServiceData` has been loaded.
/// - "removeMicroBlogResult" with the number of the micro-blog service whose account has been disconnected.
class SettingModel : public Model {
public:
    void initialize() override;

    /// The web pages that the settings link to. Empty until their list has been loaded.
    std::vector<Ref<SettingConfigData>> allSettingConfigData;
    /// How the player reaches the customer service.
    Ref<SettingServiceData> settingServiceData = make<SettingServiceData>();

    /// Returns the address of the assistant's page, or "" if there is none.
    std::string assistantPage() const;
    /// Shows the button of the assistant in the city, or hides it. The button is visible if the player has
    /// turned it on and the assistant has a page.
    void updateAssistant() const;

private:
    void onPages(const HttpReply& reply);
    void onService(const Reply& reply);
    void onMicroBlogRemoved(const Reply& reply);

    Ref<HttpRequest> pagesRequest;
};

}  // namespace game::setting
