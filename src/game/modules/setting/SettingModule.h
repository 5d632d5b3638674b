// The settings window. The module is created when the city opens, and exists until the program ends, because
// the city needs the address of the assistant's page.
//
// Other features raise these events on it:
// - "openService" shows how to reach the customer service.
// - "getInviteinfoService" loads whether strangers may invite the player, and "setInviteService" with
//   {invite_flag} changes it. If this succeeds, the module raises "getInviteinfoResult" with {invite_flag}.
// - "microBlogBound" with the number of the micro-blog service: the player has connected his account while
//   the window was open.
#pragma once

#include "game/base/Module.h"

namespace game::setting {

class SettingModule : public Module {
public:
    static constexpr const char* NAME = "setting";

    SettingModule() : Module(NAME) {}
    void initialize() override;

    /// Returns the address of the assistant's page, or "" if there is none.
    static std::string assistantPage();
};

}  // namespace game::setting
