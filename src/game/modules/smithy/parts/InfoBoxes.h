// Small boxes with the level of a piece and the value that strengthening raises.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "game/records/smithy/EquipData.h"

namespace game::smithy {

/// Shows the piece now and, if its level can still rise, after the next strengthening. The size is 150 by 220
/// pixels.
class EquipInfo : public Control {
public:
    /// Shows this piece.
    void settle(const EquipData& piece);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> lblName, lblLevel, lblStep, lblStat, lblValue;
};

/// Shows the value of a piece at a given level. The size is 150 by 110 pixels.
class InheritInfo : public Control {
public:
    /// Shows this piece as it is at this level.
    void settle(const EquipData& piece, int level);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> lblName, lblLevel, lblStat;
};

}  // namespace game::smithy
