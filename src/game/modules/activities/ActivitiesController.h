// Decides which entry of the activities is selected, and brings its page.
#pragma once

#include <optional>

#include "game/base/Controller.h"
#include "game/modules/activities/Pages.h"
#include "kit/ListCollection.h"

namespace game::activities {

class ActivitiesController : public Controller {
protected:
    void initialize() override;

private:
    void onShowActivity(const Event& event);
    void onMealTime(const Event& event);
    void onOpenReturn();
    void onPageFree();
    void followShown(const kit::ListCollection& entries);
    void showList();
    void onSelected(const Event& event);

    /// The id that was asked for; it holds until a list has come, or the player picks another.
    std::optional<int> wanted;
    /// As it was when the player last picked it
    Ref<ActivityEntry> shown;
    bool isMealTime = false;
};

}  // namespace game::activities
