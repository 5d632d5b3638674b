// A group of buttons, one of which is always selected. The group does not set their positions.
//
//     colours->add({btnRed, btnBlue, btnGreen});
//     colours->on("change", this, &LanternView::onColourChosen);
#pragma once

#include "kit/Button.h"

namespace kit {

class RadioGroup : public engine::Object {
public:
    /// The first button added is selected.
    void add(Button* button);
    template <class T>
    void add(std::initializer_list<Ref<T>> newButtons) {
        for (const auto& button : newButtons)
            add(button.get());
    }
    void clear();

    int count() const { return static_cast<int>(buttons.size()); }
    Button* at(int index) const;

    /// The index of the selected button, or -1 if the group is empty.
    int selectedIndex() const { return selectedIndex_; }
    /// An index without a button selects the first one.
    void setSelectedIndex(int index);

private:
    void onTap(engine::Event& event);

    std::vector<Ref<Button>> buttons;
    int selectedIndex_ = -1;
};

}  // namespace kit
