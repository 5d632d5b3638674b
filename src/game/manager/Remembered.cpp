#include "game/manager/Remembered.h"

#include "engine/io/Store.h"
#include "game/manager/DataManager.h"
#include "game/manager/PlatformManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

std::string keyOf(std::string_view what) {
    return std::to_string(PlatformManager::serverId) + "|" + std::to_string(DataManager::userData->id) + "|" +
           std::string(what);
}

}  // namespace

engine::Value remembered(std::string_view store, std::string_view what) {
    return engine::Store::named(store)[keyOf(what)];
}

void remember(std::string_view store, std::string_view what, engine::Value value) {
    engine::Store::named(store).set(keyOf(what), std::move(value));
}

}  // namespace game
