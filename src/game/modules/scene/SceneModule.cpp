/*
 * Assembles the city from its view, model and controller and puts it on the scene layer. It also
 * passes the server's time to the view and lends the broadcast strip to another screen.
 */
#include "game/modules/scene/SceneModule.h"

#include "engine/core/Event.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/scene/SceneController.h"
#include "game/modules/scene/SceneModel.h"
#include "game/modules/scene/SceneView.h"
#include "game/modules/scene/parts/SceneCenterBroadCastPanel.h"
#include "game/utils/Hooks.h"

namespace game::scene {

SceneModule::SceneModule() : Module(NAME) {
}

void SceneModule::initialize() {
    // Must come first, because the next line needs the view.
    build<SceneView, SceneModel, SceneController>();
    LayerManager::scene()->add(view<SceneView>());
    // The city is looked up at each call, so a time that arrives without a city is ignored.
    hooks().showServerTime = [](const std::string& time) {
        if (auto* city = ModuleManager::view<SceneView>())
            city->updateTimeHandler(time);
    };
    on("AlchemyClosed", this, [] { SceneModel::isFT = false; });
    on("LendBroadcast", this, &SceneModule::lendBroadcast);
}

void SceneModule::lendBroadcast(Event& event) {
    SceneView* city = view<SceneView>();
    const Ref<Container> screen = event.data.as<Container>();
    (screen ? screen.get() : city)->add(city->centerBroadCastPanel)->setY(screen ? 95 : 120);
}

}  // namespace game::scene
