// The statistics of a deck: its power, how many rounds its cards wait in the hand, and how many cards it has
// of each quality.
#pragma once

#include "game/controls/Create.h"
#include "game/records/cardSet/CardSetKitData.h"

namespace game {

/// Must have the size of the window that shows it. A touch outside the panel raises "Close", which bubbles.
class CardSetKitDetailCanvas : public Control {
public:
    void fillData(const CardSetKitDetailData& detail);

protected:
    void initialize() override;
    void draw() override;

private:
    /// The number of qualities, and of rounds, that are shown.
    static constexpr int COLUMN_COUNT = 5;

    int percentOf(int copies) const;

    CardSetKitDetailData statistics;
    Ref<Panel> sheet;
    Ref<CustomLabel> lblPower;
    std::array<Ref<Quad>, COLUMN_COUNT> roundBars;
    std::array<Ref<CustomLabel>, COLUMN_COUNT> qualityLabels;
};

}  // namespace game
