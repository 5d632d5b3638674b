// The deck editor of the death game. Before the round, the player chooses from all his cards. During the
// round, he chooses from the cards that he has in the round.
#pragma once

#include "game/controls/decks/DeckEditor.h"

namespace game::deathGame {

class DeathGameModel;

class DeathGameCardView : public DeckEditor {
public:
    explicit DeathGameCardView(DeathGameModel* deathGameModel);

    /// Opens the editor and requests the deck. `user_status` is the status of the round; 0 means that it has
    /// not begun.
    void open(int user_status);
    /// Like refilter(), but always includes all spells of the selected quality. So even if the player has
    /// selected soldiers, the list also shows spells.
    void refilterAll();

protected:
    void initialize() override;
    void createTitles() override;
    bool isEnough(int count) const override;
    void onSaveCard() override;
    void onTriggeredClose() override;

private:
    void setView();

    DeathGameModel& deathGameModel;
    int status = 0;
    Ref<CustomLabel> rightTitle;
};

}  // namespace game::deathGame
