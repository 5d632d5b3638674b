#include "game/modules/copy/CopyModule.h"

#include "game/modules/copy/CopyController.h"
#include "game/modules/copy/CopyModel.h"
#include "game/modules/copy/CopyView.h"

namespace game::copy {

void CopyModule::initialize() {
    build<CopyModel, CopyView, CopyController>();
    answer("isBusy", [this] {
        return model<CopyModel>()->copyRoomData() || view<CopyView>()->drawCardsWin->isOnStage();
    });
    Module::initialize();
}

}  // namespace game::copy
