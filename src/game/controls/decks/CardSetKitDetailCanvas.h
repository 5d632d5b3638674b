// A deck in figures: its power, how long its cards wait, and the share of each quality.
#pragma once

#include "game/controls/Create.h"
#include "game/records/cardSet/CardSetKitData.h"

namespace game {

/// Is given the size of its host. A touch beside its panel raises "Close", which bubbles.
class CardSetKitDetailCanvas : public Control {
public:
    void fillData(const CardSetKitDetailData& detail);

protected:
    void initialize() override;
    void draw() override;

private:
    static constexpr int SHOWN = 5;

    int percentOf(int copies) const;

    CardSetKitDetailData shown;
    Ref<Panel> sheet;
    Ref<CustomLabel> power;
    std::array<Ref<Quad>, SHOWN> bars;
    std::array<Ref<CustomLabel>, SHOWN> qualities;
};

}  // namespace game
