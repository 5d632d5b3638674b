/*
 * Keeps a row, which lays out the tabs, in step with a radio group, which holds the selection, and
 * passes the group's "change" on as its own.
 */
#include "kit/TabBar.h"

namespace kit {

TabBar::TabBar()
    : group(make<RadioGroup>()), row(add(make<Box>(Box::Axis::Row, 0, Box::CrossAlign::Middle))) {
    group->on("change", this, &TabBar::onChange);
    row->on("resize", this, [this] { invalidate(Flag::Size); });
}

TabBar::~TabBar() = default;

void TabBar::setLabels(const std::vector<std::string>& labels) {
    // While this is set, onChange() drops the group's events, so listeners hear of the new tabs
    // once, when all are in place.
    isReplacingTabs = true;
    group->clear();
    // Existing tabs are kept, because a screen may have added something to them, such as a badge.
    while (row->count() > static_cast<int>(labels.size()))
        row->childAt(row->count() - 1)->dispose();
    for (std::size_t i = 0; i < labels.size(); ++i) {
        Ref<Tab> tab(static_cast<Tab*>(row->childAt(static_cast<int>(i))));
        // With 2 old tabs and 3 labels, only index 2 gets a new tab.
        if (!tab)
            tab = row->add(make<Tab>());
        tab->setLabel(labels[i]);
        group->add(tab.get());
    }
    isReplacingTabs = false;
    if (!labels.empty())
        dispatch("change");
}

void TabBar::setSelectedIndex(int index) {
    group->setSelectedIndex(index);
}

void TabBar::onChange() {
    if (!isReplacingTabs)
        dispatch("change");
}

void TabBar::draw() {
    row->validate();
    setNaturalSize(row->width(), row->height());
    row->setY((height() - row->height()) / 2);
}

void TabBar::onDispose() {
    group->dispose();
    Control::onDispose();
}

}  // namespace kit
