#include "game/modules/battle/BattleModule.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/battle/BattleController.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/BattleView.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/BattlePushCmd.h"

namespace game::battle {

namespace {

void fillHooks() {
    hooks().isInBattle = [] {
        const auto* battle = ModuleManager::model<BattleModel>();
        return battle && battle->hasBattle();
    };
    hooks().closeBattle = [] {
        if (auto* battle = ModuleManager::controller<BattleController>())
            battle->close();
    };
    hooks().autoFinishBattle = [] { BattleModel::infoData->isAutoFinish = true; };
}

}  // namespace

BattleModule::BattleModule() : Module(NAME) {
}

void BattleModule::initialize() {
    fillHooks();
    build<BattleModel, BattleView, BattleController>();
    Module::initialize();
}

BattleInfoData& BattleModule::info() {
    return *BattleModel::infoData;
}

void BattleModule::listenForBattles(Object* owner) {
    SocketManager::registerCallback(BattlePushCmd::DEST, BattlePushCmd::BATTLE_INIT,
                                    {owner, [](const Value& opening) { begin(opening); }});
}

void BattleModule::begin(const Value& opening) {
    ModuleManager::registerModule<BattleModule>()->model<BattleModel>()->onInit(opening);
}

void BattleModule::finish(Value how) {
    if (std::exchange(isFinished, true))
        return;
    outcome = std::move(how);
    ModuleManager::removeModule(NAME);
}

void BattleModule::onDispose() {
    if (isFinished)
        dispatch("BattleFinish", outcome);
    Module::onDispose();
}

}  // namespace game::battle
