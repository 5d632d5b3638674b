/*
 * Names the model, view and controller classes that build() puts together for the page of the
 * goddess's rock.
 */
#include "game/modules/goddessRock/GoddessRockModule.h"

#include "game/modules/goddessRock/GoddessRockController.h"
#include "game/modules/goddessRock/GoddessRockModel.h"
#include "game/modules/goddessRock/GoddessRockView.h"

namespace game::goddessRock {

void GoddessRockModule::initialize() {
    build<GoddessRockModel, GoddessRockView, GoddessRockController>();
}

}  // namespace game::goddessRock
