/*
 * Connects model, view and controller of the results window. The controller requests the results
 * when the window is shown and after a battle, and the model passes a valid reply on as an event,
 * which the view listens for.
 */
#include "game/modules/arenaInfo/ArenaInfoModule.h"

#include "engine/core/Log.h"
#include "game/base/Controller.h"
#include "game/modules/arenaInfo/ArenaInfoModel.h"
#include "game/modules/arenaInfo/ArenaInfoView.h"
#include "game/net/cmd/ArenaInfoCmd.h"
#include "game/utils/Hooks.h"

namespace game::arenaInfo {

namespace {

class ArenaInfoController : public Controller {
protected:
    void initialize() override {
        requestWhenShown("arenaInfoCheckSport");
        // The player can open the hall above this window, and fight there.
        gameEvents().on("BackFromBattle", this, [this] {
            // A hidden window needs no request now, because it will request the results when it is
            // next shown.
            if (view()->isOnStage())
                model()->request("arenaInfoCheckSport");
        });
    }
};

}  // namespace

void ArenaInfoModule::initialize() {
    build<ArenaInfoModel, ArenaInfoView, ArenaInfoController>();
}

void ArenaInfoModel::initialize() {
    addService("arenaInfoCheckSport", ArenaInfoCmd::ARENA_INFO_CHECK_SPORT,
               [this](const Reply& reply) {
                   // If the reply cannot be converted, it is only logged. No event is raised, so
                   // the view keeps its earlier results.
                   if (const auto results = reply.value.to<SportPointVO>())
                       dispatch("arenaInfoCheckSportResult", results);
                   else
                       log("竞技信息返回异常!");
               },
               {.result = ResultAt::None});
}

}  // namespace game::arenaInfo
