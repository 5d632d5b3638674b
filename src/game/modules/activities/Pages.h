// Decides which pages the activities window lists.
#pragma once

#include "game/records/activity/ActivityListData.h"
#include "game/utils/Basics.h"

namespace game::activities {

/// One entry of the activities window: an icon, and the page that it opens.
struct ActivityEntry : Record {
    int id = 0;
    /// The name of the feature that shows the page.
    std::string module;
    /// The server's record of the activity. Null for a page that does not depend on an activity.
    Ref<ActivityListData> vo;
    RECORD(ActivityEntry, (Record), (id, module, vo))
};

/// Returns the entries of the window: first the pages that do not depend on an activity, then one entry for
/// each of these activities, in the same order. Entries that this player may not see are left out.
std::vector<Ref<ActivityEntry>> entriesFor(const std::vector<Ref<ActivityListData>>& activities);

}  // namespace game::activities
