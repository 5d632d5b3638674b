// The command tent: the main line above the branches, and beside them the task that is chosen.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/Window.h"
#include "game/modules/task/parts/TaskDescriptionCanvas.h"
#include "kit/List.h"

namespace game::task {

/// Raises "getTaskReawardRequest" with {task_id, task_type}.
class TaskView : public Window {
public:
    Ref<List> lstMainTask, lstBranchTask;
    Ref<TaskDescriptionCanvas> taskDescriptionCanvas;

    /// Shows the model's tasks, and of them first one whose reward waits.
    void fillTaskList();
    void clear();

protected:
    void initialize() override;

private:
    Ref<List> addList(const char* name, Ref<ListCollection> tasks);
    void layoutLists();
    void choose(List& list, List& other);
    void flicker();

    Ref<Image> branchTitle;
    std::vector<Ref<Image>> lanterns;
    Ref<SceneryClock> scenery;
};

}  // namespace game::task
