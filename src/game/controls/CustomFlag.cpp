/*
 * Shows a small mark on a container while its data is not empty. show() sets position, data and
 * parent first and adds the flag only if the parent is visible; otherwise doShow() can add it
 * later. The setters pass Flag::Data to update(), and draw() applies the values.
 */
#include "game/controls/CustomFlag.h"

#include "game/controls/Create.h"

namespace game {

CustomFlag::CustomFlag() {
    setTouchable(false);
}

Ref<CustomFlag> CustomFlag::show(Container* parent, int x, int y, std::string_view data) {
    auto flag = make<CustomFlag>();
    flag->setXpos(x);
    flag->setYpos(y + 5);
    flag->setData(data);
    flag->setParent(parent);
    if (parent->isVisible())
        flag->doShow();
    return flag;
}

void CustomFlag::setBadge(Ref<CustomFlag>& badge, Control& button, bool isNew) {
    // Nothing happens if the badge already fits, so repeated calls do not stack flags. On removal,
    // the caller's reference is emptied before the flag is disposed of.
    if (isNew == bool(badge))
        return;
    if (isNew)
        badge = show(&button, static_cast<int>(button.width()) - 30, 5, "!");
    else
        std::exchange(badge, nullptr)->remove();
}

void CustomFlag::setData(std::string_view value) {
    update(this, data, std::string(value), Flag::Data);
}

void CustomFlag::setXpos(int x) {
    update(this, dotX, x, Flag::Data);
}

void CustomFlag::setYpos(int y) {
    update(this, dotY, y, Flag::Data);
}

void CustomFlag::doShow() {
    // After onDispose() the parent is empty, so nothing is added.
    if (Container* parent = flagParent.get())
        parent->add(this);
}

void CustomFlag::remove() {
    dispose();
}

void CustomFlag::initialize() {
    dot = add(picture("num-tips", "sceneIcons", {7, 7, 2, 2}));
    dot->setVisible(false);
}

void CustomFlag::draw() {
    dot->place(dotX, dotY);
    // The text itself is not drawn; it only matters whether it is empty.
    dot->setVisible(!data.empty());
}

void CustomFlag::onDispose() {
    flagParent = {};
    data.clear();
    Control::onDispose();
}

}  // namespace game
