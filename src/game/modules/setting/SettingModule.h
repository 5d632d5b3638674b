// The player's options. The module lives as long as the run: others ask its model for invitations, and the
// city for the assistant's page. It hears "microBlogBound" with the service while its window is shown.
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
