// The table from which the alchemy builds its pages. A new page is one row in Pages.cpp.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

struct Page {
    /// How its three parts are made. A page may do without view and controller.
    struct Parts {
        Ref<Model> (*model)() = nullptr;
        Ref<View> (*view)() = nullptr;
        Ref<Controller> (*controller)() = nullptr;
    };

    /// The key of its tab's label. A page without one has no tab, and its controller shows it.
    std::string_view tab = {};
    /// The player's level from which the tab opens.
    int level = 0;
    /// Has a tab only while all doors are open.
    bool isAside = false;
    Parts parts = {};
};

/// In the order of the tabs, which is also the order in which they are built.
const std::vector<Page>& pages();

}  // namespace game::alchemy
