// Shows what the player has to do for a task, and its rewards. A button leads to the right feature, or claims
// the rewards.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "game/records/common/TaskData.h"
#include "kit/List.h"

namespace game::task {

/// Raises "getTaskReward" with {task_id, task_type}, and "hideTaskView" before it opens another feature.
class TaskDescriptionCanvas : public View {
public:
    void setData(Ref<TaskData> task);
    /// Removes the shown task. In its place, the player reads `reason`.
    void cleanDesc(std::string_view reason);

    CustomButton* btnTaskReward() const { return btnTaskReward_.get(); }
    /// Returns the container with the list of the rewards and its heading.
    Control* casTaskReward() const { return casTaskReward_.get(); }

protected:
    void initialize() override;
    void draw() override;

private:
    void commitData();
    void onClaim();
    void onGo();

    Ref<TaskData> task;
    std::string reasonForNoTask;
    Ref<CustomLabel> target, description;
    Ref<Panel> descriptionPanel;
    Ref<Control> casTaskReward_;
    Ref<List> rewardList;
    Ref<CustomButton> btnTaskReward_, btnGo;
};

}  // namespace game::task
