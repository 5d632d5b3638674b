// The content of the page: the goddess, and a shrine for each hour at which players are rewarded.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/cards/GoodsCardItremRenderer.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/records/goddessRock/GoddessRockRecords.h"

namespace game::goddessRock {

/// The name of the atlas with the pictures of this feature. Each window that shows them must load it with
/// Atlases::loadForWindow().
inline constexpr const char* ATLAS = "goddessRock";

/// Raises "openRanking" to open the ranking, and "clickRule" to open the rules, where the player claims his
/// rewards. If he has tapped the button of a shrine, the data of "clickRule" is the record of its hour.
/// Otherwise there is no data.
class GoddessRockWin : public Control {
public:
    void setData(const Value& reply);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> periodLabel;
    Ref<SceneryClock> sceneryClock;
    const Ref<ListCollection> hours = make<ListCollection>();
};

/// A shrine: one hour, with the rewards for the first rank. Its button bubbles "clickGetAward" with the
/// record of the hour.
class GodRockGetAwardItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event&) override {}

private:
    Ref<Image> shrine;
    Ref<CustomLabel> hourLabel;
    Ref<GoodsCardItremRenderer> mainReward;
    Ref<List> otherRewards;
    Ref<CustomButton> btnClaim;
};

/// A small cell that shows a reward without its number.
class GodRockGetAwardbotItemRenderer : public BaseAwardItemRenderer {
public:
    GodRockGetAwardbotItemRenderer() : BaseAwardItemRenderer(88, 89) {}

protected:
    void commitData() override;
};

}  // namespace game::goddessRock
