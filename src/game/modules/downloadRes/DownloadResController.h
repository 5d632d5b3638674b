// Starts the steps of the update one after the other, and raises the result on the module.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/downloadRes/DownloadResModel.h"
#include "game/modules/downloadRes/DownloadResView.h"

namespace game::downloadRes {

class DownloadResController : public ControllerOf<DownloadResModel, DownloadResView> {
public:
    /// Starts the check. After a failed update, this starts it again.
    void checkActiveNetAndDownloadAssets();

protected:
    void initialize() override;

private:
    void raiseResult(const char* event, const Value& data = {});
};

}  // namespace game::downloadRes
