// Shows the packages of all levels, each with its rewards and a button to claim them.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/calendars/CalendarPage.h"

namespace game::levelReward {

class LevelRewardView : public CalendarPage {
public:
    LevelRewardView() : CalendarPage("giveLevelRewardRequest", "level") {}

protected:
    void initialize() override;
    /// Returns the index of the first package that can be claimed, or -1 if there is none.
    int rowToShow() const override;
};

class LevelRewardRenderer : public CalendarCell {
public:
    LevelRewardRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> background, levelSign, tensDigit, unitsDigit;
};

}  // namespace game::levelReward
