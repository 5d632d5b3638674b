/*
 * Sends the player's progress to the server as checkpoints and looks up the guide's texts by
 * number.
 */
#include "game/modules/newGuide/NewGuideModel.h"

#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/records/common/UserData.h"

namespace game::newGuide {

void NewGuideModel::initialize() {
    // Saving progress happens in the background, so the screen stays usable meanwhile.
    addService("setStep", LoginCmd::SET_USER_STEP, {.coversScreen = false});
}

void NewGuideModel::reportCheckpoint(int checkpoint) {
    request("setStep", {{"user_id", DataManager::userData->id}, {"step_id", checkpoint}});
}

std::string NewGuideModel::getTalk(int id) {
    return text("guide-talk" + std::to_string(id));
}

}  // namespace game::newGuide
