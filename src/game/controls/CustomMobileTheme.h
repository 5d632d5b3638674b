// The look of every control. All rules stand in one file; a control that is to have a look gets its rule
// there.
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
    void dressButtons();
    void dressFrames();
    void dressLabels();
    void dressInputs();
    void dressLists();
};

}  // namespace game
