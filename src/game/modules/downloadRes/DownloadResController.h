// Leads the update from step to step, and tells its end to who opened it.
#pragma once

#include "game/base/Controller.h"

namespace game::downloadRes {

class DownloadResController : public Controller {
public:
    /// Starts the check, also again after it has failed.
    void checkActiveNetAndDownloadAssets();

protected:
    void initialize() override;

private:
    void end(const char* event, const Value& data = {});
};

}  // namespace game::downloadRes
