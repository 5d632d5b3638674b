// Turns what the school's pages ask for into requests, and shows the replies.
#pragma once

#include "game/base/Controller.h"

namespace game::cardSchool {

class CardSchoolController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::cardSchool
