// The ranking of the week, by the number of completed floors, and the rewards for the first ten ranks.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/Ranking.h"
#include "game/controls/windows/RecordPopup.h"

namespace game::downCity {

/// The data is the server's reply: `order_list` is the ranking, `self_list` contains the player's own rank,
/// and `ctime` is the number of seconds until the reset.
class DownCityRankWin : public RecordPopup {
public:
    DownCityRankWin();

protected:
    void initialize() override;
    void commitData() override;

private:
    void addMyRank();

    const Ref<Countdown> resetCountdown = adopt(make<Countdown>());
    Ref<Ranking> ranking;
    Ref<CustomLabel> rankLabel, floorsLabel, resetTimeLabel;
};

/// One reward for a rank. The data is a text such as "1111194|5": the id of the item, and its number.
class DownCityTenAwardItemItemRender : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> icon;
    Ref<CustomLabel> countLabel;
};

/// A row with a rank and its rewards. The data is a DownCityTenAwardData.
class DownCityTenAwardItemRender : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> rankLabel;
    Ref<List> rewardList;
};

/// The pop-up with the rewards for the first ten ranks.
class DownCityTenAwardWin : public Popup {
protected:
    void initialize() override;
};

}  // namespace game::downCity
