// What the death game asks and tells: the enemy's cards, a life for gold, and the rules.
#pragma once

#include "game/controls/cards/CardTiles.h"
#include "game/controls/windows/QuestionPopup.h"
#include "game/controls/windows/RecordPopup.h"
#include "game/controls/windows/RulesPopup.h"
#include "kit/List.h"

namespace game::deathGame {

inline constexpr const char* ATLAS = "deathGame";

/// The dark glass on which the texts of this feature lie.
Ref<NineSlice> deathPlate();

/// A tap shows the card's tip. Raises "ShowCardTip".
class DeathGameCardItemRenderer : public CardItemRenderer {
protected:
    void touchHandler(Event& event) override;
};

/// Shows a DeathGameEnemy.
class EnemyCardPopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> name, level;
    Ref<List> cards;
};

struct RecoverPopup {
    template <class Owner, class Function>
    static void show(int price, Owner* owner, Function agreed) {
        QuestionPopup::ask(questionFor(price), owner, std::move(agreed));
    }

private:
    static QuestionText questionFor(int price);
};

class DeathGameRulePopup : public RulesPopup {
public:
    static void show();
    DeathGameRulePopup();

protected:
    void createScene() override;
    Ref<DisplayObject> createWell() override;
};

}  // namespace game::deathGame
