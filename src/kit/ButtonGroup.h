// Buttons of one kind below each other, all as wide as the group.
//
//     menu->setLabels({"继续", "设置", "退出"});
//     menu->on("triggered", this, [this](Event& event) { choose(event.data.toInt()); });
#pragma once

#include "kit/Button.h"

namespace kit {

class ButtonGroup : public Control {
public:
    ButtonGroup();

    /// Raises "triggered" with the place of the button that was tapped.
    void setLabels(std::vector<std::string> labels);
    /// What kind of buttons; plain ones without it.
    void setButtonFactory(std::function<Ref<Button>()> factory);
    Button* button(int index) const { return static_cast<Button*>(childAt(index)); }
    void setGap(double gap);

protected:
    void draw() override;

private:
    void build();
    void onTap(engine::Event& event);

    std::vector<std::string> labels;
    std::function<Ref<Button>()> factory;
    double gap = 0;
};

}  // namespace kit
