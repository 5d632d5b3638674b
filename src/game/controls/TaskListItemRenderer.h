// A list row that looks like a tab: a button with a name and a mark. The button is red while the row is
// selected. By default, the row shows a task. A derived class for other records must call initialize() of
// this class first, and fill the row in its own commitData().
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"

namespace game {

class TaskListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    /// Creates the label for the name on the button.
    virtual void createCustomLabel();
    /// Shows the task's name, and a mark if its reward can be claimed.
    void commitData() override;
    void draw() override;

    /// Sets the name and centres it on the button.
    void showName(std::string_view name);

    Ref<CustomButton> btnTask;
    Ref<CustomLabel> lblTaskName;
    Ref<Image> imgFinish;
};

}  // namespace game
