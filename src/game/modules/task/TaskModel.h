// The player's tasks.
#pragma once

#include "game/base/Model.h"
#include "game/records/common/BaseAwardData.h"
#include "kit/ListCollection.h"

namespace game::task {

/// Raises "fillTaskList" when there are tasks to show, and "cleanTaskDescCanvas" when there are none.
class TaskModel : public Model {
public:
    void initialize() override;

    // Of TaskData.
    const Ref<kit::ListCollection> allMainTaskCollection = make<kit::ListCollection>();
    const Ref<kit::ListCollection> allBranchTaskCollection = make<kit::ListCollection>();

private:
    void onOpenMainTask(const Reply& reply);
    void onGetReward(const Reply& reply);

    // As last told for each task: a claim may be answered after the task has left the list.
    std::map<int, std::vector<Ref<BaseAwardData>>> rewards;
};

}  // namespace game::task
