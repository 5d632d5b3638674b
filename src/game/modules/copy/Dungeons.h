// What hall, room and battle all say of dungeons.
#pragma once

#include <string>

namespace game::copy {

/// The background of its battles, which is also the land behind its room's gate.
int sceneOf(int copyId);
/// Markup: how often the player may still enter today.
std::string entriesLeftText(int used, int allowed);

}  // namespace game::copy
