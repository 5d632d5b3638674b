// The page with series of cards to collect: a row of series, and below it the ratings and a description of
// the chosen one.
#pragma once

#include "game/modules/cardSchool/parts/SchoolPopups.h"

namespace game::cardSchool {

/// Raises "getSerListRequest", "getCollegeAwardInfoRequest" and "getCollegeAwardRequest"; all of them bubble.
class CardSchoolWin : public Control {
public:
    explicit CardSchoolWin(const CardSchoolModel& school);

    void setCollegeListData(Ref<ListCollection> all) { list->setDataProvider(std::move(all)); }
    /// Requests the series with this id.
    void setPutCardInBtnEnable(int id);
    /// Selects the first series, and scrolls the list to it.
    void setCollegeListScr();
    void setSerListData(Ref<ListCollection> cards, const Value& series);
    void setCardSchoolGifts(const Value& both) { gifts->setCanGetData(both); }

protected:
    void initialize() override;
    void onDispose() override;

private:
    void onCheck();
    void onGifts();
    void onClaim();

    Value shown;
    Ref<ListCollection> shownCards;
    Ref<List> list;
    Ref<CustomLabel> title;
    std::array<Ref<Image>, 5> stars;
    std::array<Ref<CustomLabel>, 3> advice;
    const Ref<CardSchoolCheckPopup> check = make<CardSchoolCheckPopup>();
    const Ref<CardSchoolGiftsPopup> gifts;
};

}  // namespace game::cardSchool
