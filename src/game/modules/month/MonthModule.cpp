/*
 * Assembles the feature from its model, view and controller when the module is initialized.
 */
#include "game/modules/month/MonthModule.h"

#include "game/modules/month/MonthController.h"
#include "game/modules/month/MonthModel.h"
#include "game/modules/month/MonthView.h"

namespace game::month {

void MonthModule::initialize() {
    build<MonthModel, MonthView, MonthController>();
}

}  // namespace game::month
