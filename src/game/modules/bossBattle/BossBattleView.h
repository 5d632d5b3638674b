// The dragon over the burning fleet: his life, who has hurt him most, and what the player can do about him.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ranking.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/TradePopup.h"
#include "game/controls/windows/Window.h"

namespace game::bossBattle {

class BossBattleAddDamagePopup;
class BossBattleCardSetView;
class BossBattleHurtPopup;
class BossBattleModel;
class BossBattleRolePopup;
class BossBattleTotlePopup;

/// Raises "getBossInfoRequest", "inspirProcRequest" {proc_type}, "decColdRequest", "beginFightRequest",
/// "bossCardSetRequest" and "getSpecialCardRequest".
class BossBattleView : public Window {
public:
    BossBattleView();
    ~BossBattleView() override;

    void setData(const Value& state);
    void setCardData(const Value& cards);
    /// He can't be fought now: the rules take the window's place and, after a battle, the player's result.
    void onOpenRole();
    void onOpenBossCardSet(int kid);
    void openHurtPopup();
    /// Whoever looks on learns of it.
    void onEnded();
    /// Without an answer there is nothing to show.
    void closeIfEmpty();

protected:
    void initialize() override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    struct Drum {
        Ref<CustomButton> button;
        Ref<Image> word;
        Ref<AddImageLabel> bonus;
    };

    void addLife();
    void addRanking();
    Drum addDrum(const char* picture, double x, int kind);
    void addButtons();
    void listenToClocks();

    void showDrum(const Drum& drum, const char* caption, int bonus, int most);
    void showRevival();
    void buy(const char* what, const char* price, const char* event);
    void attack();
    void openRules();
    void openSpecialCards();
    void onTimeUp();
    void askAnew();
    BossBattleModel& boss() const;

    /// The server's last word.
    Value state;
    const Ref<Countdown> event = make<Countdown>(), revival = make<Countdown>();

    Ref<SceneryClock> scenery;
    Ref<Image> lifeFill, attackWords, attackGlow;
    Ref<CustomLabel> life, revivalTime, timeLeft;
    Ref<Ranking> ranking;
    Drum damage, critical;
    double shownLife = 0;

    const Ref<TradePopup> trade = make<TradePopup>();
    const Ref<BossBattleRolePopup> rules;
    const Ref<BossBattleHurtPopup> hurt;
    const Ref<BossBattleTotlePopup> total;
    const Ref<BossBattleAddDamagePopup> specialCards;
    const Ref<BossBattleCardSetView> deck;
};

}  // namespace game::bossBattle
