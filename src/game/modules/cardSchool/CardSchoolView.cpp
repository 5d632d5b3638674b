#include "game/modules/cardSchool/CardSchoolView.h"

#include "game/modules/cardSchool/CardSchoolModel.h"

namespace game::cardSchool {

namespace {

enum Tab { TEACHING, FIRST_COLLECTION, SECOND_COLLECTION };
constexpr double SETTLING = 0.3;

}  // namespace

void CardSchoolView::initialize() {
    TabWindow::initialize();
    teaching = make<CardSchoolActionWin>();
    collecting = make<CardSchoolWin>(*model<CardSchoolModel>());
    teaching->place(0, 65);
    collecting->place(30, 72);
    setChildren({teaching, collecting, collecting});
    setTabBarDataProvider({text("cardSchool_shizhan"), text("cardSchool_jichu"), text("cardSchool_gaojie")});
}

void CardSchoolView::onTabBarChange() {
    if (isReady)
        onChange();
}

void CardSchoolView::onChange() {
    isReady = true;
    const CardSchoolModel& school = *model<CardSchoolModel>();
    const int tab = tabBar()->selectedIndex();
    changeChild(tab);
    if (tab == TEACHING) {
        teaching->setCollegeListData(school.actionCardCollegeCollection);
        after(SETTLING, teaching.get(), &CardSchoolActionWin::setSelectedIndex);
        return;
    }
    const bool isFirst = tab == FIRST_COLLECTION;
    collecting->setCollegeListData(isFirst ? school.normalCardCollegeCollection
                                           : school.highCardCollegeCollection);
    collecting->setPutCardInBtnEnable(isFirst ? 1 : 101);
    after(SETTLING, collecting.get(), &CardSchoolWin::setCollegeListScr);
}

void CardSchoolView::setSerCardListData(const Value& series) {
    collecting->setSerListData(model<CardSchoolModel>()->serCardCollection, series);
}

void CardSchoolView::onTriggeredClose() {
    isReady = false;
    TabWindow::onTriggeredClose();
}

}  // namespace game::cardSchool
