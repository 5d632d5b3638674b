// An event's period, description and rewards; for the event of gift codes, a field to type one in.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/EventPage.h"
#include "game/controls/Panel.h"
#include "kit/List.h"
#include "kit/TextInput.h"

namespace game::activity {

/// Raises "exchangeActiveNum" with {activeNum}.
class ActivityView : public EventPage {
public:
    void clearInput() { code->setText(""); }

protected:
    void initialize() override;
    void commitSelectedData() override;

private:
    void createDetails();
    void createCodeRow();
    void arrange();

    /// Type and beginning of the event that is shown.
    std::pair<int, int> season;
    /// Long rewards take the whole page.
    bool isWide = false;
    Ref<DisplayObject> host, codeHost;
    Ref<CustomLabel> period;
    Ref<Container> details;
    Ref<CustomLabel> caption;
    Ref<ScrollContainer> descriptionArea;
    Ref<CustomLabel> description;
    Ref<Panel> board;
    Ref<CustomLabel> conditionHeader;
    Ref<CustomLabel> rewardHeader;
    Ref<List> table;
    Ref<Container> codeRow;
    Ref<TextInput> code;
};

}  // namespace game::activity
