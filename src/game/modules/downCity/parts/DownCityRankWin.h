// Who has gone down the furthest this week, and what the first ten will get for it.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/Ranking.h"
#include "game/controls/windows/RecordPopup.h"

namespace game::downCity {

/// Shows the server's ranking: `order_list`, `self_list` and `ctime`.
class DownCityRankWin : public RecordPopup {
public:
    DownCityRankWin();

protected:
    void initialize() override;
    void commitData() override;
    void onDispose() override;

private:
    void addOwnStanding();

    const Ref<Countdown> refresh = make<Countdown>();
    Ref<Ranking> ranking;
    Ref<CustomLabel> place, floors, time;
};

/// One reward of a place: "1111194|5" is an item and its number.
class DownCityTenAwardItemItemRender : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> icon;
    Ref<CustomLabel> count;
};

/// Shows a DownCityTenAwardData.
class DownCityTenAwardItemRender : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> place;
    Ref<List> awards;
};

class DownCityTenAwardWin : public Popup {
protected:
    void initialize() override;
};

}  // namespace game::downCity
