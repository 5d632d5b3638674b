// The window with three panels: the results of fights of one against one, those of two against two, and this
// week's fights and reward.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"
#include "game/records/arenaInfo/SportPointVO.h"

namespace game::arenaInfo {

class ArenaInfoView : public FullWindow {
protected:
    void initialize() override;

private:
    /// The labels for merit, rank and the percentage of victories. The percentage is the same in both panels.
    using ResultLabels = std::array<Ref<CustomLabel>, 3>;

    ResultLabels addResults(std::string_view title, std::string_view ring, double x);
    void addWeek();
    void showResults(const SportPointVO& results);

    Ref<Container> content;
    ResultLabels singlesLabels, pairsLabels;
    Ref<CustomLabel> lblFightsThisWeek, lblFightsToReward, lblReward, lblDeadline, lblMedals;
};

}  // namespace game::arenaInfo
