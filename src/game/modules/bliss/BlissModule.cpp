/*
 * Joins the model and the view of the module through a controller: showing the view requests the
 * groups, the view's "getAward" sends a claim, and each "setBlissData" redraws the groups.
 */
#include "game/modules/bliss/BlissModule.h"

#include "game/base/Controller.h"
#include "game/modules/bliss/BlissModel.h"
#include "game/modules/bliss/BlissView.h"

namespace game::bliss {

namespace {

class BlissController : public ControllerOf<BlissModel, BlissView> {
protected:
    void initialize() override {
        requestWhenShown("openBliss");
        requestOn("getAward", "getAward");
        model()->on("setBlissData", this, [this] { view()->showGroups(); });
    }
};

}  // namespace

void BlissModule::initialize() {
    build<BlissModel, BlissView, BlissController>();
}

}  // namespace game::bliss
