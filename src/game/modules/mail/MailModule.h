// The mailbox. It is there from the first look at the city, whose badge it lights; others only open it.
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
