// The window of the blue-diamond race. It has two parts, and shows one of them at a time: the announcement or
// the race.
#pragma once

#include "game/modules/onlineActivity/BlueDiamondRaceWin.h"
#include "game/modules/onlineActivity/OnlineActListWin.h"

namespace game::onlineActivity {

class OnlineActivityView : public View {
public:
    WindowKind windowKind() const override { return WindowKind::Window; }

    void actListSetData(const Value& activities);
    void blueWinSetData(const Value& state);

    const Ref<OnlineActListWin> announcement = adopt(make<OnlineActListWin>());
    const Ref<BlueDiamondRaceWin> race = adopt(make<BlueDiamondRaceWin>());

protected:
    void initialize() override;

private:
    void showPart(Control* part);

    /// The part that is shown. Null until this window is built or the server has sent data for one of the
    /// parts.
    Control* shownPart = nullptr;
};

}  // namespace game::onlineActivity
