// What the server knows of a player who is still being led by the hand.
#pragma once

#include "localserver/battle/Battle.h"

namespace localserver {

/// Checkpoints up to which a lesson that was broken off is repeated for nothing.
constexpr int CAREER_CHOSEN = 10010, FIRST_PACK_OPENED = 10013;

bool isBeingTaught(const Player& player);
/// He has come this far. The client tells it in no strict order.
void reach(Player& player, int checkpoint);
bool hasReached(Player& player, int checkpoint);

/// The tutorial's own battles: whoever does as he is told wins. Other battles stay as they are.
void arrangeLesson(Player& player, int stage, BattlePlan& plan);
/// He has won it, and is not sent into it again though his client was closed before it could tell.
void passLesson(Player& player, int stage);

}  // namespace localserver
