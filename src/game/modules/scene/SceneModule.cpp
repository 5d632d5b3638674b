#include "game/modules/scene/SceneModule.h"

#include "game/manager/LayerManager.h"
#include "game/modules/scene/SceneController.h"
#include "game/modules/scene/SceneModel.h"
#include "game/modules/scene/SceneView.h"

namespace game::scene {

SceneModule::SceneModule() : Module(NAME) {
}

void SceneModule::initialize() {
    build<SceneView, SceneModel, SceneController>();
    Module::initialize();
    LayerManager::scene()->add(view<SceneView>());
}

}  // namespace game::scene
