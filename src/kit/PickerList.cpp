#include "kit/PickerList.h"

#include "kit/LabelCell.h"

namespace kit {

PickerList::PickerList(std::string field)
    : labelField(std::move(field)),
      opener(add(make<Button>())),
      entries(make<List>(cells<LabelCell>(labelField, ROW_STYLE))),
      manager(make<PopUpContentManager>()) {
    opener->setStyleName(BUTTON_STYLE);
    entries->setStyleName(LIST_STYLE);
    opener->onTap(this, &PickerList::open);
    entries->on("change", this, &PickerList::onSelected);
    entries->on("touch", this, &PickerList::onListTouch);
}

void PickerList::setDataProvider(Ref<ListCollection> collection) {
    if (dataProvider() == collection)
        return;
    if (dataProvider())
        dataProvider()->offAll(this);
    replacing = true;
    entries->setDataProvider(collection);
    entries->setSelectedIndex(0);
    replacing = false;
    if (collection)
        collection->on("change", this, &PickerList::onSelected);
    onSelected();
}

void PickerList::onSelected() {
    if (replacing)
        return;
    invalidate(Flag::Data);
    if (chosen == selectedItem())
        return;
    chosen = selectedItem();
    // Close the list before "change" is raised. If a listener opens a window, the list no longer receives the
    // end of the tap.
    close();
    dispatch("change");
}

void PickerList::open() {
    if (!dataProvider() || dataProvider()->isEmpty())
        return;
    fitList();
    manager->open(entries.get(), this);
    if (selectedIndex() >= 0)
        entries->scrollToIndex(selectedIndex());
}

// Makes the list and all its rows as wide as the longest entry, unless the screen has set another width.
void PickerList::fitList() {
    if (entries->hasOwnWidth() && entries->width() != fitted)
        return;
    entries->freeWidth();
    entries->validate();
    fitted = entries->width();
    entries->setWidth(fitted);
}

// A tap on the entry that is already selected closes the list too.
void PickerList::onListTouch(engine::Event& event) {
    const engine::Touch& touch = engine::Touch::of(event);
    if (touch.endedOver(entries->content()) && !touch.isLostTo(this))
        close();
}

void PickerList::draw() {
    opener->setLabel(selectedIndex() < 0 ? "" : labelOf(selectedItem(), labelField));
    opener->validate();
    setNaturalSize(opener->width(), opener->height());
    if (hasOwnWidth())
        opener->setWidth(width());
    if (hasOwnHeight())
        opener->setHeight(height());
}

void PickerList::onDispose() {
    manager->dispose();
    entries->dispose();
    Control::onDispose();
}

}  // namespace kit
