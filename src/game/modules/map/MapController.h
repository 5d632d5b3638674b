// Connects the chapter window with the model of the campaign and with its battles.
#pragma once

#include <set>

#include "game/base/Controller.h"
#include "game/controls/Countdown.h"
#include "game/modules/map/MapModel.h"
#include "game/modules/map/MapView.h"

namespace game::map {

class OrvaliaWarMapWin;

class MapController : public ControllerOf<MapModel, MapView> {
protected:
    void initialize() override;

private:
    /// Returns null while the map is not shown.
    OrvaliaWarMapWin* window() const;

    void listenToFeatures();
    void listenToView();
    void listenToModel();
    void onShown();
    void onOpenMap(Event& event);
    void onOpenAward(Event& event);
    void onFight(Event& event);
    void onBattleStart();
    void onRecruitOffer();
    void showRecruitWhenUncovered();
    void startOfferCountdown();
    void onOfferOver();
    void showRecruit();
    void showStrategy();
    void onAward(const Value& reply);
    void onRecruited();

    /// Whether the player had won the mission before the running battle began.
    bool wasBeatenBefore = false;
    /// The missions that the player has fought since the game was started, without those that he had already
    /// won before.
    std::set<int> foughtMissions;
    /// What the server has sent about the result of the running battle.
    Value battleReward;
    /// Set while the map opens to show how other players have won a mission: the id of this mission, or 0 for
    /// the newest one.
    std::optional<int> missionForStrategy;
    const Ref<Countdown> offerCountdown = make<Countdown>();
};

}  // namespace game::map
