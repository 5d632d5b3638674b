// Sends the requests of the school's pages to the server, and shows the replies.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/cardSchool/CardSchoolModel.h"
#include "game/modules/cardSchool/CardSchoolView.h"

namespace game::cardSchool {

class CardSchoolController : public ControllerOf<CardSchoolModel, CardSchoolView> {
protected:
    void initialize() override;
};

}  // namespace game::cardSchool
