// The battles in which others have won a stage, each with a button that shows it again.
#pragma once

#include "game/controls/windows/RecordPopup.h"
#include "game/records/map/FightReportVO.h"
#include "kit/List.h"

namespace game::map {

/// Its data is a FightReportVO.
class StrategyCanvas : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    const Ref<ListCollection> battles = make<ListCollection>();
};

}  // namespace game::map
