// A row of tabs. One of them is selected.
#pragma once

#include "kit/Box.h"
#include "kit/RadioGroup.h"

namespace kit {

/// The theme gives this class its own look.
class Tab : public Button {};

class TabBar : public Control {
public:
    TabBar();
    ~TabBar() override;

    /// Sets the labels of all tabs and selects the first tab. Raises "change", unless there are no labels.
    void setLabels(const std::vector<std::string>& labels);
    int count() const { return group->count(); }
    Tab* tab(int index) const { return static_cast<Tab*>(group->at(index)); }

    /// The index of the selected tab, or -1 if there are no tabs.
    int selectedIndex() const { return group->selectedIndex(); }
    void setSelectedIndex(int index);

    void setGap(double gap) { row->setGap(gap); }

protected:
    void draw() override;
    void onDispose() override;

private:
    void onChange();

    Ref<RadioGroup> group;
    Ref<Box> row;
    bool isReplacingTabs = false;
};

}  // namespace kit
