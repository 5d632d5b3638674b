// The window of the world boss: his life, the players who have done the most damage, and buttons for
// attacking him and for buying help.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ranking.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/TradePopup.h"
#include "game/controls/windows/Window.h"
#include "game/modules/bossBattle/BossBattleModel.h"

namespace game::bossBattle {

class BossBattleAddDamagePopup;
class BossBattleCardSetView;
class BossBattleHurtPopup;
class BossBattleRolePopup;
class BossBattleTotlePopup;

/// Raises these events:
/// - "inspirProcRequest" {proc_type}: the player buys more damage or a higher critical rate
/// - "decColdRequest": he pays for his revival, and attacks again immediately
/// - "beginFightRequest": he attacks
/// - "bossCardSetRequest": he opens his deck
/// - "getSpecialCardRequest": he opens the list of special cards
/// - "getBossInfoRequest": the state must be loaded again
class BossBattleView : public ViewOf<BossBattleModel, Window> {
public:
    BossBattleView();
    ~BossBattleView() override;

    void setData(const Value& state);
    void setCardData(const Value& cards);
    /// Closes the window and opens the rules instead, because the boss can't be fought now. If the battle has
    /// just ended, the player's result is shown, too.
    void onOpenRole();
    /// Opens the editor for the deck with this id.
    void onOpenBossCardSet(int kid);
    /// Opens the pop-up with the damage of the player's last attack. The pop-up is updated when setData()
    /// receives the state after this attack.
    void openHurtPopup();
    /// Called when the boss is defeated or his time is over. Requests the state again if the window is open.
    void onEnded();
    /// Closes the window if no state has arrived, because it is still empty then.
    void closeIfEmpty();

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    /// A button with which the player buys more damage or a higher critical rate.
    struct BoostButton {
        Ref<CustomButton> button;
        Ref<Image> captionImage;
        Ref<AddImageLabel> bonusLabel;
    };

    void addLifeBar();
    void addRanking();
    BoostButton addBoostButton(const char* pictureName, double x, int kind);
    void addButtons();
    void listenToCountdowns();

    void showBonus(const BoostButton& boostButton, const char* bonusNameKey, int bonus, int maxBonus);
    void showRevival();
    void confirmPurchase(const char* descriptionKey, const char* priceField, const char* event);
    void onTapAttack();
    void openRules();
    void openSpecialCards();
    void onTimeUp();
    void requestState();

    /// The last state that the server has sent.
    Value state;
    const Ref<Countdown> bossTimeCountdown = adopt(make<Countdown>()),
                         revivalCountdown = adopt(make<Countdown>());

    Ref<SceneryClock> sceneryClock;
    Ref<Image> lifeFill, attackCaption, attackGlow;
    Ref<CustomLabel> lifeLabel, revivalTimeLabel, timeLeftLabel;
    Ref<Ranking> ranking;
    BoostButton btnDamage, btnCriticalRate;
    double shownLifeShare = 0;

    const Ref<TradePopup> purchasePopup = adopt(make<TradePopup>());
    const Ref<BossBattleRolePopup> rulesPopup;
    const Ref<BossBattleHurtPopup> damagePopup;
    const Ref<BossBattleTotlePopup> resultPopup;
    const Ref<BossBattleAddDamagePopup> specialCardsPopup;
    const Ref<BossBattleCardSetView> deckView;
};

}  // namespace game::bossBattle
