#include "game/modules/smithy/SmithyModule.h"

#include "game/modules/smithy/SmithyController.h"
#include "game/modules/smithy/SmithyModel.h"
#include "game/modules/smithy/SmithyView.h"

namespace game::smithy {

void SmithyModule::initialize() {
    build<SmithyModel, SmithyView, SmithyController>();
    Module::initialize();
}

void SmithyModule::setNewer(bool isNewer) {
    SmithyModel::isNewer = isNewer;
}

}  // namespace game::smithy
