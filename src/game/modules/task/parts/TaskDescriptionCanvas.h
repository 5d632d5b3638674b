// What a task asks and what it brings, with the way there or the button that claims the reward.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/common/TaskData.h"
#include "kit/List.h"

namespace game::task {

/// Raises "getTaskReward" with {task_id, task_type}, and "hideTaskView" before it leads elsewhere.
class TaskDescriptionCanvas : public View {
public:
    void setData(Ref<TaskData> task);
    /// Nothing is shown.
    void cleanDesc();

    CustomButton* btnTaskReward() const { return claim.get(); }
    /// The heading and the list of the rewards.
    Control* casTaskReward() const { return rewards.get(); }

protected:
    void initialize() override;
    void draw() override;

private:
    void commitData();
    void onClaim();
    void onGo();

    Ref<TaskData> task;
    Ref<CustomLabel> target, description;
    Ref<Control> rewards;
    Ref<List> list;
    Ref<CustomButton> claim, go;
};

}  // namespace game::task
