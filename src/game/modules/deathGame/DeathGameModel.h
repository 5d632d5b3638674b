// Sends the requests of the death game, and stores the state of the round. It is also the model of the deck
// for the round.
//
// Services for the round:
// - "openDeathGameView": load the state
// - "reset": begin again
// - "startFight", "recover" and "change", each with {step_id}: fight, buy life, and replace the enemy
//
// Services for the deck:
// - "OpenCardView", "addCard" and "autoChooseCard": before the round. The player chooses from all his cards.
// - "getDeathGameCardInfo" and "savefightcard" {str}: during the round. He chooses from the cards that he has
//   in the round.
// - "setStatus" {cid}: the player has seen a new card
#pragma once

#include "game/controls/FightStarter.h"
#include "game/controls/decks/DeckModel.h"

namespace game::deathGame {

/// Raises the events of DeckModel, and these:
/// - "openDeathGameView" with the state
/// - "closeDeathGameView": the server has not sent the state
/// - "changeCallBack" with the new enemy
/// - "pickCardSet": the list of the available cards must be shown again
class DeathGameModel : public DeckModel {
public:
    static constexpr int MAX_CARDS = 10;

    void initialize() override;

    Value enemy_list, award_list, award_history;

    /// Starts the fight against the enemy of this step. Before that, saves the deck of the round if
    /// necessary.
    void startFight(int step);
    /// Requests a deck: during a round, the deck of this round, and otherwise the deck for the next round.
    /// The deck that was loaded before is removed.
    void openDeck(bool isDuringRound);
    /// Like kitCardString(), but names the cards by `id` instead of `tid`. Cards of the round have no `tid`,
    /// because the server sends only the id and the number of each card.
    std::string fightCardString() const;
    void saveRoundDeck();

    void sortCard(DeckCards cards) override;
    void keepUnsaved() override;

protected:
    void saveDrafts() override;
    int copyLimit(const CardData& card, DeckChange change) const override;

private:
    void onState(const Reply& reply);
    void onOwnDeck(const Reply& reply);
    void onRoundDeck(const Reply& reply);
    void onRoundDeckSaved(const Reply& reply);
    void onAutoChosen(const Reply& reply);
    void onChanged(const Reply& reply);

    const Ref<FightStarter> fightStarter = make<FightStarter>();
    void sendUnsavedRoundDeck();

    /// Whether the first fight of the round has begun. From then on, the round has its own deck.
    bool hasRoundBegun = false;
    /// Whether the loaded deck is that of the round.
    bool isRoundDeck = false;
    /// The data of the request that saves the deck of the round. It is kept until the server has answered,
    /// and is none if the deck has no unsaved changes.
    Value unsavedRoundDeck;
};

}  // namespace game::deathGame
