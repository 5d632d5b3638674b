/*
 * Builds the three parts of the bag window and lets the guide for new players switch two of its
 * settings.
 */
#include "game/modules/role/RoleModule.h"

#include "engine/core/Event.h"
#include "game/manager/DataManager.h"
#include "game/modules/role/RoleController.h"
#include "game/modules/role/RoleModel.h"
#include "game/modules/role/RoleView.h"
#include "game/records/common/CareerData.h"
#include "game/records/common/UserData.h"

namespace game::role {

void RoleModule::initialize() {
    build<RoleModel, RoleView, RoleController>();
    on("setNewer", this, [](Event& event) { RoleModel::isNewer = event.data.toBool(); });
    on("MustChoose", this, [this](Event& event) {
        // The close button is hidden only if the player has no career and the event says true;
        // with a career, it stays visible either way.
        const bool hasCareer = DataManager::userData->career_id > CareerData::NO_CAREER;
        if (CustomButton* close = view<RoleView>()->roleChangeProfession->closeButton())
            close->setVisible(hasCareer || !event.data.toBool());
    });
}

}  // namespace game::role
