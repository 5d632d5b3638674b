#include "game/modules/alchemy/AlchemyModel.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/AlchemyModule.h"
#include "game/modules/alchemy/CardProtectModule.h"
#include "game/modules/alchemy/Pages.h"

namespace game::alchemy {

AlchemyModel& AlchemyModel::instance() {
    if (!ModuleManager::getModuleByName(AlchemyModule::NAME))
        ModuleManager::registerModule(AlchemyModule::NAME);
    return *ModuleManager::model<AlchemyModel>();
}

void AlchemyModel::initialize() {
    for (const Page& page : pages())
        if (const auto model =
                models.emplace_back(page.parts.createModel ? page.parts.createModel() : nullptr)) {
            model->setOwner(owner());
            model->initialize();
        }
    // The list of protected cards is saved on the device. Load it now, so that these cards are protected
    // before the player opens the list.
    ModuleManager::registerModule(CardProtectModule::NAME);
}

void AlchemyModel::onDispose() {
    for (const auto& model : std::exchange(models, {}))
        if (model)
            model->dispose();
    Model::onDispose();
}

}  // namespace game::alchemy
