// One row of an event's table: the condition, and beside it the rewards.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Panel.h"
#include "game/records/activity/ActivityAwardData.h"

namespace game::activity {

struct RowPlaces {
    Point size;
    double rewardsX;
};

/// Grows higher where its rewards need more than one line.
class ActivityTextItemRenderer : public BaseListItemRenderer {
public:
    explicit ActivityTextItemRenderer(RowPlaces places) : places(places) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    void writeCondition(const std::string& condition);
    void writeRewards(const ActivityAwardData& row);
    /// Puts a part behind the last one.
    void append(Ref<DisplayObject> part, double gap);

    const RowPlaces places;
    Ref<Panel> stripe;
    Ref<Container> parts;
    double pen = 0;
};

}  // namespace game::activity
