// Turns what the player wants done with a report into requests.
#pragma once

#include "game/base/Controller.h"

namespace game::report {

class ReportController : public Controller {
    void initialize() override;
    void requestForKey(Object& source, std::string_view event, const char* service);
};

}  // namespace game::report
