// The state of the round, its fights, and the deck that is being built for it.
//
// Before a round the deck is made of the player's own cards ("OpenCardView", "addCard", "autoChooseCard"); later
// of those that the round holds ("getDeathGameCardInfo", "savefightcard" {str}). Further services:
// "openDeathGameView", "startFight", "recover", "change", each with {step_id}, and "reset".
#pragma once

#include "game/controls/FightStarter.h"
#include "game/controls/decks/DeckModel.h"

namespace game::deathGame {

/// Raises "openDeathGameView" with the state, "closeDeathGameView" when it is refused, "changeCallBack" with
/// another enemy, and what every DeckModel does.
class DeathGameModel : public DeckModel {
public:
    static constexpr int CARDS = 10;

    void initialize() override;

    Value enemy_list, award_list, award_history;

    /// Fights the enemy of a step.
    void fight(int step);
    /// Asks for the deck that is in play, and forgets the other one.
    void openDeck(bool isRound);
    /// Like kitCardString(), by the cards themselves: the round holds them, not the player.
    std::string fightCardString() const;
    void saveRoundDeck();

    void sortCard(DeckCards cards) override;
    void keepUnsaved() override;

protected:
    void saveDrafts() override;
    int allowed(const CardData& card, DeckChange occasion) const override;

private:
    void onState(const Reply& reply);
    void onOwnDeck(const Reply& reply);
    void onRoundDeck(const Reply& reply);
    void onRoundDeckSaved(const Reply& reply);
    void onAutoChosen(const Reply& reply);
    void onChanged(const Reply& reply);

    const Ref<FightStarter> starter = make<FightStarter>();
    void sendUnsavedRound();

    /// From its first fight on the round has cards of its own, and the player's deck waits for the next one.
    bool hasBegun = false;
    bool isRoundDeck = false;
    /// The deck of the round until the server has said that it is saved.
    Value unsavedRound;
};

}  // namespace game::deathGame
