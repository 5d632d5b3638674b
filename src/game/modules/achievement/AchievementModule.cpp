/*
 * Connects the model and the view of the achievements window. Showing the window requests the
 * data, and the model's result event makes the view show the classes. A claim goes the other way,
 * with the achievement itself as the event's data.
 */
#include "game/modules/achievement/AchievementModule.h"

#include "game/base/Controller.h"
#include "game/modules/achievement/AchievementModel.h"
#include "game/modules/achievement/AchievementView.h"

namespace game::achievement {

namespace {

class AchievementController : public ControllerOf<AchievementModel, AchievementView> {
protected:
    void initialize() override {
        requestWhenShown("openAchievement");
        model()->on("openAchievementResult", this, [this] { view()->showClasses(); });
        view()->on("getAward", this,
                   [this](Event& event) { model()->claim(event.data.as<AchieveInfoVO>()); });
    }
};

}  // namespace

void AchievementModule::initialize() {
    build<AchievementModel, AchievementView, AchievementController>();
}

}  // namespace game::achievement
