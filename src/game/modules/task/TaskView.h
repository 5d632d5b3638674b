// The window of the tasks. The main line and the branches are on its left side, the selected task is on its
// right side.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/Window.h"
#include "game/modules/task/TaskModel.h"
#include "game/modules/task/parts/TaskDescriptionCanvas.h"
#include "kit/List.h"

namespace game::task {

/// Raises "getTaskReawardRequest" with {task_id, task_type} when the player claims the rewards of a task.
class TaskView : public ViewOf<TaskModel, Window> {
public:
    Ref<List> lstMainTask, lstBranchTask;
    Ref<TaskDescriptionCanvas> taskDescriptionCanvas;

    /// Shows the model's tasks, and selects the first task of the main line. If there is none, or if only the
    /// first branch is finished, selects the first branch instead.
    void fillTaskList();
    /// Removes all tasks. In their place, the player reads `reason`.
    void clear(std::string_view reason = {});

protected:
    void initialize() override;

private:
    Ref<List> addList(const char* name, Ref<ListCollection> tasks);
    void layoutLists();
    void showTask(List& list, List& otherList);
    void flickerLanterns();

    Ref<Image> branchTitle;
    std::vector<Ref<Image>> lanterns;
    Ref<SceneryClock> lanternClock;
};

}  // namespace game::task
