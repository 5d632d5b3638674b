// The page of the ladder: the best players, the players whom the user can attack, and his own rank, honour
// and remaining fights.
#pragma once

#include "game/controls/CustomFlag.h"
#include "game/controls/Ranking.h"
#include "game/controls/StyleLabel.h"
#include "game/controls/windows/TradePopup.h"

namespace game::rankArena {

class RankArenaLookCardPopup;
class RankArenaModel;

/// Raises the bubbling events "goChallengeClick" with {defense_userid}, "athleticSeeCardRequest" with
/// {userid}, "athleticsBuyVipNumRequest", "openReports", "openDefence" and "openRankArenaShop".
class RankArenaCanvas : public Control {
public:
    explicit RankArenaCanvas(RankArenaModel& arena);
    ~RankArenaCanvas() override;

    /// Shows the player's rank, remaining fights and honour from the model, and a badge if there are new
    /// reports. The honour blinks if it has changed.
    void showOwnRank();

protected:
    void initialize() override;
    void draw() override;

private:
    void addTop();
    void addLadder();
    void addBottom();
    void onLookAtDeck(Event& event);
    void onAddChallenge();

    RankArenaModel& arena;
    Ref<Ranking> lstRankArena;
    Ref<CustomButton> btnReport, btnBuyFight;
    Ref<CustomFlag> reportBadge;
    Ref<CustomLabel> clbNowRandValue, clbNowTimesValue, lblHonourGain;
    Ref<StyleLabel> clbSumScoreValue;
    const Ref<TradePopup> buyFightPopup = adopt(make<TradePopup>());
    const Ref<RankArenaLookCardPopup> deckPopup;
};

}  // namespace game::rankArena
