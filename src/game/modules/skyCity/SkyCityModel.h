// Where the player stands in the sky city, by the server's last word, and his fights and sweeps there.
#pragma once

#include "game/controls/FightStarter.h"
#include "game/records/skyCity/SkyInfoData.h"

namespace game::skyCity {

/// Services: "openSkyCity", "openForceInfo" {force_id}, "openFight" {id}, "endFight", "buyReborn" {force_id} and
/// "raids" {force_id}.
///
/// Raises "openSkyCityResult" with the SkyInfoData when the player is in no stage, "openChallengeWinResult" with the
/// SkyForceData when he is in one, "openSkyCityFailed", and "buyRebornResult".
class SkyCityModel : public Model {
public:
    void initialize() override;

    void startFight(int level);
    void sweep(int stage);

protected:
    void onDispose() override;

private:
    void onCity(const Reply& reply);
    void onStage(const Reply& reply);
    void onFight(const Reply& reply);
    void onFought(const Event& event);
    void onSwept(const Reply& reply);
    void raidsFinishCallback(const Value& reward);
    void showSwept();
    void showStage(const Ref<SkyForceData>& stage);
    void countFreeEntries(int left);

    const Ref<FightStarter> fight = make<FightStarter>();
    /// Hears the reward of a sweep, which comes without a battle.
    const Ref<FightStarter> sweeping = make<FightStarter>();
    int freeTime = 0;
    /// The level fought last, and the highest one of its stage.
    int cengID = 0, topID = 0;
    std::vector<Ref<BaseAwardData>> swept;
    bool isSweepDone = false;
};

}  // namespace game::skyCity
