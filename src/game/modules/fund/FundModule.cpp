/*
 * Assembles the fund module from its model, view and controller when it is initialized.
 */
#include "game/modules/fund/FundModule.h"

#include "game/modules/fund/FundController.h"
#include "game/modules/fund/FundModel.h"
#include "game/modules/fund/FundView.h"

namespace game::fund {

void FundModule::initialize() {
    build<FundModel, FundView, FundController>();
}

}  // namespace game::fund
