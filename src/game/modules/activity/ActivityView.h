// Shows the period, the description and the rewards of an activity. For the activity with gift codes, it
// shows a text field instead.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/ActivityPage.h"
#include "game/controls/Panel.h"
#include "kit/List.h"
#include "kit/TextInput.h"

namespace game::activity {

/// Raises "exchangeActiveNum" with {activeNum}, the gift code that the player has typed.
class ActivityView : public ActivityPage {
public:
    void clearInput() { codeInput->setText(""); }

protected:
    void initialize() override;
    void commitSelectedData() override;

private:
    void createDetails();
    void createCodeRow();
    void arrange();

    /// The type and the start time of the activity that is shown.
    std::pair<int, int> shownSeason;
    /// True if the rewards that were shown last are so long that the table needs the whole width of the page.
    /// Then the figure on the left is hidden.
    bool isWide = false;
    Ref<DisplayObject> girl, giftCodeGirl;
    Ref<CustomLabel> periodLabel;
    Ref<Container> details;
    Ref<CustomLabel> descriptionHeader;
    Ref<ScrollContainer> descriptionArea;
    Ref<CustomLabel> description;
    Ref<Panel> tablePanel;
    Ref<CustomLabel> conditionHeader;
    Ref<CustomLabel> rewardHeader;
    Ref<List> table;
    Ref<Container> codeRow;
    Ref<TextInput> codeInput;
};

}  // namespace game::activity
