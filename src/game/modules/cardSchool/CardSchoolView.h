// The school's window: one tab that teaches decks, and two of series to collect, which share a page.
#pragma once

#include "game/controls/windows/TabWindow.h"
#include "game/modules/cardSchool/parts/CardSchoolActionWin.h"
#include "game/modules/cardSchool/parts/CardSchoolWin.h"

namespace game::cardSchool {

class CardSchoolView : public TabWindow {
public:
    /// The overview has come: shows the page of the selected tab. Until then tabs show nothing new.
    void onChange();
    void setSerCardListData(const Value& series);
    void setCardSchoolGiftsData(const Value& gifts) { collecting->setCardSchoolGifts(gifts); }
    void setSetCardBtn() { teaching->onSetBtnVisble(); }

protected:
    void initialize() override;
    void onTabBarChange() override;
    void onTriggeredClose() override;

private:
    Ref<CardSchoolActionWin> teaching;
    Ref<CardSchoolWin> collecting;
    bool isReady = false;
};

}  // namespace game::cardSchool
