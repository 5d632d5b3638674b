// The task of a square: what to do, what it brings, and three ways to end it.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/passFuns/PassFunsTaskVO.h"
#include "kit/List.h"

namespace game::passFuns {

/// Raises "onGetAward" with {task_id}, "finishTask" and "giveUpTask".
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
    Ref<CustomLabel> name, detail;
    Ref<List> rewards;
    Ref<CustomButton> giveUp, claim, go;
};

}  // namespace game::passFuns
