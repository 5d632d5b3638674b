// The page shows the ranking of the day on the left. On the right it shows how many packs the player gets for
// how many shakes, and the packs that he has.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/controls/Ranking.h"
#include "kit/List.h"
#include "kit/ProgressBar.h"

namespace game::levyActivity {

/// Returns how much of the progress bar is filled, from 0 to 1. Each tier is an equal part of the bar. Only
/// the tiers before the first one that needs more shakes are counted.
double tierProgress(const Value& tiers, int shakes);

/// Raises "openPacks" when the player opens his packs.
class LevyActivityView : public ActivityPage {
protected:
    void initialize() override;
    void commitData() override;

private:
    void addRanking();
    void addTiers();

    Ref<Ranking> ranking;
    Ref<RankingRow> myRow;
    Ref<List> tierList;
    Ref<ProgressBar> progressBar;
    Ref<CustomLabel> packsLabel;
};

}  // namespace game::levyActivity
