#include "kit/PickerList.h"

#include "kit/LabelCell.h"

namespace kit {

PickerList::PickerList(std::string field)
    : labelField(std::move(field)),
      button_(add(make<Button>())),
      list_(make<List>(cells<LabelCell>(labelField, ROW_STYLE))),
      popUp_(make<PopUpContentManager>()) {
    button_->setStyleName(BUTTON_STYLE);
    list_->setStyleName(LIST_STYLE);
    button_->onTap(this, &PickerList::open);
    list_->on("change", this, &PickerList::onSelected);
    list_->on("touch", this, &PickerList::onListTouch);
}

void PickerList::setDataProvider(Ref<ListCollection> collection) {
    if (dataProvider() == collection)
        return;
    if (dataProvider())
        dataProvider()->offAll(this);
    isReplacingEntries = true;
    list_->setDataProvider(collection);
    list_->setSelectedIndex(0);
    isReplacingEntries = false;
    if (collection)
        collection->on("change", this, &PickerList::onSelected);
    onSelected();
}

void PickerList::onSelected() {
    if (isReplacingEntries)
        return;
    invalidate(Flag::Data);
    if (lastSelectedItem == selectedItem())
        return;
    lastSelectedItem = selectedItem();
    // Close the list before raising "change". If a listener opens a window over the list, onListTouch() would
    // no longer close it.
    close();
    dispatch("change");
}

void PickerList::open() {
    if (!dataProvider() || dataProvider()->isEmpty())
        return;
    fitList();
    popUp_->open(list_.get(), this);
    if (selectedIndex() >= 0)
        list_->scrollToIndex(selectedIndex());
}

// Makes the list and all its rows as wide as the longest entry, unless the screen has set another width.
void PickerList::fitList() {
    if (list_->hasFixedWidth() && list_->width() != fittedWidth)
        return;
    list_->useNaturalWidth();
    list_->validate();
    fittedWidth = list_->width();
    list_->setWidth(fittedWidth);
}

// A tap on the entry that is already selected closes the list too.
void PickerList::onListTouch(engine::Event& event) {
    const engine::Touch& touch = engine::Touch::of(event);
    if (touch.endedOver(list_->content()) && !touch.isClaimedByOtherThan(this))
        close();
}

void PickerList::draw() {
    button_->setLabel(selectedIndex() < 0 ? "" : labelOf(selectedItem(), labelField));
    button_->validate();
    setNaturalSize(button_->width(), button_->height());
    if (hasFixedWidth())
        button_->setWidth(width());
    if (hasFixedHeight())
        button_->setHeight(height());
}

void PickerList::onDispose() {
    popUp_->dispose();
    list_->dispose();
    Control::onDispose();
}

}  // namespace kit
