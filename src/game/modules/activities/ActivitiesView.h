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
    /// Shows `page` instead of the page that was shown before. `activity` is the server's record for it, or
    /// null. The earlier page is not disposed, so it can be shown again.
    void showPage(View* page, Ref<ActivityListData> activity);
    bool isPageBusy() const;

    const Ref<List> listNavition;

protected:
    void initialize() override;
    void onDispose() override;

private:
    /// Adds a button that scrolls to the next or the previous icons. `direction` is -1 for left and 1 for
    /// right.
    void addArrow(const char* name, double x, int direction);
    void onChange();

    Weak<View> shownPage;
};

}  // namespace game::activities
