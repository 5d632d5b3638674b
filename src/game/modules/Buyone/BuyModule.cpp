/*
 * Joins the page's model, view and controller when the module is initialized.
 */
#include "game/modules/Buyone/BuyModule.h"

#include "game/modules/Buyone/BuyController.h"
#include "game/modules/Buyone/BuyModel.h"
#include "game/modules/Buyone/BuyView.h"

namespace game::buyone {

void BuyModule::initialize() {
    build<BuyModel, BuyView, BuyController>();
}

}  // namespace game::buyone
