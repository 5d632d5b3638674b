// The window of the death game. The enemy of the current step is on the left. On the right are the rewards of
// the step, the player's life, and everything that he has already won.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/role/HeroFigure.h"
#include "game/controls/windows/Window.h"
#include "game/modules/deathGame/DeathGameModel.h"
#include "game/records/deathGame/DeathGameEnemy.h"
#include "kit/List.h"

namespace game::deathGame {

class DeathGameCardView;
class EnemyCardPopup;

/// Raises "startFight", "changeEnemy" and "recover" with {step_id}, and "reset".
class DeathGameView : public ViewOf<DeathGameModel, Window> {
public:
    DeathGameView();
    ~DeathGameView() override;

    void setData(const Value& state);
    /// Shows this enemy.
    void onCreateEnemy(const Ref<DeathGameEnemy>& enemy);

protected:
    void initialize() override;

private:
    void addEnemy();
    void addAwards();
    void addLife();
    void addWonRewards();
    void addButtons();
    Ref<NineSlice> addPlate(double x, double y, double width, double height);

    void showStep();
    void showLife();
    void showWonRewards();
    void confirmRecovery();
    void openDeck();
    Value stepData() const { return {{"step_id", state["cur_step"]}}; }

    /// The last state of the round that the server has sent.
    Value state;
    Ref<DeathGameEnemy> enemy;

    Ref<SceneryClock> sceneryClock;
    Ref<Image> stepImage, endlessImage, winTitle, lifeBar, lowLifeBar;
    std::array<Ref<Image>, 2> numerals;
    Ref<CustomLabel> enemyNameLabel, lifeLabel, capturedCardsLabel, wonRewardsLabel;
    Ref<HeroFigure> enemyFigure;
    Ref<List> rewardList;
    Ref<CustomButton> btnReset;
    Ref<EnemyCardPopup> enemyCardsPopup;
    Ref<DeathGameCardView> deckView;
};

}  // namespace game::deathGame
