// The day's ranking on the left; on the right the ladder of shakes and the packs.
#pragma once

#include "game/controls/EventPage.h"
#include "game/controls/Ranking.h"
#include "kit/List.h"
#include "kit/ProgressBar.h"

namespace game::levyActivity {

/// The share of the ladder that is climbed: one step for each tier up to the first that is not reached.
double climbed(const Value& tiers, int shakes);

/// Raises "openPacks".
class LevyActivityView : public EventPage {
protected:
    void initialize() override;
    void commitData() override;

private:
    void addRanking();
    void addLadder();

    Ref<Ranking> ranking;
    Ref<RankingRow> ownRow;
    Ref<List> ladder;
    Ref<ProgressBar> progress;
    Ref<CustomLabel> packs;
};

}  // namespace game::levyActivity
