#include "kit/ListCell.h"

#include "engine/display/Stage.h"
#include "kit/List.h"

namespace kit {

ListCell::ListCell() {
    on("touch", this, &ListCell::touchHandler);
}

void ListCell::setData(const Value& data) {
    const bool isSame = list && list->dataProvider() && list->dataProvider()->isSame(entry, data);
    // The cell now shows another entry, so a touch that was meant for the old one must not count.
    if (update(this, entry, data, Flag::Data) && isOnStage() && !isSame)
        stage()->standsForAnother(this);
}

void ListCell::setIndex(int index) {
    update(this, ownIndex, index, Flag::Data);
}

void ListCell::setOwner(List* owner) {
    update(this, list, owner, Flag::Data);
}

void ListCell::setSelected(bool value) {
    if (update(this, selected, value, Flag::Selected))
        dispatch("change");
}

void ListCell::touchHandler(engine::Event& event) {
    const engine::Touch& touch = engine::Touch::of(event);
    if (touch.endedOver(*this) && !touch.isLostTo(this))
        setSelected(true);
}

void ListCell::onDispose() {
    list = nullptr;
    entry = {};
    Control::onDispose();
}

}  // namespace kit
