#include "game/modules/role/RoleModule.h"

#include "engine/core/Event.h"
#include "game/modules/role/RoleController.h"
#include "game/modules/role/RoleModel.h"
#include "game/modules/role/RoleView.h"

namespace game::role {

void RoleModule::initialize() {
    build<RoleModel, RoleView, RoleController>();
    on("setNewer", this, [](Event& event) { RoleModel::isNewer = event.data.toBool(); });
    on("MustChoose", this, [this](Event& event) {
        if (CustomButton* close = view<RoleView>()->roleChangeProfession->closeButton())
            close->setVisible(!event.data.toBool());
    });
}

}  // namespace game::role
