// The rankings that the server has sent. Raises "getRankInfoResult" when new ones have arrived.
#pragma once

#include "game/base/Model.h"
#include "game/records/rank/WorldRankInfoVO.h"

namespace game::rank {

class RankModel : public Model {
public:
    void initialize() override;

    const WorldRankInfoVO& rankInfo() const { return *_rankInfo; }

private:
    void onRankInfo(const Reply& reply);

    Ref<WorldRankInfoVO> _rankInfo = make<WorldRankInfoVO>();
};

}  // namespace game::rank
