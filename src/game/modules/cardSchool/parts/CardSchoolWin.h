// The page with series of cards to collect. The upper part shows a row of series, the lower part the ratings
// and a description of the chosen series.
#pragma once

#include "game/modules/cardSchool/parts/SchoolPopups.h"

namespace game::cardSchool {

/// Raises "getSerListRequest", "getCollegeAwardInfoRequest" and "getCollegeAwardRequest"; all of them bubble.
class CardSchoolWin : public Control {
public:
    explicit CardSchoolWin(const CardSchoolModel& schoolModel);

    void setCollegeListData(Ref<ListCollection> series) { seriesList->setDataProvider(std::move(series)); }
    /// Requests the series with this id.
    void setPutCardInBtnEnable(int id);
    /// Selects the first series, and scrolls the list to it.
    void setCollegeListScr();
    void setSerListData(Ref<ListCollection> cards, const Value& series);
    void setCardSchoolGifts(const Value& rewards) { rewardsPopup->setCanGetData(rewards); }

protected:
    void initialize() override;

private:
    void showCards();
    void showRewards();
    void claimReward();

    Value shownSeries;
    Ref<ListCollection> shownCards;
    Ref<List> seriesList;
    Ref<CustomLabel> title;
    std::array<Ref<Image>, 5> ratingPictures;
    std::array<Ref<CustomLabel>, 3> adviceLabels;
    const Ref<CardSchoolCheckPopup> cardsPopup = adopt(make<CardSchoolCheckPopup>());
    const Ref<CardSchoolGiftsPopup> rewardsPopup;
};

}  // namespace game::cardSchool
