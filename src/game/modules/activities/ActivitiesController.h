// Selects an entry in the activities window, and shows its page.
#pragma once

#include <optional>

#include "game/base/Controller.h"
#include "game/modules/activities/ActivitiesModel.h"
#include "game/modules/activities/ActivitiesView.h"
#include "game/modules/activities/Pages.h"
#include "kit/ListCollection.h"

namespace game::activities {

class ActivitiesController : public ControllerOf<ActivitiesModel, ActivitiesView> {
protected:
    void initialize() override;

private:
    void onShowActivity(const Event& event);
    void onMealTime(const Event& event);
    void onOpenReturn();
    void onPageFree();
    void keepShownEntrySelected(const kit::ListCollection& entries);
    void showList();
    void onSelected(const Event& event);

    /// The id of an entry that another feature wants to show. It is kept until the next list arrives, or
    /// until the player selects another entry.
    std::optional<int> requestedId;
    /// The entry that was selected last, with the data that it had at that time.
    Ref<ActivityEntry> shownEntry;
    /// Whether the player or another feature has chosen an entry. Otherwise the window shows the first one.
    bool isEntryChosen = false;
    bool isMealTime = false;
};

}  // namespace game::activities
