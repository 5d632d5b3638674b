#include "game/modules/adventure/AdventureModel.h"

#include "game/net/cmd/AdventureCmd.h"

namespace game::adventure {

namespace {

constexpr std::size_t DOWN_CITY = 6;
constexpr int RESETTING = 4;

}  // namespace

void AdventureModel::initialize() {
    addService("openAdventure", AdventureCmd::DEST, AdventureCmd::GET_ADV_TYPE, &AdventureModel::onOpen);
}

void AdventureModel::onOpen(const Reply& reply) {
    if (!reply.succeeded())
        return dispatch("openAdventureFailed");
    const Value flags = reply.value["list"];
    isDownCityReseting = flags[DOWN_CITY].toInt() == RESETTING;
    dispatch("openAdventureResult", flags);
}

}  // namespace game::adventure
