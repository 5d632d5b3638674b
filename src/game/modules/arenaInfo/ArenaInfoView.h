// Three panels: fights alone, fights in pairs, and the week.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"
#include "game/records/arenaInfo/SportPointVO.h"

namespace game::arenaInfo {

class ArenaInfoView : public FullWindow {
protected:
    void initialize() override;

private:
    /// Merit, rank and rate of victories.
    using Standing = std::array<Ref<CustomLabel>, 3>;

    Standing addStanding(std::string_view title, std::string_view ring, double x);
    void addWeek();
    void show(const SportPointVO& sheet);

    Ref<Container> area;
    Standing singles, pairs;
    Ref<CustomLabel> lblFought, lblMissing, lblReward, lblDeadline, lblMedals;
};

}  // namespace game::arenaInfo
