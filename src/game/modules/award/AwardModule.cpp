/*
 * Builds the welfare window and lets "changeBtn" rebuild its buttons at any time.
 */
#include "game/modules/award/AwardModule.h"

#include "game/modules/award/AwardView.h"

namespace game::award {

void AwardModule::initialize() {
    build<AwardView>();
    on("changeBtn", this, [this] { view<AwardView>()->changeBtn(); });
}

}  // namespace game::award
