// The page of the gem mine.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/EventPage.h"
#include "game/controls/IconText.h"
#include "game/records/miner/MinerData.h"

namespace game::miner {

class AnnouncementLog;
class MinerCanvas;

/// Raises "hireLordRequest" and "getLordReward".
class MinerView : public EventPage {
public:
    MinerView();
    ~MinerView() override;

    /// Shows what the dig of this state has cost and brought.
    void effectReward(const MinerData& dug);

protected:
    void initialize() override;
    void commitSelectedData() override;
    void commitData() override;
    void onDispose() override;

private:
    void showOffer(const MinerData& state);
    void showEnd();

    const Ref<Countdown> eventTime = make<Countdown>();
    bool isOver = false;
    Ref<MinerCanvas> cave;
    Ref<AnnouncementLog> log;
    Ref<CustomLabel> period, hiresLeft;
    Ref<AddImageLabel> info;
    Ref<CustomButton> hire, collect;
};

}  // namespace game::miner
