/*
 * Builds the forge's model, view and controller and connects them with other features. The build
 * comes first, because the forwarding needs the model.
 */
#include "game/modules/smithy/SmithyModule.h"

#include "engine/core/Event.h"
#include "game/base/ForwardEvents.h"
#include "game/modules/smithy/SmithyController.h"
#include "game/modules/smithy/SmithyModel.h"
#include "game/modules/smithy/SmithyView.h"

namespace game::smithy {

void SmithyModule::initialize() {
    build<SmithyModel, SmithyView, SmithyController>();
    forwardEvents(model(), {"strengthenEquipResult", "strengthenEquipError"}, *this);
    // The flag takes effect when the next list arrives.
    on("setNewer", this, [](Event& event) { SmithyModel::isNewer = event.data.toBool(); });
    on("showTab", this, [this](Event& event) { view<SmithyView>()->setTabIndex(event.data.toInt()); });
}

}  // namespace game::smithy
