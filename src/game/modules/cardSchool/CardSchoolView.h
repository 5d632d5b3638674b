// The window of the card school. The first tab teaches decks; the other two show series of cards and share
// one page.
#pragma once

#include "game/controls/windows/TabWindow.h"
#include "game/modules/cardSchool/CardSchoolModel.h"
#include "game/modules/cardSchool/parts/CardSchoolActionWin.h"
#include "game/modules/cardSchool/parts/CardSchoolWin.h"

namespace game::cardSchool {

class CardSchoolView : public ViewOf<CardSchoolModel, TabWindow> {
public:
    /// Shows the page of the selected tab. Call this when the decks and the series have arrived. Until then,
    /// the page does not change when the player selects another tab. After the player has tapped the close
    /// button, the window waits for the next call.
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
