// The window of the card school. The first tab teaches decks; the other two show series of cards and share
// one page.
#pragma once

#include "game/controls/windows/TabWindow.h"
#include "game/modules/cardSchool/parts/CardSchoolActionWin.h"
#include "game/modules/cardSchool/parts/CardSchoolWin.h"

namespace game::cardSchool {

class CardSchoolView : public TabWindow {
public:
    /// Must be called when the list of decks and series has arrived. Shows the page of the selected tab.
    /// Until this call, selecting another tab has no effect on the page. The player's tap on the close button
    /// makes the window wait for a new list.
    void onChange();
    void setSerCardListData(const Value& series);
    void setCardSchoolGiftsData(const Value& rewards) { seriesPage->setCardSchoolGifts(rewards); }
    void setSetCardBtn() { deckPage->onSetBtnVisble(); }

protected:
    void initialize() override;
    void onTabBarChange() override;
    void onTriggeredClose() override;

private:
    Ref<CardSchoolActionWin> deckPage;
    Ref<CardSchoolWin> seriesPage;
    bool hasOverview = false;
};

}  // namespace game::cardSchool
