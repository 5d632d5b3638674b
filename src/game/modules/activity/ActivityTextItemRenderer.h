// One row in the table of rewards of an activity: the condition on the left, and the rewards on the right.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Panel.h"
#include "game/records/activity/ActivityAwardData.h"

namespace game::activity {

struct RowLayout {
    /// The width of the row, and its height if the rewards fit into one line.
    Point size;
    /// The x position of the rewards.
    double rewardsX;
};

/// If the rewards need more than one line, the row becomes higher.
class ActivityTextItemRenderer : public BaseListItemRenderer {
public:
    explicit ActivityTextItemRenderer(RowLayout rowLayout) : rowLayout(rowLayout) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    void writeCondition(const std::string& condition);
    void writeRewards(const ActivityAwardData& row);
    /// Adds a part to the right of the last one, and leaves a gap after it.
    void append(Ref<DisplayObject> part, double gap);

    const RowLayout rowLayout;
    Ref<Panel> stripe;
    Ref<Container> parts;
    double nextX = 0;
};

}  // namespace game::activity
