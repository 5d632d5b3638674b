// A column of buttons that are all as wide as the group.
//
//     menu->setLabels({"继续", "设置", "退出"});
//     menu->on("triggered", this, [this](Event& event) { choose(event.data.toInt()); });
#pragma once

#include "kit/Button.h"

namespace kit {

class ButtonGroup : public Control {
public:
    ButtonGroup();

    /// Replaces all buttons with one for each label. When the player taps a button, the group raises
    /// "triggered" with the index of this button.
    void setLabels(std::vector<std::string> labels);
    /// Sets the function that creates a button, and replaces all buttons. By default they are plain buttons.
    void setButtonFactory(std::function<Ref<Button>()> buttonFactory);
    Button* button(int index) const { return static_cast<Button*>(childAt(index)); }
    void setGap(double gap);

protected:
    void draw() override;

private:
    void createButtons();
    void onTap(engine::Event& event);

    std::vector<std::string> labels;
    std::function<Ref<Button>()> buttonFactory;
    double gap = 0;
};

}  // namespace kit
