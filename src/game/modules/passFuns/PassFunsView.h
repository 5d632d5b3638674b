// The window of the dice board. It shows the tower with the boxes, the board in front of a lake, and the
// panel with the task, which slides in from the left.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/AddImageLabel.h"
#include "game/controls/ChatButton.h"
#include "game/controls/windows/Window.h"
#include "game/modules/passFuns/parts/ActivityCanva.h"
#include "game/modules/passFuns/parts/BoxAwardCanva.h"
#include "game/modules/passFuns/parts/TaskCanva.h"

namespace game::passFuns {

/// Raises the player's requests: "throwProc", "openTaskCanvas", "giveUpTask", "finishTask", "onGetAward"
/// {task_id} and "RequestOpenAwardView" {round_id}. Raises "updataView" when the state must be loaded again.
class PassFunsView : public Window {
public:
    void setView(Ref<PassFunsInfoVO> board);
    /// Shows the result of a throw: the die rolls, and then the figure walks.
    void throwProcCallback(Ref<PassFunsThrowInfoVO> result);
    void setTaskCanvas(Ref<PassFunsTaskVO> task);
    /// Shows what the box of a round contains.
    void openAwardView(const Value& rewards);
    /// Called when a task has ended. Closes its panel, and raises "updataView".
    void onGiveUpTaskCallback();

    /// Whether the panel with the task is open.
    bool isOpen() const { return isOpen_; }
    ActivityCanva* activityView() const { return activityView_.get(); }

protected:
    void initialize() override;

private:
    void addMoneyBar();
    void addTower();
    void addTaskPanel();
    void showBoxes(const PassFunsInfoVO& board);
    void slideTaskPanel(bool isOpening, double seconds);
    void onTapTaskButton();
    void onArrival(bool hasTask);
    void showRules();

    Ref<CustomLabel> goldLabel, silverLabel, throwsLabel;
    std::vector<Ref<CustomButton>> boxButtons;
    Ref<Image> towerFill;
    Ref<AddImageLabel> roundLabel, openedBoxesLabel;
    Ref<ActivityCanva> activityView_;
    Ref<Container> taskArea;
    Ref<TaskCanva> taskPanel;
    Ref<ChatButton> taskButton;
    std::vector<Ref<Tween>> slideTweens;
    const Ref<BoxAwardCanva> boxPopup = adopt(make<BoxAwardCanva>());

    // The state that has arrived while the die was rolling or the figure was walking. It is shown when the
    // figure has reached its square.
    Ref<PassFunsInfoVO> pendingBoard;
    int throwsLeft = 0;
    int taskId = 0;
    bool isOpen_ = false;
};

}  // namespace game::passFuns
