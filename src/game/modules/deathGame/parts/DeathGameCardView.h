// The deck of the death game: before the round of the player's own cards, later of those that the round holds.
#pragma once

#include "game/controls/decks/DeckEditor.h"

namespace game::deathGame {

class DeathGameModel;

class DeathGameCardView : public DeckEditor {
public:
    explicit DeathGameCardView(DeathGameModel* round);

    /// Shows it, and asks for the deck. 0 means that no round has begun.
    void open(int user_status);
    /// Soldiers and spells together, whatever the kind that is picked.
    void refilterAll();

protected:
    void initialize() override;
    void createTitles() override;
    bool isEnough(int count) const override;
    void onSaveCard() override;
    void onTriggeredClose() override;

private:
    void setView();

    DeathGameModel& round;
    int status = 0;
    Ref<CustomLabel> rightTitle;
};

}  // namespace game::deathGame
