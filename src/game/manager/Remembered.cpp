/*
 * Puts the server and the character in front of each key, so serverId and userData must be set
 * before either function is called.
 */
#include "game/manager/Remembered.h"

#include "engine/io/Store.h"
#include "game/manager/DataManager.h"
#include "game/manager/PlatformManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

// Server 5, character 1001 and key "hero" give "5|1001|hero".
std::string fullKey(std::string_view key) {
    return std::to_string(PlatformManager::serverId) + "|" + std::to_string(DataManager::userData->id) + "|" +
           std::string(key);
}

}  // namespace

engine::Value rememberedValue(std::string_view store, std::string_view key) {
    return engine::Store::named(store)[fullKey(key)];
}

void remember(std::string_view store, std::string_view key, engine::Value value) {
    engine::Store::named(store).set(fullKey(key), std::move(value));
}

}  // namespace game
