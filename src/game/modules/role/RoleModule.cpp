#include "game/modules/role/RoleModule.h"

#include "game/modules/role/RoleController.h"
#include "game/modules/role/RoleModel.h"
#include "game/modules/role/RoleView.h"

namespace game::role {

void RoleModule::initialize() {
    build<RoleModel, RoleView, RoleController>();
    Module::initialize();
}

void RoleModule::setNewer(bool isNewer) {
    RoleModel::isNewer = isNewer;
}

}  // namespace game::role
