// Tabs side by side, of which one is selected.
#pragma once

#include "kit/Box.h"
#include "kit/RadioGroup.h"

namespace kit {

/// The theme knows a tab by its class.
class Tab : public Button {};

class TabBar : public Control {
public:
    TabBar();
    ~TabBar() override;

    /// New labels select the first tab and raise "change".
    void setLabels(const std::vector<std::string>& labels);
    int count() const { return group->count(); }
    Tab* tab(int index) const { return static_cast<Tab*>(group->at(index)); }

    /// -1 only without tabs. It may be set back inside its own "change".
    int selectedIndex() const { return group->selectedIndex(); }
    void setSelectedIndex(int index);

    void setGap(double gap) { row->setSpacing(gap); }

protected:
    void draw() override;
    void onDispose() override;

private:
    void onChange();

    Ref<RadioGroup> group;
    Ref<Box> row;
    bool relabelling = false;
};

}  // namespace kit
