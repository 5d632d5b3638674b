// The strip of icons, and the place for one page below it.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/records/activity/ActivityListData.h"
#include "kit/List.h"

namespace game::activities {

/// Raises "selectEntry" with the place of each entry that becomes selected.
class ActivitiesView : public Window {
public:
    ActivitiesView();

    void showList(Ref<ListCollection> entries, int selected);
    /// The page that was there leaves, and can come again.
    void showPage(View* page, Ref<ActivityListData> event);
    bool isPageBusy() const;

    const Ref<List> listNavition;

protected:
    void initialize() override;
    void onDispose() override;

private:
    /// Scrolls by as many icons as are shown.
    void addArrow(const char* name, double x, int direction);
    void onChange();

    Weak<View> shown;
};

}  // namespace game::activities
