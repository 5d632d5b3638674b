// The look of every control. All rules stand in its one source file; new controls get theirs there.
#pragma once

#include "kit/PickerList.h"
#include "kit/Theme.h"

namespace game {

class CustomMobileTheme : public kit::Theme {
public:
    /// Finds its skins in the atlas "themeworks", which must be there.
    CustomMobileTheme();

    /// The style of the rows in a picker's drop-down list.
    static constexpr const char* COMPONENT_NAME_PICKER_LIST_ITEM_RENDERER = kit::PickerList::ROW_STYLE;

private:
    void dressFrames();
    void dressButtons();
    void dressPickers();
    void dressTabs();
    void dressLabels();
    void dressChecks();
    void dressInputs();
    void dressIndicators();
    void dressScrollBars();
    void dressPickerLists();
};

}  // namespace game
