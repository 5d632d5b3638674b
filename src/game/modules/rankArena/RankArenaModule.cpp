/*
 * Hands the module's model, view and controller types to one build() call, which is all the set-up
 * that this module does itself.
 */
#include "game/modules/rankArena/RankArenaModule.h"

#include "game/modules/rankArena/RankArenaController.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/modules/rankArena/RankArenaView.h"

namespace game::rankArena {

void RankArenaModule::initialize() {
    build<RankArenaModel, RankArenaView, RankArenaController>();
}

}  // namespace game::rankArena
