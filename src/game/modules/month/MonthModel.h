// Claims the day's gold. Whether it is due is for the server to say.
#pragma once

#include "game/base/Model.h"

namespace game::month {

/// Raises "GetMonthRewardResult" with the server's words.
class MonthModel : public Model {
public:
    void initialize() override;
};

}  // namespace game::month
