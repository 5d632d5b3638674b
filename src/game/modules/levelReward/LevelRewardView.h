// The packages of all levels.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/calendars/CalendarPage.h"

namespace game::levelReward {

class LevelRewardView : public CalendarPage {
public:
    LevelRewardView() : CalendarPage("giveLevelRewardRequest", "level") {}

protected:
    void initialize() override;
    /// The first that can be claimed.
    int wantedRow() const override;
};

class LevelRewardRenderer : public CalendarCell {
public:
    LevelRewardRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> strip, sign, tens, units;
};

}  // namespace game::levelReward
