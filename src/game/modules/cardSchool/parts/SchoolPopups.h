// Two pop-ups about a series: one shows its cards, the other its rewards. Set their data after they have been
// shown, because their controls do not exist before.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/windows/BaseAlert.h"
#include "kit/List.h"
#include "kit/ProgressBar.h"

namespace game::cardSchool {

class CardSchoolModel;

class CardSchoolCheckPopup : public BaseAlert {
public:
    void setData(const Value& series, Ref<ListCollection> cards);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> title, countLabel;
    Ref<List> cardList;
};

/// Shows one of the two rewards for 75 % and for 100 % of a series: the first until the player has claimed
/// it, then the second. Raises "giveGiftRequset" when he claims a reward.
class CardSchoolGiftsPopup : public BaseAlert {
public:
    explicit CardSchoolGiftsPopup(const CardSchoolModel& schoolModel);

    void setProgress(const Value& series);
    /// Sets both rewards. Each contains `can_get`, which says whether it has been claimed.
    void setCanGetData(const Value& rewards);

protected:
    void initialize() override;

private:
    const std::array<Ref<ListCollection>, 2> rewardContents;
    Value shownSeries;
    Ref<CustomLabel> title, percentLabel;
    Ref<List> rewardList;
    Ref<ProgressBar> progressBar;
    std::array<Ref<Image>, 2> chests;
    Ref<CustomButton> btnClaim;
};

}  // namespace game::cardSchool
