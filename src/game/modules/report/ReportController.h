// Loads the list of reports when the window is opened, and sends the player's requests to save, delete and
// share reports.
#pragma once

#include "game/base/Controller.h"

namespace game::report {

class ReportController : public Controller {
    void initialize() override;
    void requestWithKeyOn(Object& source, std::string_view event, const char* service);
};

}  // namespace game::report
