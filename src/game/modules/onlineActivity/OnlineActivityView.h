// One place for two windows: the notice, and the race.
#pragma once

#include "game/modules/onlineActivity/BlueDiamondRaceWin.h"
#include "game/modules/onlineActivity/OnlineActListWin.h"

namespace game::onlineActivity {

class OnlineActivityView : public View {
public:
    Slot slot() const override { return Slot::Window; }

    void actListSetData(const Value& events);
    void blueWinSetData(const Value& state);

    const Ref<OnlineActListWin> notice = make<OnlineActListWin>();
    const Ref<BlueDiamondRaceWin> race = make<BlueDiamondRaceWin>();

protected:
    void initialize() override;
    void onDispose() override;

private:
    void turnTo(Control* face);

    /// Null until the server has said what there is to show.
    Control* shown = nullptr;
};

}  // namespace game::onlineActivity
