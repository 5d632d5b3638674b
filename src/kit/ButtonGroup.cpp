/*
 * Shows one button per label in a column. Buttons are created anew whenever the labels or the
 * factory change, and draw() stacks them and gives them the group's width. A tap on one is passed
 * on as its index.
 */
#include "kit/ButtonGroup.h"

#include "engine/core/Event.h"

namespace kit {

ButtonGroup::ButtonGroup() : buttonFactory([] { return make<Button>(); }) {
}

void ButtonGroup::setLabels(std::vector<std::string> texts) {
    labels = std::move(texts);
    createButtons();
}

void ButtonGroup::setButtonFactory(std::function<Ref<Button>()> newFactory) {
    buttonFactory = std::move(newFactory);
    createButtons();
}

void ButtonGroup::setGap(double value) {
    update(this, gap, value, Flag::Styles);
}

void ButtonGroup::createButtons() {
    disposeChildren();
    for (const std::string& label : labels) {
        auto button = add(buttonFactory());
        button->setLabel(label);
        button->on("triggered", this, &ButtonGroup::onTap);
        // During draw() this has no further effect, because invalidate() does not queue a control
        // that is drawing.
        button->on("resize", this, [this] { invalidate(Flag::Size); });
    }
    invalidate(Flag::Data);
}

void ButtonGroup::onTap(engine::Event& event) {
    dispatch("triggered", indexOf(static_cast<Button*>(event.currentTarget())));
}

void ButtonGroup::draw() {
    double maxWidth = 0, bottom = 0;
    for (const auto& button : children()) {
        button->validate();
        button->setY(bottom);
        bottom += button->height() + gap;
        maxWidth = std::max(maxWidth, button->width());
    }
    // Three buttons of height 40 with a gap of 5 reach 135. The gap after the last one is taken
    // off again: 130.
    setNaturalSize(maxWidth, count() ? bottom - gap : 0);
    for (const auto& button : children())
        button->setWidth(width());
}

}  // namespace kit
