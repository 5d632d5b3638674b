// The player's options. The module lives as long as the run: the city asks it for the assistant's page.
//
// Whether strangers may invite the player: it hears "getInviteinfoService", and "setInviteService" with
// {invite_flag}; it raises "getInviteinfoResult" with the same whenever the server has said how it stands. It hears "microBlogBound" with the service while its window is shown.
#pragma once

#include "game/base/Module.h"

namespace game::setting {

class SettingModule : public Module {
public:
    static constexpr const char* NAME = "setting";

    SettingModule() : Module(NAME) {}
    void initialize() override;

    /// The address of the assistant's page; empty when the server has none.
    static std::string assistantPage();
};

}  // namespace game::setting
