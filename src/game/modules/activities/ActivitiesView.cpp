#include "game/modules/activities/ActivitiesView.h"

#include <cmath>

#include "game/controls/ActivityPage.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/modules/activities/ActivitiesItemRenderer.h"

namespace game::activities {

namespace {

constexpr int VISIBLE_ICONS = 4;
constexpr double GAP = 1, ICON_STEP = 172 + GAP;

}  // namespace

ActivitiesView::ActivitiesView()
    : listNavition(make<List>(cells<ActivitiesItemRenderer>(), Row{.gap = GAP})) {
    listNavition->setName("activityStrip");
    listNavition->on("change", this, &ActivitiesView::onChange);
}

void ActivitiesView::initialize() {
    Atlases::loadForWindow(this, "activities");
    add(tiles("window-background2", "sceneIcons"), 15, 15, 930, 140);
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 12, 151, 936, 5);
    Window::initialize();
    border()->setTouchable(false);
    // The strip is just wide enough for the visible icons, so that no icon is cut off.
    add(listNavition, 480 - VISIBLE_ICONS * ICON_STEP / 2, 24, VISIBLE_ICONS * ICON_STEP - GAP, 120);
    listNavition->setScrollBarsVisible(false);
    addArrow("arrow-left", 66, -1);
    addArrow("arrow-right", 894, 1);
}

void ActivitiesView::addArrow(const char* name, double x, int direction) {
    const auto arrow = add(pictureButton(name, {}, {}, "sceneIcons"))->onTap(this, [this, direction] {
        const double firstIcon = std::round(listNavition->scrollX() / ICON_STEP);
        listNavition->scrollTo((firstIcon + direction * VISIBLE_ICONS) * ICON_STEP, 0, 0.25);
    });
    arrow->setName(name);
    centreOn(arrow, {x, 90});
}

void ActivitiesView::showList(Ref<ListCollection> entries, int selectedIndex) {
    validate();
    // If only the data of the list is new, keep the scroll position: the player may be looking at other
    // icons.
    const bool keepsScrollPosition = listNavition->dataProvider() != entries &&
                                     listNavition->selectedIndex() == selectedIndex &&
                                     !listNavition->isScrolling();
    const double scrollPosition = listNavition->scrollX();
    listNavition->setDataProvider(entries);
    listNavition->setSelectedIndex(selectedIndex < entries->size() ? selectedIndex : -1);
    listNavition->validate();
    if (keepsScrollPosition)
        return listNavition->scrollTo(scrollPosition, 0);
    listNavition->scrollToIndex(listNavition->selectedIndex() < VISIBLE_ICONS ? 0 : selectedIndex, 0.2);
}

void ActivitiesView::onChange() {
    if (listNavition->selectedIndex() >= 0)
        dispatch("selectEntry", listNavition->selectedIndex());
}

void ActivitiesView::showPage(View* page, Ref<ActivityListData> activity) {
    if (shownPage && shownPage.get() != page)
        shownPage->removeFromParent();
    shownPage = page;
    add(Ref<View>(page), 0, 165);
    // A page may cover the strip for a while, but never the frame of the window and its close button.
    bringToFront(border());
    bringToFront(closeButton());
    if (auto* activityPage = dynamic_cast<ActivityPage*>(page); activityPage && activity)
        activityPage->setSelectedData(std::move(activity));
}

bool ActivitiesView::isPageBusy() const {
    const auto* page = dynamic_cast<ActivityPage*>(shownPage.get());
    return page && page->isBusy();
}

// Take the page off the window first, because it belongs to its own feature and must not be disposed here.
void ActivitiesView::onDispose() {
    if (shownPage)
        shownPage->removeFromParent();
    Window::onDispose();
}

}  // namespace game::activities
