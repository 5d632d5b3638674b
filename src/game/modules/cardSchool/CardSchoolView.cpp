/*
 * Switches between the page with decks and the page with series, and fills the chosen one from the
 * model's collections. onChange does this both when the overview arrives and when the player
 * changes tabs; a tab change before the first reply fills nothing, since hasOverview is still
 * false. Closing resets that flag, so a reopened window waits for new data.
 */
#include "game/modules/cardSchool/CardSchoolView.h"

namespace game::cardSchool {

namespace {

enum Tab { DECK_TAB, FIRST_SERIES_TAB, SECOND_SERIES_TAB };
constexpr double SCROLL_DELAY_SECONDS = 0.3;

}  // namespace

void CardSchoolView::initialize() {
    TabWindow::initialize();
    deckPage = make<CardSchoolActionWin>();
    seriesPage = make<CardSchoolWin>(*model());
    deckPage->place(0, 65);
    seriesPage->place(30, 72);
    // Both series tabs share one page object; onChange gives it the collection of the chosen tab.
    setChildren({deckPage, seriesPage, seriesPage});
    setTabBarDataProvider({text("cardSchool_shizhan"), text("cardSchool_jichu"), text("cardSchool_gaojie")});
}

void CardSchoolView::onTabBarChange() {
    if (hasOverview)
        onChange();
}

void CardSchoolView::onChange() {
    hasOverview = true;
    const int tab = tabBar()->selectedIndex();
    changeChild(tab);
    if (tab == DECK_TAB) {
        deckPage->setCollegeListData(model()->actionCardCollegeCollection);
        after(SCROLL_DELAY_SECONDS, deckPage.get(), &CardSchoolActionWin::setSelectedIndex);
        return;
    }
    const bool isFirstSeriesTab = tab == FIRST_SERIES_TAB;
    seriesPage->setCollegeListData(isFirstSeriesTab ? model()->normalCardCollegeCollection
                                                    : model()->highCardCollegeCollection);
    seriesPage->setPutCardInBtnEnable(isFirstSeriesTab ? 1 : 101);
    after(SCROLL_DELAY_SECONDS, seriesPage.get(), &CardSchoolWin::setCollegeListScr);
}

void CardSchoolView::setSerCardListData(const Value& series) {
    seriesPage->setSerListData(model()->serCardCollection, series);
}

void CardSchoolView::onTriggeredClose() {
    hasOverview = false;
    TabWindow::onTriggeredClose();
}

}  // namespace game::cardSchool
