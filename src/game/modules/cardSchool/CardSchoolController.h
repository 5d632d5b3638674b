// Sends the requests of the school's pages to the server, and shows the replies.
#pragma once

#include "game/base/Controller.h"

namespace game::cardSchool {

class CardSchoolController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::cardSchool
