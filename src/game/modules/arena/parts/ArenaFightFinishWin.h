// How a fight of the arena ended: the merit that it brought, and both sides with their points.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "game/records/arena/RSSportVO.h"

namespace game::arena {

class ArenaFightFinishWin : public Popup {
public:
    void setData(const RSSportVO& fight);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> lblVictory, lblType, lblPoints, lblOwn, lblOthers;
};

}  // namespace game::arena
