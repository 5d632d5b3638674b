// The activities window, with its strip of icons and the page below it.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/records/activity/ActivityListData.h"
#include "kit/List.h"

namespace game::activities {

/// Raises "selectEntry" with the index of the entry whenever an entry becomes selected.
class ActivitiesView : public Window {
public:
    ActivitiesView();

    void showList(Ref<ListCollection> entries, int selectedIndex);
    /// Shows this page in place of the last one, and gives it the record of the activity, if there is one.
    /// The last page is only taken off the window, so it can be shown again.
    void showPage(View* page, Ref<ActivityListData> activity);
    bool isPageBusy() const;

    const Ref<List> listNavition;

protected:
    void initialize() override;
    void onDispose() override;

private:
    /// Adds a button that scrolls the strip by as many icons as are visible. `direction` is -1 for left and 1
    /// for right.
    void addArrow(const char* name, double x, int direction);
    void onChange();

    Weak<View> shownPage;
};

}  // namespace game::activities
