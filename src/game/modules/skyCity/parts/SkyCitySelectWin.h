// The city above the clouds, with its stages climbing upwards beside it.
#pragma once

#include "engine/time/Timer.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/Popup.h"
#include "game/records/skyCity/SkyInfoData.h"
#include "kit/List.h"

namespace game::skyCity {

/// Bubbles "openChallengeWinRequest" with the id of a stage that the player enters, "getTime" when there are new
/// entries. Raises "Close", and "GuideSelectNode" when he has tapped a stage.
class SkyCitySelectWin : public Popup {
public:
    SkyCitySelectWin();

    List* listNode() const { return stages.get(); }
    void setData(Ref<SkyInfoData> info);
    void stopTimer() { timer->stop(); }

protected:
    void initialize() override;
    void createImgBottom() override;
    void onTapClose() override;
    void onDispose() override;

private:
    void addCranes();
    void addArrow(const char* name, int direction, double y);
    void onEnterNodeHandler();
    void onSecond();
    void askToEnter(int stage);

    Ref<SkyInfoData> info;
    Ref<List> stages;
    Ref<CustomLabel> free, storm;
    int countdown = 0;
    const Ref<Timer> timer;
    Ref<SceneryClock> scenery;
};

}  // namespace game::skyCity
