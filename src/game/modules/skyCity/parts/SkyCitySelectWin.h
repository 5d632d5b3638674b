// The window in which the player chooses an area of the sky city.
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/Popup.h"
#include "game/records/skyCity/SkyInfoData.h"
#include "kit/List.h"

namespace game::skyCity {

/// Raises "Close" and these events:
/// - "GuideSelectNode": the player has tapped an area
/// - "openChallengeWinRequest" with the id of the area: he enters it. This event bubbles.
/// - "getTime": a new day has begun, so he has new entries. This event bubbles.
class SkyCitySelectWin : public Popup {
public:
    SkyCitySelectWin();

    List* listNode() const { return listNode_.get(); }
    void setData(Ref<SkyInfoData> newInfo);
    void stopTimer() { timer->stop(); }

protected:
    void initialize() override;
    void createImgBottom() override;
    void onTapClose() override;

private:
    void addCranesAndCloud();
    void addArrow(const char* name, int direction, double y);
    void onEnterNodeHandler();
    void onSecond();
    void confirmEntering(int areaId);

    Ref<SkyInfoData> info;
    Ref<List> listNode_;
    Ref<CustomLabel> lblFreeEntries, lblPaidEntries;
    int secondsLeft = 0;
    const Ref<Timer> timer;
    Ref<SceneryClock> sceneryClock;
};

}  // namespace game::skyCity
