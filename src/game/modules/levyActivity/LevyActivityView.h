// The page shows the ranking of the day on the left. On the right it shows how often the player must shake
// the money tree to get a certain number of packs, and how many packs he has.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/controls/Ranking.h"
#include "kit/List.h"
#include "kit/ProgressBar.h"

namespace game::levyActivity {

/// Returns how much of the progress bar is filled, from 0 to 1. Each tier of rewards that the player has
/// reached fills an equal part of the bar. `shakes` is how often he has shaken the money tree.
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
