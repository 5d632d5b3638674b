#include "game/modules/copy/CopyModule.h"

#include "game/modules/copy/CopyController.h"
#include "game/modules/copy/CopyModel.h"
#include "game/modules/copy/CopyView.h"

namespace game::copy {

void CopyModule::initialize() {
    build<CopyModel, CopyView, CopyController>();
    Module::initialize();
}

}  // namespace game::copy
