// Requests the state of the world boss, attacks him, and buys help against him.
//
// Services:
// - "get_boss_info": load the state
// - "inspir_proc" {proc_type}: buy a higher critical rate (1) or more damage (2)
// - "dec_cold": revive the player, and attack again immediately
// - "boss_card_set": load the player's deck against the boss
// - "get_special_card": load the cards that do more damage to the boss
#pragma once

#include "game/controls/FightStarter.h"

namespace game::bossBattle {

/// Raises these events:
/// - "getBossInfoResult": the state, while the boss can be fought.
/// - "getBossInfoCloseResult": the state, while he can't be fought.
/// - "getBossInfoFailed": the server has not sent a state.
/// - "getBossInfoUnknown": the server has sent a state whose `open_flag` the client does not know.
/// - "bossEnded": the boss is defeated, or his time is over.
/// - "fought": an attack of the player has ended.
/// - "bossCardSetResult": the id of the player's deck, as {kid}.
/// - "getSpecialCardResult": a list of {id, damage, color}.
class BossBattleModel : public Model {
public:
    void initialize() override;
    void attack();

    /// 1 if the battle against the boss is over, and the player has not seen his result yet. Otherwise 0.
    int bossFlag = 0;

private:
    void onState(const Reply& reply);
    void onRevived(const Reply& reply);
    void onDecks(const Reply& reply);
    void onSpecialCards(const Reply& reply);

    const Ref<FightStarter> fightStarter = make<FightStarter>();
};

}  // namespace game::bossBattle
