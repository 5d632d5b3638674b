// The panel with the task of a square of the dice board. It shows the task and its rewards. The player can go
// to the feature of the task, give the task up, or pay to finish it at once.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/passFuns/PassFunsTaskVO.h"
#include "kit/List.h"

namespace game::passFuns {

/// Raises "onGetAward" {task_id} when the player claims the reward, "finishTask" when he pays to finish the
/// task, and "giveUpTask".
class TaskCanva : public View {
public:
    void setView(Ref<PassFunsTaskVO> task);

protected:
    void initialize() override;

private:
    void onClaim();
    void onGiveUp();
    void onGo();

    Ref<PassFunsTaskVO> task = make<PassFunsTaskVO>();
    Ref<CustomLabel> nameLabel, detailLabel;
    Ref<List> rewards;
    Ref<CustomButton> btnGiveUp, btnClaim, btnGo;
};

}  // namespace game::passFuns
