/*
 * Creates the single PushManager when instance() is first called; its init() opens a store and
 * registers nothing with the system.
 */
#include "game/manager/PushManager.h"

#include "engine/core/Log.h"
#include "engine/io/Store.h"
#include "game/manager/GameConfig.h"

namespace game {

using namespace engine;

PushManager& PushManager::instance() {
    static const Ref<PushManager> manager = make<PushManager>();
    return *manager;
}

void PushManager::init() {
    Store::named("pushInfo");
    if (GameConfig::os == "ios")
        log("这个平台不支持远程通知推送!");
}

}  // namespace game
