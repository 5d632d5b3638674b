#include "game/modules/createCharacter/CreateCharacterController.h"

#include "engine/core/Event.h"
#include "game/manager/GameConfig.h"
#include "game/manager/PlatformManager.h"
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
    using P = PlatformManager;
    model()->request("createCharacter", {{"p_uid", login->loginResult->p_uid},
                                         {"p_name", login->loginResult->p_name},
                                         {"userName", event.data["username"]},
                                         {"sex_id", event.data["sex_id"]},
                                         {"udid", P::deviceID},
                                         {"versionid", P::versionId},
                                         {"devicetype", P::deviceType},
                                         {"deviceversion", P::deviceVersion},
                                         {"appid", P::appId},
                                         {"mac", P::macId},
                                         {"ad_source", GameConfig::LOGIN_PLATFORM},
                                         {"channel_id", GameConfig::AD_SOURCE},
                                         {"token", login->loginResult->token}});
}

}  // namespace game::createCharacter
