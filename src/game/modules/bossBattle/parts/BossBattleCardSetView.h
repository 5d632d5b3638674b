// The editor for the deck against the world boss. The player can only choose units for it, no spells.
#pragma once

#include "game/controls/decks/PurposeDeckView.h"

namespace game::bossBattle {

class BossBattleCardSetView : public PurposeDeckView {
public:
    BossBattleCardSetView() : PurposeDeckView("bossBattle_huodongkatao", {CardPickers::Kind::Soldiers}) {}
};

}  // namespace game::bossBattle
