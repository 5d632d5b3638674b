// The small boxes that say how strong a piece is, or will be.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "game/records/smithy/EquipData.h"

namespace game::smithy {

/// Its level and its value, now and after the next stroke. 150 by 220.
class EquipInfo : public Control {
public:
    void settle(const EquipData& piece);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> lblName, lblLevel, lblStep, lblStat, lblValue;
};

/// Its value at some level. 150 by 110.
class InheritInfo : public Control {
public:
    void settle(const EquipData& piece, int level);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> lblName, lblLevel, lblStat;
};

}  // namespace game::smithy
