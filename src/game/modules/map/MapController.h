// Joins the chapter window, the campaign's model and the battles.
#pragma once

#include <set>

#include "game/base/Controller.h"
#include "game/controls/Countdown.h"

namespace game::map {

class MapModel;
class OrvaliaWarMapWin;

class MapController : public Controller {
protected:
    void initialize() override;

private:
    MapModel& campaign() const;
    /// Null while the map is not shown.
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
    void presentOffer();
    void showOfferTime();
    void onOfferOver();
    void showRecruit();
    void showStrategy();
    void onAward(const Value& reply);
    void onRecruited();

    /// The stage of the running battle had been won before.
    bool isBeatenAlready = false;
    /// The stages fought in this run.
    std::set<int> begun;
    /// What the server pushed in the running battle.
    Value reward;
    /// How others have won the stage is to be shown as soon as the map tells it; 0 stands for the newest stage.
    std::optional<int> strategyFor;
    const Ref<Countdown> offerTime = make<Countdown>();
};

}  // namespace game::map
