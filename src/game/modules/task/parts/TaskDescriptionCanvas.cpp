/*
 * Shows one task, or a reason why there is none. setData() and cleanDesc() only store what to show
 * and mark it as changed, and the next draw() brings it to the controls through commitData(). The
 * two buttons report to the owner by events, so this canvas neither sends requests nor closes the
 * window itself.
 */
#include "game/modules/task/parts/TaskDescriptionCanvas.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/TaskGoto.h"
#include "game/controls/items/BaseAwardItemRenderer.h"
#include "game/controls/items/RewardRow.h"

namespace game::task {

namespace {

constexpr double CENTRE_X = 305;

void addHeading(Control& parent, const char* pictureName, double y) {
    parent.add(panel(Panel::PANEL_NINE), CENTRE_X - 98, y, 196, 42);
    const auto title = parent.add(picture(pictureName, "wordart"));
    title->setScale(0.85);
    centreOn(title, {CENTRE_X, y + 21});
}

}  // namespace

void TaskDescriptionCanvas::initialize() {
    // With a greater width, the canvas would cover the window's close button.
    setSize(570, 600);
    addHeading(*this, "task-title", 0);
    add(panel(Panel::PANEL_EIGHTTEEN), CENTRE_X - 190, 46, 380, 38);
    target = add(label({.size = 22, .colour = 0x00FF00, .align = Align::Centre}), CENTRE_X - 185, 51, 370);
    descriptionPanel = add(panel(Panel::PANEL_THREE));
    description = add(paragraph(CustomLabel::FONT24), CENTRE_X - 250, 0, 500);

    casTaskReward_ = add(make<Control>(), 0, 326);
    addHeading(*casTaskReward_, "renwujiangli", 0);
    rewardList = casTaskReward_->add(rewardRow(cells<BaseAwardItemRenderer>(104, 142), 5), 34, 46, 440, 146);
    // Both buttons get the same place, because commitData() shows at most one of them.
    const auto addButton = [this](const char* style, const char* labelKey) {
        return add(button(style, text(labelKey)), CENTRE_X - 60, 540, 120, 55);
    };
    btnTaskReward_ =
        addButton(CustomButton::RED48, "task_getReward")->onTap(this, &TaskDescriptionCanvas::onClaim);
    btnTaskReward_->setName("btnTaskReward");
    btnGo = addButton(CustomButton::BLUE48, "task_goto")->onTap(this, &TaskDescriptionCanvas::onGo);
    btnGo->setName("go");
}

void TaskDescriptionCanvas::setData(Ref<TaskData> newTask) {
    task = std::move(newTask);
    invalidate(Flag::Data);
}

void TaskDescriptionCanvas::cleanDesc(std::string_view reason) {
    // The text is copied into a string, as it is read only at the next draw.
    reasonForNoTask = reason;
    setData(nullptr);
}

void TaskDescriptionCanvas::draw() {
    if (isInvalid(Flag::Data))
        commitData();
}

void TaskDescriptionCanvas::commitData() {
    target->setText(task ? task->target_detail : "");
    description->setText(task ? task->task_desc : reasonForNoTask);
    // A long description grows upward, over the picture.
    description->validate();
    // The bottom edge stays at 322, just above the rewards at 326. A text 100 high gives a panel
    // of 112 from y 210, with 6 free above and below the text. A text of 40 gets the minimum of
    // 76.
    const double panelHeight = std::max(76.0, description->height() + 12);
    descriptionPanel->place(CENTRE_X - 270, 322 - panelHeight, 540, panelHeight);
    description->setY(descriptionPanel->y() + 6);
    casTaskReward_->setVisible(task != nullptr);
    // decltype does not evaluate its operand, so a missing task is not read here and gives an
    // empty list.
    rewardList->setDataProvider(
        make<ListCollection>(task ? task->task_reward : decltype(task->task_reward){}));
    const bool canGoToTask = task && !task->task_goto.empty() && task->task_status == TaskData::UNDER_WAY;
    btnGo->setVisible(canGoToTask);
    // A task that is under way but has no destination shows the claim button too, though disabled.
    btnTaskReward_->setVisible(task && !canGoToTask);
    btnTaskReward_->setEnabled(task && task->task_status == TaskData::DONE);
}

void TaskDescriptionCanvas::onClaim() {
    // Relies on commitData(), which enables the button only for a finished task.
    dispatch("getTaskReward", {{"task_id", task->task_id}, {"task_type", 0}});
}

void TaskDescriptionCanvas::onGo() {
    // Copied first, because the listeners of "hideTaskView" close the window and may replace the
    // task.
    const std::string destination = task->task_goto;
    dispatch("hideTaskView");
    TaskGoto::go(destination);
}

}  // namespace game::task
