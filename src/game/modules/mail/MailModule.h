// The mailbox. The module is created when the city opens, because the city shows a badge for new mail.
#pragma once

#include "game/base/Module.h"

namespace game::mail {

class MailModule : public Module {
public:
    static constexpr const char* NAME = "mail";

    MailModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::mail
