// Asks how the boss fares, attacks him, and buys what helps against him.
//
// Services: "get_boss_info", "inspir_proc" {proc_type: 1 critical rate, 2 damage}, "dec_cold" (revives, and
// attacks at once), "boss_card_set" and "get_special_card".
#pragma once

#include "game/controls/FightStarter.h"

namespace game::bossBattle {

/// Raises "getBossInfoResult" or, while he can't be fought, "getBossInfoCloseResult" with the state,
/// "getBossInfoFailed" when none came and "getBossInfoUnknown" when it tells nothing, "bossEnded" when he has fallen or
/// his hour is over, "fought" after each attack, "bossCardSetResult" {kid}, and "getSpecialCardResult" with entries
/// {id, damage, color}.
class BossBattleModel : public Model {
public:
    void initialize() override;
    void attack();

    /// The battle has ended, and the player has not read yet how he did.
    int bossFlag = 0;

private:
    void onState(const Reply& reply);
    void onRevived(const Reply& reply);
    void onDecks(const Reply& reply);
    void onSpecialCards(const Reply& reply);

    const Ref<FightStarter> starter = make<FightStarter>();
};

}  // namespace game::bossBattle
