// The lotus lake: the tower of boxes, the board, and the task that slides in from the left.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/AddImageLabel.h"
#include "game/controls/ChatButton.h"
#include "game/controls/windows/Window.h"
#include "game/modules/passFuns/parts/ActivityCanva.h"
#include "game/modules/passFuns/parts/BoxAwardCanva.h"
#include "game/modules/passFuns/parts/TaskCanva.h"

namespace game::passFuns {

/// Raises "throwProc", "updataView", "openTaskCanvas", "giveUpTask", "finishTask", "onGetAward" with {task_id},
/// and "RequestOpenAwardView" with {round_id}.
class PassFunsView : public Window {
public:
    void setView(Ref<PassFunsInfoVO> board);
    void throwProcCallback(Ref<PassFunsThrowInfoVO> thrown);
    void setTaskCanvas(Ref<PassFunsTaskVO> task);
    void openAwardView(const Value& rewards);
    void onGiveUpTaskCallback();

    /// Whether the task is shown.
    bool isOpen() const { return isTaskOpen; }
    ActivityCanva* activityView() const { return activity.get(); }

protected:
    void initialize() override;
    void onDispose() override;

private:
    void addBar();
    void addTower();
    void addTaskPanel();
    void showBoxes(const PassFunsInfoVO& board);
    void slideTask(bool isIn, double seconds);
    void onTapTask();
    void onArrival(bool bringsTask);
    void showRules();

    Ref<CustomLabel> gold, silver, throws;
    std::vector<Ref<CustomButton>> boxes;
    Ref<Image> gauge;
    Ref<AddImageLabel> round, opened;
    Ref<ActivityCanva> activity;
    Ref<Container> pocket;
    Ref<TaskCanva> taskPanel;
    Ref<ChatButton> taskButton;
    std::vector<Ref<Tween>> slides;
    const Ref<BoxAwardCanva> preview = make<BoxAwardCanva>();

    // A reply that comes while the figure walks waits for its arrival.
    Ref<PassFunsInfoVO> held;
    int throwsLeft = 0;
    int taskId = 0;
    bool isTaskOpen = false;
};

}  // namespace game::passFuns
