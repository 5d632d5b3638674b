// What the city does when the player has grown: each new level opens its features, one guide after the other.
#include "engine/core/Event.h"
#include "game/base/Hooks.h"
#include "game/controls/AfterBattle.h"
#include "game/controls/NewGuideArrow.h"
#include "game/controls/OpenLevels.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/scene/SceneModel.h"
#include "game/modules/scene/SceneView.h"
#include "game/net/SocketConnection.h"
#include "game/records/common/UserData.h"
#include "kit/PopUps.h"

namespace game::scene {

namespace {

// Pieces of cards, and how many make one.
constexpr int FIRST_PIECE = 4000001, LAST_PIECE = 4000024;
constexpr int ENOUGH_PIECES = 50;

}  // namespace

void SceneView::listenToLevel() {
    DataManager::userData->on(UserData::UPDATE_VALUE, this, &SceneView::onLevel);
    if (Module* city = owner())
        city->on("GuideActionComplete", this, &SceneView::onGuideActionComplete);
    // A lost connection ends a running guide.
    SocketConnection::instance().on("close", this, [this] {
        RewardListTip::enbabled = true;
        guided = false;
        isLineLost = true;
    });
    gameEvents().on("BackInGame", this, [this] { isLineLost = false; });
}

void SceneView::onLevel(Event& event) {
    if (event.data["type"].toText() != "level")
        return;
    reachedLevel = event.data["value"].toInt();
    afterBattle(this, &SceneView::onGrown);
}

void SceneView::onGrown() {
    RewardListTip::whenRead(this, &SceneView::checkReachedLevel);
}

// A guide closes all windows. In a room the player would be thrown out, and miss the draw after the fight; in a battle
// it would lie over his cards. While the line is lost, each attempt to connect would end a guide, and he would never
// hear it.
void SceneView::checkReachedLevel() {
    if (isLineLost) {
        gameEvents().once("BackInGame", this, &SceneView::checkReachedLevel);
        return;
    }
    if (DataManager::userData->room_flag || hooks().isInBattle() ||
        ModuleManager::ask("copy", "isBusy").toBool()) {
        after(1, this, &SceneView::checkReachedLevel);
        return;
    }
    checkOpenBuild(reachedLevel);
}

void SceneView::onGuideActionComplete(Event& event) {
    RewardListTip::enbabled = true;
    guided = false;
    // Whose guide a lost line has ended hears it anew, if it had not yet opened the house to him.
    if (!isLineLost)
        openBuild(event.data.toText());
    explainNext();
}

// The last step may have opened something that he is still reading, and the next guide closes all.
void SceneView::explainNext() {
    const View* window = ModuleManager::showingWindow();
    if (window && PopUps::isCovered(window)) {
        after(0.5, this, &SceneView::explainNext);
        return;
    }
    reachedLevel = DataManager::userData->level;
    checkReachedLevel();
}

void SceneView::checkOpenBuild(int level) {
    Module* guide = ModuleManager::getModuleByName("NewGuide");
    if (guide && ModuleManager::ask("NewGuide", "isGuiding").toBool())
        return;
    if (!btnLuckyDraw->isVisible() && level >= openLevel("抽奖")) {
        btnLuckyDraw->setVisible(true);
        changeLuckyDrawMC(true);
    }
    for (const OpenLevel& row : OPEN_LEVELS) {
        if (row.level > level || openNames.contains(row.name))
            continue;
        if (!guide || !row.guideStep || !ModuleManager::ask("NewGuide", "explains", row.guideStep).toBool()) {
            openBuild(std::string(row.name));
            continue;
        }
        if (row.isLed) {
            guided = true;
            warArrow->setVisible(false);
            warArrow->stop();
        }
        if (row.name == "卡牌进化")
            SceneModel::isFT = true;
        ModuleManager::closeAllModule();
        RewardListTip::enbabled = false;
        ModuleManager::tell("NewGuide", "Action", row.guideStep);
        return;
    }
}

// The first reply about the bag: whoever has the pieces of a card is shown how to join them.
void SceneView::onPiece(Event& event) {
    for (const Value& item : event.data) {
        const int id = item["item_id"].toInt();
        if (id < FIRST_PIECE || id > LAST_PIECE || item["num"].toInt() < ENOUGH_PIECES)
            continue;
        ModuleManager::tell("role", "offerCombining", item);
        return;
    }
}

}  // namespace game::scene
