#include "game/modules/createCharacter/CreateCharacterController.h"

#include "engine/core/Event.h"
#include "game/modules/login/LoginModel.h"
#include "game/modules/login/ServerLogin.h"

namespace game::createCharacter {

void CreateCharacterController::initialize() {
    view()->on("CreateCharacter", this, &CreateCharacterController::onCreateCharacter);
}

void CreateCharacterController::onCreateCharacter(Event& event) {
    const login::LoginModel* login = login::loginModel();
    if (!login || !login->loginResult)
        return;
    Value request = login->identity();
    request.set("userName", event.data["username"]);
    request.set("sex_id", event.data["sex_id"]);
    model()->request("createCharacter", request);
}

}  // namespace game::createCharacter
