/*
 * Connects the window with the model, and lets other features use the model without the window. A
 * claim travels from the view through the controller to the model, and each loaded list makes the
 * view restore its scroll position.
 */
#include "game/modules/provisions/ProvisionsModule.h"

#include "game/base/Controller.h"
#include "game/base/ForwardEvents.h"
#include "game/modules/provisions/ProvisionsModel.h"
#include "game/modules/provisions/ProvisionsView.h"

namespace game::provisions {

namespace {

class ProvisionsController : public ControllerOf<ProvisionsModel, ProvisionsView> {
protected:
    void initialize() override {
        requestWhenShown("get_army_pay_list");
        requestOn("onGetAwardRequest", "get_army_pay_reward");
        model()->on("openProvisionsResult", this, [this] { view()->restoreScrollPosition(); });
    }
};

}  // namespace

void ProvisionsModule::initialize() {
    build<ProvisionsModel, ProvisionsView, ProvisionsController>();
    on("get_army_pay_list", this, [this] { model()->request("get_army_pay_list"); });
    // Answered from the last loaded list without a new request, so it is false until one has
    // arrived.
    answer("hasArmyPay", [this] { return Value(model<ProvisionsModel>()->hasReward); });
    forwardEvents(model(), {"openProvisionsResult"}, *this);
}

}  // namespace game::provisions
