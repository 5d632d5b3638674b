// Sends the player's requests to save, delete and share reports.
#pragma once

#include "game/base/Controller.h"

namespace game::report {

class ReportController : public Controller {
    void initialize() override;
    void requestWithKeyOn(Object& source, std::string_view event, const char* service);
};

}  // namespace game::report
