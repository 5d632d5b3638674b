// The content of the page: the miner in his cave, the latest finds of all players, and the price or the state
// of the miner, with the buttons for hiring him and for collecting his finds.
#pragma once

#include "game/controls/IconText.h"
#include "game/controls/LineFeed.h"
#include "game/modules/miner/parts/Cave.h"

namespace game::miner {

/// Raises "hireLordRequest" when the player hires the miner, and "getLordRewardRequest" when he collects the
/// finds. Both events bubble.
class MinerCanvas : public Control {
public:
    void setData(const MinerData& state);
    /// Call this when the activity has ended. Then nobody can hire the miner any more.
    void stopHiring();

protected:
    void initialize() override;

private:
    void showMinerStatus(const MinerData& state);

    Ref<Cave> cave;
    Ref<LineFeed> announcements;
    Ref<CustomLabel> hiresLeftLabel;
    Ref<AddImageLabel> statusLabel;
    Ref<CustomButton> btnHire, btnCollect;
};

}  // namespace game::miner
