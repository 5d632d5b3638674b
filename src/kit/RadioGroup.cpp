/*
 * Keeps one button selected by sending taps and calls from code through setSelectedIndex(), which
 * switches the buttons and raises "change".
 */
#include "kit/RadioGroup.h"

#include "engine/core/Event.h"

namespace kit {

void RadioGroup::add(Button* button) {
    buttons.emplace_back(button);
    // A tap on the selected button must not unselect it.
    button->setToggle(false);
    button->on("triggered", this, &RadioGroup::onTap);
    button->setSelected(false);
    // The first button added to an empty group therefore raises "change" too.
    if (selectedIndex_ < 0)
        setSelectedIndex(0);
}

void RadioGroup::clear() {
    for (const auto& button : buttons)
        button->offAll(this);
    buttons.clear();
    // Set directly, so clearing raises no "change". The next button added is selected again.
    selectedIndex_ = -1;
}

Button* RadioGroup::at(int index) const {
    return index >= 0 && index < count() ? buttons[static_cast<std::size_t>(index)].get() : nullptr;
}

void RadioGroup::setSelectedIndex(int index) {
    // With three buttons, index 7 becomes 0; in an empty group, every index becomes -1.
    if (!at(index))
        index = buttons.empty() ? -1 : 0;
    if (selectedIndex_ == index)
        return;
    if (Button* oldButton = at(selectedIndex_))
        oldButton->setSelected(false);
    selectedIndex_ = index;
    if (Button* newButton = at(selectedIndex_))
        newButton->setSelected(true);
    // Raised last, so listeners find the buttons and the index already updated.
    dispatch("change");
}

void RadioGroup::onTap(engine::Event& event) {
    for (int i = 0; i < count(); ++i)
        if (at(i) == event.currentTarget())
            setSelectedIndex(i);
}

}  // namespace kit
