// The pop-ups of the world boss: the damage of the last attack, the player's whole result, the rules, and the
// special cards.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Countdown.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/windows/RecordPopup.h"

namespace game::bossBattle {

inline constexpr const char* ATLAS = "bossBattle";

/// Shows the damage of the player's last attack. The pop-up closes by itself after some seconds.
class BossBattleHurtPopup : public RecordPopup {
public:
    BossBattleHurtPopup();

protected:
    void initialize() override;
    void commitData() override;

private:
    void showSecondsLeft();

    const Ref<Countdown> closeCountdown = adopt(make<Countdown>());
    Ref<AddImageLabel> damageLabel;
    Ref<CustomLabel> bonusLabel, secondsLabel;
};

/// Shows the player's whole damage and his reward, after the battle against the boss has ended.
class BossBattleTotlePopup : public RecordPopup {
public:
    BossBattleTotlePopup() { setIsHasCloseButton(false); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> damageLabel;
    Ref<AddImageLabel> silverLabel;
};

/// Shows the rules. Raises "totle" when the player opens his deck, and "getSpecialCardRequest" when he opens
/// the special cards.
class BossBattleRolePopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> hoursLabel;
    Ref<CustomButton> btnDeck, btnSpecialCards;
};

/// Shows the special cards, which do more damage to the boss. The data is a list of {id, damage, color}: the
/// id of the card, the factor for its damage, and the colour of this number.
class BossBattleAddDamagePopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<List> cardList;
};

/// A cell that shows one special card.
class BossBattleAddDamageRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<BaseCardItemRenderer> card;
    Ref<CustomLabel> factorLabel;
};

}  // namespace game::bossBattle
