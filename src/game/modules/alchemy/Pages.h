// The table of the alchemy's pages. To add a page, add an entry to it in Pages.cpp.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

struct Page {
    /// The functions that create the page's model, view and controller.
    struct Parts {
        Ref<Model> (*createModel)() = nullptr;
        Ref<View> (*createView)() = nullptr;
        Ref<Controller> (*createController)() = nullptr;
    };

    /// The key of the text on the page's tab. A page without this key has no tab; its controller shows the
    /// page.
    std::string_view tabTextKey = {};
    /// The lowest player level at which the tab can be opened.
    int minLevel = 0;
    /// True if the page has a tab only while areHiddenFeaturesShown() returns true.
    bool isHiddenFeature = false;
    Parts parts = {};
};

/// Returns all pages. Their order is the order of the tabs, and the order in which the pages are created.
const std::vector<Page>& pages();

}  // namespace game::alchemy
