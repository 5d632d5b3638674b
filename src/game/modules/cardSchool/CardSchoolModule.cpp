/*
 * Builds the model, the view and the controller of the school, which then work together through
 * events.
 */
#include "game/modules/cardSchool/CardSchoolModule.h"

#include "game/modules/cardSchool/CardSchoolController.h"
#include "game/modules/cardSchool/CardSchoolModel.h"
#include "game/modules/cardSchool/CardSchoolView.h"

namespace game::cardSchool {

void CardSchoolModule::initialize() {
    build<CardSchoolModel, CardSchoolView, CardSchoolController>();
}

}  // namespace game::cardSchool
