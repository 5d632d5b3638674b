// Claims the daily gold of the month card. The server decides whether the player may claim it now.
#pragma once

#include "game/base/Model.h"

namespace game::month {

/// Raises "GetMonthRewardResult" with the server's message when the claim was successful.
class MonthModel : public Model {
public:
    void initialize() override;
};

}  // namespace game::month
