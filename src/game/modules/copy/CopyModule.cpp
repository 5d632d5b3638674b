/*
 * Builds the dungeons' model, view and controller, and answers "isBusy" from the model and view,
 * which are looked up only when asked.
 */
#include "game/modules/copy/CopyModule.h"

#include "game/modules/copy/CopyController.h"
#include "game/modules/copy/CopyModel.h"
#include "game/modules/copy/CopyView.h"

namespace game::copy {

void CopyModule::initialize() {
    answer("isBusy", [this] {
        return model<CopyModel>()->copyRoomData() || view<CopyView>()->drawCardsWin->isOnStage();
    });
    build<CopyModel, CopyView, CopyController>();
}

}  // namespace game::copy
