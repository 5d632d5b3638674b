// Which pages the activities window lists, and when.
#pragma once

#include "game/base/Basics.h"
#include "game/records/activity/ActivityListData.h"

namespace game::activities {

/// One icon of the strip.
struct ActivityEntry : Record {
    int id = 0;
    /// The name of the page's feature
    std::string module;
    /// Null for a page that needs no event
    Ref<ActivityListData> vo;
    RECORD(ActivityEntry, (Record), (id, module, vo))
};

/// The pages that need no event, then one entry for each of these events, in their order.
std::vector<Ref<ActivityEntry>> entriesFor(const std::vector<Ref<ActivityListData>>& events);

}  // namespace game::activities
