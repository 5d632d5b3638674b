// The theme: it gives every control of the game its skins, fonts and sizes. The rules for a new class of
// controls belong in CustomMobileTheme.cpp.
#pragma once

#include "kit/PickerList.h"
#include "kit/Theme.h"

namespace game {

class CustomMobileTheme : public kit::Theme {
public:
    /// Takes its textures from the atlas "themeworks", which is part of the program.
    CustomMobileTheme();

    /// The style of the rows in a picker's drop-down list.
    static constexpr const char* COMPONENT_NAME_PICKER_LIST_ITEM_RENDERER = kit::PickerList::ROW_STYLE;

private:
    void addFrameRules();
    void addButtonRules();
    void addPickerButtonRules();
    void addTabRules();
    void addLabelRules();
    void addCheckRules();
    void addInputRules();
    void addIndicatorRules();
    void addScrollBarRules();
    void addPickerListRules();
};

}  // namespace game
