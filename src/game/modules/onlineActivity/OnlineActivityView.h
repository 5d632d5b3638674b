// The view of this feature. It has two parts, and shows one of them at a time: the announcement or the race.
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

    /// The part that is shown. Null until the server has sent data for one of them.
    Control* shown = nullptr;
};

}  // namespace game::onlineActivity
