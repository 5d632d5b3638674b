// A row like a tab: a button with a name and a mark, red while it is selected. Derived rows call initialize()
// first, and say in commitData() what they show.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"

namespace game {

class TaskListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    /// Puts the name on the button.
    virtual void createCustomLabel();
    /// The task's name, and the mark when its reward waits.
    void commitData() override;
    void draw() override;

    /// In the middle of the button, also after one of the two has changed.
    void showName(std::string_view name);

    Ref<CustomButton> btnTask;
    Ref<CustomLabel> lblTaskName;
    Ref<Image> imgFinish;
};

}  // namespace game
