// A pop-up with battles in which other players have won a mission. Each of them can be replayed.
#pragma once

#include "game/controls/windows/RecordPopup.h"
#include "game/records/map/FightReportVO.h"
#include "kit/List.h"

namespace game::map {

/// The data is a FightReportVO.
class StrategyCanvas : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    const Ref<ListCollection> battles = make<ListCollection>();
};

}  // namespace game::map
