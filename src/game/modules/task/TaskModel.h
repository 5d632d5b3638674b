// The list of the player's tasks.
#pragma once

#include "game/base/Model.h"
#include "game/records/common/BaseAwardData.h"
#include "kit/ListCollection.h"

namespace game::task {

/// Raises "fillTaskList" when there are tasks to show, and "cleanTaskDescCanvas" when there are none.
class TaskModel : public Model {
public:
    void initialize() override;

    // The main line and the branches. The entries of both lists are TaskData.
    const Ref<kit::ListCollection> allMainTaskCollection = make<kit::ListCollection>();
    const Ref<kit::ListCollection> allBranchTaskCollection = make<kit::ListCollection>();

private:
    void onOpenMainTask(const Reply& reply);
    void onGetReward(const Reply& reply);

    // The last known rewards of each task, by the id of the task. When the server confirms a claim, the task
    // may already have left the list.
    std::map<int, std::vector<Ref<BaseAwardData>>> rewards;
};

}  // namespace game::task
