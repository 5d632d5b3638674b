// What the server tells of the sky city.
#pragma once

#include "game/records/map/ArmyInfoData.h"
#include "game/records/skyCity/SkyLevelData.h"

namespace game {

/// The stage that the player is in.
struct SkyForceData : engine::Record {
    int force_id = 0;
    /// Its levels, the lowest first: `id`, `name`, `proc_flag`, `card_desc`, `exp`, `silver` and `ext_award`
    engine::Value force_list;
    /// Revivals left today; the next fight needs none while `default_reborn` is not 0
    int reborn_time = 0;
    int default_reborn = 0;
    /// In red diamonds
    int reborn_consume = 0;
    /// In percent, how well the player knows the stage
    int force_exp = 0;
    /// The price of a sweep
    int raids_consume = 0;
    /// Ours: the same levels, the highest first
    std::vector<engine::Ref<SkyLevelData>> levelInfo;
    RECORD(SkyForceData, (engine::Record),
           (force_id, force_list, reborn_time, default_reborn, reborn_consume, force_exp, raids_consume,
            levelInfo))

    bool needsRevival() const { return reborn_time == 0 && default_reborn == 0; }
};

struct SkyInfoData : engine::Record {
    int free_time = 0;
    int force_time = 0;
    int reborn_time = 0;
    /// Seconds until there are new entries
    int refresh_time = 0;
    std::vector<engine::Ref<ArmyInfoData>> army_info;
    /// Null, or without levels, while the player is in no stage
    engine::Ref<SkyForceData> force_info;
    /// The price of storming in, in red diamonds
    int force_consume = 0;
    RECORD(SkyInfoData, (engine::Record),
           (free_time, force_time, reborn_time, refresh_time, army_info, force_info, force_consume))
};

}  // namespace game
