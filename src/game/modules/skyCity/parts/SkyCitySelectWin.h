// The window on which the player chooses an area of the sky city.
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/Popup.h"
#include "game/records/skyCity/SkyInfoData.h"
#include "kit/List.h"

namespace game::skyCity {

/// Raises the bubbling events "openChallengeWinRequest" with the id of the area that the player enters, and
/// "getTime" when the numbers of entries start again. It also raises "Close", and "GuideSelectNode" when he
/// has tapped an area.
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
    void onDispose() override;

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
