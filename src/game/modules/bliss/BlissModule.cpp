#include "game/modules/bliss/BlissModule.h"

#include "game/controls/RefreshingController.h"
#include "game/modules/bliss/BlissModel.h"
#include "game/modules/bliss/BlissView.h"

namespace game::bliss {

namespace {

class BlissController : public RefreshingController {
protected:
    void initialize() override {
        requestWhenShown("openBliss");
        requestOn("getAward", "getAward");
        model()->on("setBlissData", this, [this] { view<BlissView>()->showGroups(); });
    }
};

}  // namespace

void BlissModule::initialize() {
    build<BlissModel, BlissView, BlissController>();
    Module::initialize();
}

}  // namespace game::bliss
