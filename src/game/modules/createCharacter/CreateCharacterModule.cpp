/*
 * Creates the model, view and controller, then starts loading the atlas and the list of names. The
 * view joins the full-window layer only in onReady, and then "CreateCharacterShown" is raised.
 */
#include "game/modules/createCharacter/CreateCharacterModule.h"

#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/modules/createCharacter/CreateCharacterController.h"
#include "game/modules/createCharacter/CreateCharacterModel.h"
#include "game/modules/createCharacter/CreateCharacterView.h"

namespace game::createCharacter {

void CreateCharacterModule::initialize() {
    create<CreateCharacterModel, CreateCharacterView, CreateCharacterController>();
    // The model reads nickname.xml as "nickname".
    loadAssets({.atlas = NAME, .files = {GameConfig::getResourceUrl("nickname.xml")}});
}

void CreateCharacterModule::onReady() {
    LayerManager::fullWindow()->add(view<CreateCharacterView>());
    dispatch("CreateCharacterShown");
}

}  // namespace game::createCharacter
