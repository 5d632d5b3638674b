/*
 * Builds a row from a button, a label inside it and a mark above it, then fills it from a task
 * record. The selection is applied in draw(), apart from the data, so it can change without a new
 * record.
 */
#include "game/controls/TaskListItemRenderer.h"

#include "game/controls/Create.h"
#include "game/records/common/TaskData.h"

namespace game {

void TaskListItemRenderer::initialize() {
    setSize(250, 50);
    btnTask = add(pictureButton("rank-button-skin", "rank-button-downskin", "", "sceneIcons"), 0, 0, 265, 50);
    btnTask->setSkin(Button::State::Selected, texture("rank-redbutton-downskin", "sceneIcons"));
    // Needs btnTask, because the label becomes a child of the button.
    createCustomLabel();
    imgFinish = add(picture("task/ling", "modulesUI"));
    imgFinish->place(btnTask->width() - imgFinish->width(), 0);
    imgFinish->setTouchable(false);
    imgFinish->setVisible(false);
}

void TaskListItemRenderer::createCustomLabel() {
    lblTaskName = btnTask->add(label(CustomLabel::FONT24));
    lblTaskName->setTouchable(false);
}

void TaskListItemRenderer::showName(std::string_view name) {
    lblTaskName->setText(name);
    // The label must have its new size before it is centred. On a button 265 wide, a name 65 wide
    // starts at 100.
    lblTaskName->validate();
    lblTaskName->place((btnTask->width() - lblTaskName->width()) / 2,
                       (btnTask->height() - lblTaskName->height()) / 2);
}

void TaskListItemRenderer::commitData() {
    const auto task = data<TaskData>();
    showName(task->task_name);
    imgFinish->setVisible(task->task_status == TaskData::DONE);
}

void TaskListItemRenderer::draw() {
    BaseListItemRenderer::draw();
    btnTask->setSelected(isSelected());
}

}  // namespace game
