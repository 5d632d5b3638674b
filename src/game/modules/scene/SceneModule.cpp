#include "game/modules/scene/SceneModule.h"

#include "game/base/Hooks.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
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
    hooks().serverTime = [](const std::string& time) {
        if (auto* city = ModuleManager::view<SceneView>())
            city->updateTimeHandler(time);
    };
}

}  // namespace game::scene
