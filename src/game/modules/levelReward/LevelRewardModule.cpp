/*
 * Gives the calendar's general model what is particular to level rewards: the names of the
 * requests, their commands, the fields of a reward and the way to read the reply. The general
 * CalendarController is used unchanged. The model is local to this file, because only build()
 * needs it.
 */
#include "game/modules/levelReward/LevelRewardModule.h"

#include "game/base/Notices.h"
#include "game/modules/levelReward/LevelRewardView.h"
#include "game/net/cmd/LoginRawardCmd.h"

namespace game::levelReward {

namespace {

const RewardFormat LEVEL_REWARD_FORMAT{"type", "item_id", "item_num", {{"sliver", "S"}, {"gold", "G"}}};

struct LevelRewardModel : CalendarModel {
    LevelRewardModel()
        : CalendarModel({.open = "openLevelReward",
                         .openCommand = LevelRewardCmd::LEVEL_AWARD_INFO,
                         .claim = "giveLevelReward",
                         .claimCommand = LevelRewardCmd::LEVEL_AWARD_GIVE,
                         .field = "level"}) {}

protected:
    // Returns the levels in the order of the reply, because the server has already sorted them.
    std::vector<Ref<CalendarRow>> rowsIn(const Value& reply) const override {
        std::vector<Ref<CalendarRow>> rows;
        // Empty entries are skipped, so the index of a row can be lower than the index of its
        // entry in the reply.
        for (const Value& level : reply["levelAwardVO"])
            if (level.size() > 0)
                rows.push_back(createRow(level, LEVEL_REWARD_FORMAT));
        return rows;
    }
    void showClaimedRewards(const Reply& reply, const CalendarRow&) override { showMessageOf(reply); }
};

}  // namespace

void LevelRewardModule::initialize() {
    build<LevelRewardModel, LevelRewardView, CalendarController>();
}

}  // namespace game::levelReward
