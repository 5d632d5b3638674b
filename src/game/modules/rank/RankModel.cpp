/*
 * Converts the reply into records and stores them before it raises the event, because listeners
 * read them through rankInfo(). An empty reply leaves the earlier rankings in place.
 */
#include "game/modules/rank/RankModel.h"

#include "engine/core/Log.h"
#include "game/net/cmd/NoticeBoardCmd.h"

namespace game::rank {

void RankModel::initialize() {
    addService("getRankInfo", NoticeBoardCmd::GET_RANK_INFO, &RankModel::onRankInfo,
               {.result = ResultAt::None});
}

void RankModel::onRankInfo(const Reply& reply) {
    if (reply.value.isNone()) {
        log("排行榜数据异常！");
        return;
    }
    _rankInfo = reply.value.to<WorldRankInfoVO>();
    // A row does not say which table it belongs to, so those of the points ranking get a mark
    // behind their values.
    for (const auto& table : _rankInfo->rank_list)
        if (table->item_id == WorldRankingVO::POINTS_ID)
            for (Value row : table->world_data)
                row.append(WorldRankInfoVO::POINTS_MARK);
    dispatch("getRankInfoResult");
}

}  // namespace game::rank
