// The left half of a page: a hearth above, the rules below. Hears "setEquipData" from its grid.
#pragma once

#include "game/base/View.h"
#include "game/modules/smithy/parts/Messages.h"

namespace game::smithy {

class ForgePanel : public Control {
protected:
    /// `toGrid` is the event in which its messages travel.
    explicit ForgePanel(const char* toGrid);

    /// The rules are the texts of the key with 1, 2, ... behind it.
    void addRoom(std::string_view hearth, const std::string& rulesKey, int rules);
    void tell(ToGrid code, const Value& data) { dispatch(toGrid, message(code, data)); }
    virtual void onMessage(const Value& message) = 0;
    /// Shows the words of a refusal; false when there is none.
    static bool refuse(const char* key);

private:
    const char* const toGrid;
};

}  // namespace game::smithy
