// What the boss's window tells: the rules, the last attack, the whole battle, and the cards that hurt him most.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Countdown.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/windows/RecordPopup.h"

namespace game::bossBattle {

inline constexpr const char* ATLAS = "bossBattle";

/// After each attack. It goes by itself.
class BossBattleHurtPopup : public RecordPopup {
public:
    BossBattleHurtPopup();

protected:
    void initialize() override;
    void commitData() override;
    void onDispose() override;

private:
    void onSecond();

    const Ref<Countdown> stay = make<Countdown>();
    Ref<AddImageLabel> damage;
    Ref<CustomLabel> status, count;
};

/// After the whole battle.
class BossBattleTotlePopup : public RecordPopup {
public:
    BossBattleTotlePopup() { setIsHasCloseButton(false); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> damage;
    Ref<AddImageLabel> silver;
};

/// Raises "totle", for the deck, and "getSpecialCardRequest".
class BossBattleRolePopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> hours;
    Ref<CustomButton> deck, cards;
};

/// Shows entries {id, damage, color}.
class BossBattleAddDamagePopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<List> list;
};

class BossBattleAddDamageRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<BaseCardItemRenderer> card;
    Ref<CustomLabel> factor;
};

}  // namespace game::bossBattle
