// The player's progress in the sky city, and his fights and sweeps there.
#pragma once

#include "game/controls/FightStarter.h"
#include "game/records/skyCity/SkyInfoData.h"

namespace game::skyCity {

/// Its services:
/// - "openSkyCity": load the player's progress
/// - "openForceInfo" {force_id}: enter an area
/// - "openFight" {id}: fight on a floor
/// - "endFight": leave the area
/// - "buyReborn" {force_id}: buy a revival
/// - "raids" {force_id}: sweep the area
///
/// It raises:
/// - "openSkyCityResult" with the SkyInfoData when the player is in no area
/// - "openChallengeWinResult" with the SkyForceData when he is in one
/// - "openSkyCityFailed" when the data could not be loaded
/// - "buyRebornResult" when he has bought a revival
class SkyCityModel : public Model {
public:
    void initialize() override;

    void startFight(int floorId);
    void sweep(int areaId);

private:
    void onProgressLoaded(const Reply& reply);
    void onAreaEntered(const Reply& reply);
    void onFightReply(const Reply& reply);
    void onFightFinished(const Event& event);
    void onSweepReply(const Reply& reply);
    void raidsFinishCallback(const Value& reward);
    void showSweepRewards();
    void showArea(const Ref<SkyForceData>& area);
    void setFreeEntries(int freeEntries);

    const Ref<FightStarter> fight = adopt(make<FightStarter>());
    /// Waits for the rewards of a sweep. They arrive like those of a battle, but no battle is shown.
    const Ref<FightStarter> sweepStarter = adopt(make<FightStarter>());
    /// How many times the player can still enter an area today without paying gold.
    int freeTime = 0;
    /// The id of the floor on which the player fought last.
    int cengID = 0;
    /// The id of the highest floor in his area.
    int highestFloorId = 0;
    std::vector<Ref<BaseAwardData>> sweepRewards;
    bool isSweepAccepted = false;
};

}  // namespace game::skyCity
