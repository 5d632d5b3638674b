#include "kit/ListCell.h"

#include "engine/display/Stage.h"
#include "kit/List.h"

namespace kit {

ListCell::ListCell() {
    on("touch", this, &ListCell::touchHandler);
}

void ListCell::setData(const Value& data) {
    const bool isSame = owner_ && owner_->dataProvider() && owner_->dataProvider()->isSameThing(data_, data);
    // The cell now shows another entry, so a touch that was meant for the old one must not count.
    if (update(this, data_, data, Flag::Data) && isOnStage() && !isSame)
        stage()->noteContentChange(this);
}

void ListCell::setIndex(int index) {
    update(this, index_, index, Flag::Data);
}

void ListCell::setOwner(List* owner) {
    update(this, owner_, owner, Flag::Data);
}

void ListCell::setSelected(bool value) {
    if (update(this, isSelected_, value, Flag::Selected))
        dispatch("change");
}

void ListCell::touchHandler(engine::Event& event) {
    const engine::Touch& touch = engine::Touch::of(event);
    if (touch.endedOver(*this) && !touch.isClaimedByOtherThan(this))
        setSelected(true);
}

void ListCell::onDispose() {
    owner_ = nullptr;
    data_ = {};
    Control::onDispose();
}

}  // namespace kit
