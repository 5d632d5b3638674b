// The base class for the left half of a page in the forge: a picture of a hearth, and below it the rules. The
// panel and the grid on the right side send messages to each other (see Messages.h).
#pragma once

#include "game/base/View.h"
#include "game/modules/smithy/parts/Messages.h"

namespace game::smithy {

class ForgePanel : public Control {
protected:
    /// The panel raises its messages to the grid as the event `gridEvent`.
    explicit ForgePanel(const char* gridEvent);

    /// Adds the background and the rules. Their texts have the language keys `rulesKey` + "1", "2" and so on.
    void addHearthAndRules(std::string_view hearth, const std::string& rulesKey, int ruleCount);
    void sendToGrid(ToGrid code, const Value& data) { dispatch(gridEvent, message(code, data)); }
    virtual void onMessage(const Value& message) = 0;
    /// Shows the reason with this language key and returns true. Returns false if the key is null, because
    /// nothing was refused.
    static bool showRefusal(const char* key);

private:
    const char* const gridEvent;
};

}  // namespace game::smithy
