/*
 * Builds the guide, puts its view on the modal layer, and answers other modules' questions about
 * lessons.
 */
#include "game/modules/newGuide/NewGuideModule.h"

#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/newGuide/NewGuideController.h"
#include "game/modules/newGuide/NewGuideModel.h"
#include "game/modules/newGuide/NewGuideView.h"

namespace game::newGuide {

void NewGuideModule::initialize() {
    answer("explains", [](const Value& step) {
        const Lesson* lesson = lessonOf(step.toInt());
        return lesson && NewGuideController::explains(*lesson);
    });
    // Fetches the controller only when asked, because build() below has not created it yet.
    answer("isGuiding", [this] { return controller<NewGuideController>()->isAction(); });
    build<NewGuideModel, NewGuideView, NewGuideController>();
    LayerManager::modal()->add(view());
}

}  // namespace game::newGuide
