// One row of the table: the size of a top-up, and how many times the player gets it back.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game::awardCouple {

/// Splits a text into its two columns, which are separated by spaces, such as "100元宝          1". If there is
/// only one column, the second text is empty.
std::pair<std::string, std::string> columnsOf(const std::string& text);

/// Shows {text, rank}: a text with two columns, and the number of the row. Every second row has a coloured
/// background.
class AwardCoupleItemRenderer : public BaseListItemRenderer {
public:
    explicit AwardCoupleItemRenderer(Colour textColour) : textColour(textColour) { setSize(420, 30); }

protected:
    void initialize() override;
    void commitData() override;

private:
    const Colour textColour;
    Ref<Panel> stripe;
    Ref<CustomLabel> amountLabel;
    Ref<CustomLabel> timesLabel;
};

}  // namespace game::awardCouple
