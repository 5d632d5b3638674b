/*
 * Assembles the page from its model and view, with a controller that carries events between them.
 */
#include "game/modules/awardCouple/AwardCoupleModule.h"

#include "game/modules/awardCouple/AwardCoupleController.h"
#include "game/modules/awardCouple/AwardCoupleModel.h"
#include "game/modules/awardCouple/AwardCoupleView.h"

namespace game::awardCouple {

void AwardCoupleModule::initialize() {
    build<AwardCoupleModel, AwardCoupleView, AwardCoupleController>();
}

}  // namespace game::awardCouple
