// The goddess above the clouds, and a shrine for each hour at which she pays.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/cards/GoodsCardItremRenderer.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/records/goddessRock/GoddessRockRecords.h"

namespace game::goddessRock {

/// Each window that shows its pictures keeps it.
inline constexpr const char* ATLAS = "goddessRock";

/// Raises "openRanking", and "clickRule" with nothing or with the record of an hour.
class GoddessRockWin : public Control {
public:
    void setData(const Value& reply);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> period;
    Ref<SceneryClock> scenery;
    const Ref<ListCollection> hours = make<ListCollection>();
};

/// One hour with its rewards. Raises "clickGetAward", which bubbles, with its record.
class GodRockGetAwardItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void touchHandler(Event&) override {}

private:
    Ref<Image> shrine;
    Ref<CustomLabel> hour;
    Ref<GoodsCardItremRenderer> large;
    Ref<List> small;
    Ref<CustomButton> claim;
};

/// A reward without its number.
class GodRockGetAwardbotItemRenderer : public BaseAwardItemRenderer {
public:
    GodRockGetAwardbotItemRenderer() : BaseAwardItemRenderer(88, 89) {}

protected:
    void commitData() override;
};

}  // namespace game::goddessRock
