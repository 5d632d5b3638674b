// The ladder: the best, those whom the player may challenge, and himself.
#pragma once

#include "game/controls/CustomFlag.h"
#include "game/controls/Ranking.h"
#include "game/controls/StyleLabel.h"
#include "game/controls/windows/TradePopup.h"

namespace game::rankArena {

class RankArenaLookCardPopup;
class RankArenaModel;

/// Bubbles "goChallengeClick" {defense_userid}, "athleticSeeCardRequest" {userid}, "athleticsBuyVipNumRequest",
/// "openReports", "openDefence" and "openRankArenaShop".
class RankArenaCanvas : public Control {
public:
    explicit RankArenaCanvas(RankArenaModel& arena);
    ~RankArenaCanvas() override;

    /// What the model knows of his standing, and his honour points, which blink when they have changed.
    void showStanding();

protected:
    void initialize() override;
    void draw() override;
    void onDispose() override;

private:
    void addTop();
    void addLadder();
    void addBottom();
    void onLook(Event& event);
    void onAddChallenge();

    RankArenaModel& arena;
    Ref<Ranking> lstRankArena;
    Ref<CustomButton> btnReport, btnAdd;
    Ref<CustomFlag> newReports;
    Ref<CustomLabel> clbNowRandValue, clbNowTimesValue, clbDeacBottom;
    Ref<StyleLabel> clbSumScoreValue;
    const Ref<TradePopup> purchase = make<TradePopup>();
    const Ref<RankArenaLookCardPopup> deck;
};

}  // namespace game::rankArena
