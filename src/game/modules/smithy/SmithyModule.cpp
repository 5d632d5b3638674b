#include "game/modules/smithy/SmithyModule.h"

#include "engine/core/Event.h"
#include "game/modules/smithy/SmithyController.h"
#include "game/modules/smithy/SmithyModel.h"
#include "game/modules/smithy/SmithyView.h"

namespace game::smithy {

void SmithyModule::initialize() {
    build<SmithyModel, SmithyView, SmithyController>();
    Module::initialize();
    on("showTab", this, [this](Event& event) { view<SmithyView>()->setTabIndex(event.data.toInt()); });
}

void SmithyModule::setNewer(bool isNewer) {
    SmithyModel::isNewer = isNewer;
}

}  // namespace game::smithy
