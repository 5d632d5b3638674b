// The deck against the world's boss: soldiers only.
#pragma once

#include "game/controls/decks/PurposeDeckView.h"

namespace game::bossBattle {

class BossBattleCardSetView : public PurposeDeckView {
public:
    BossBattleCardSetView() : PurposeDeckView("bossBattle_huodongkatao", {CardPickers::Kind::Soldiers}) {}
};

}  // namespace game::bossBattle
