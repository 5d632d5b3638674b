#include "game/modules/adventure/AdventureModel.h"

#include "game/controls/Adventures.h"
#include "game/net/cmd/AdventureCmd.h"

namespace game::adventure {

void AdventureModel::initialize() {
    addService("openAdventure", AdventureCmd::DEST, AdventureCmd::GET_ADV_TYPE, &AdventureModel::onOpen);
}

void AdventureModel::onOpen(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return dispatch("openAdventureFailed");
    const Value flags = reply.value["list"];
    isDownCityReseting = flags[AdventureFlag::DOWN_CITY].toInt() == AdventureFlag::RESETTING;
    dispatch("openAdventureResult", flags);
}

}  // namespace game::adventure
