#include "game/modules/adventure/AdventureModel.h"

#include "game/controls/Adventures.h"
#include "game/net/cmd/AdventureCmd.h"

namespace game::adventure {

void AdventureModel::initialize() {
    addService("openAdventure", AdventureCmd::GET_ADV_TYPE, &AdventureModel::onOpen);
    // The same request, but it does not cover the screen and shows no refusal. It only updates the badges.
    addService("watchAdventures", AdventureCmd::GET_ADV_TYPE, &AdventureModel::onFlags,
               {.coversScreen = false});
}

void AdventureModel::onOpen(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return dispatch("openAdventureFailed");
    onFlags(reply);
    dispatch("openAdventureResult", reply.value["list"]);
}

void AdventureModel::onFlags(const Reply& reply) {
    if (!reply.accepted())
        return;
    const Value flags = reply.value["list"];
    isDownCityReseting = flags[AdventureFlag::DOWN_CITY].toInt() == AdventureFlag::RESETTING;
    dispatch("flagsLoaded", flags);
}

}  // namespace game::adventure
