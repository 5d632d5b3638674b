// The pop-ups of the death game: the enemy's cards, the question whether the player wants to buy life, and
// the rules.
#pragma once

#include "game/controls/cards/CardTiles.h"
#include "game/controls/windows/QuestionPopup.h"
#include "game/controls/windows/RecordPopup.h"
#include "game/controls/windows/RulesPopup.h"
#include "kit/List.h"

namespace game::deathGame {

inline constexpr const char* ATLAS = "deathGame";

/// Returns the dark panel that lies behind the texts of this feature.
Ref<NineSlice> deathPlate();

/// One card of the enemy. A tap opens the details of the card, and bubbles "ShowCardTip".
class DeathGameCardItemRenderer : public CardItemRenderer {
protected:
    void touchHandler(Event& event) override;
};

/// Shows the name, the level and the cards of an enemy. The data is a DeathGameEnemy.
class EnemyCardPopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomButton> btnPortrait;
    Ref<CustomLabel> nameLabel, levelLabel;
    Ref<List> cardList;
};

/// Asks the player whether he wants to buy life for this price in gold. Calls `onConfirmed` if he does.
struct RecoverPopup {
    template <class Owner, class Function>
    static void show(int price, Owner* owner, Function onConfirmed) {
        QuestionPopup::confirm(questionFor(price), owner, std::move(onConfirmed));
    }

private:
    static QuestionText questionFor(int price);
};

class DeathGameRulePopup : public RulesPopup {
public:
    static void show();
    DeathGameRulePopup();

protected:
    void createTitleBackground() override;
    Ref<DisplayObject> createTextPanel() override;
};

}  // namespace game::deathGame
