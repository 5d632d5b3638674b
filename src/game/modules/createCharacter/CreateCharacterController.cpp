/*
 * Takes the name and sex from the view's "CreateCharacter" event, adds them to the account data of
 * the login module, and hands the whole to the model as a request.
 */
#include "game/modules/createCharacter/CreateCharacterController.h"

#include "engine/core/Event.h"
#include "game/modules/login/LoginModule.h"

namespace game::createCharacter {

void CreateCharacterController::initialize() {
    view()->on("CreateCharacter", this, &CreateCharacterController::onCreateCharacter);
}

void CreateCharacterController::onCreateCharacter(Event& event) {
    Value request = login::LoginModule::accountData();
    // Without account data nothing is sent.
    if (request.isNone())
        return;
    request.set("userName", event.data["username"]);
    request.set("sex_id", event.data["sex_id"]);
    model()->request("createCharacter", request);
}

}  // namespace game::createCharacter
