// The records that the server sends about the sky city. It has several areas, and each area has floors that
// the player wins one after the other.
#pragma once

#include "game/records/map/ArmyInfoData.h"
#include "game/records/skyCity/SkyLevelData.h"

namespace game {

/// The area in which the player fights now.
struct SkyForceData : engine::Record {
    /// The id of the area.
    int force_id = 0;
    /// The floors, from the lowest to the highest: objects with `id`, `name`, `proc_flag`, `card_desc`,
    /// `exp`, `silver` and `ext_award`.
    engine::Value force_list;
    /// The number of revivals that the player has left today. After a lost battle, he needs one for the next
    /// fight.
    int reborn_time = 0;
    /// Not 0 if the next fight needs no revival.
    int default_reborn = 0;
    /// The price of a revival, in gold.
    int reborn_consume = 0;
    /// How well the player knows the area, in percent. At 100 he can sweep the area.
    int force_exp = 0;
    /// The price of a sweep, in gold.
    int raids_consume = 0;
    /// The same floors, from the highest to the lowest. The client fills this list.
    std::vector<engine::Ref<SkyLevelData>> levelInfo;
    RECORD(SkyForceData, (engine::Record),
           (force_id, force_list, reborn_time, default_reborn, reborn_consume, force_exp, raids_consume,
            levelInfo))

    /// Returns whether the player has to buy a revival before the next fight.
    bool mustBuyRevival() const { return reborn_time == 0 && default_reborn == 0; }
};

/// The sky city.
struct SkyInfoData : engine::Record {
    /// How often the player can still enter an area today for free.
    int free_time = 0;
    /// How often he can still enter an area today for gold.
    int force_time = 0;
    /// The revivals that are left today.
    int reborn_time = 0;
    /// The seconds until these numbers are reset.
    int refresh_time = 0;
    /// The areas.
    std::vector<engine::Ref<ArmyInfoData>> army_info;
    /// The area in which the player fights now. Null, or without floors, if he is in no area.
    engine::Ref<SkyForceData> force_info;
    /// The price of entering an area for gold.
    int force_consume = 0;
    RECORD(SkyInfoData, (engine::Record),
           (free_time, force_time, reborn_time, refresh_time, army_info, force_info, force_consume))
};

}  // namespace game
