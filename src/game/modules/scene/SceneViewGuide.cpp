// Unlocks the features that a new level opens. If the guide has a lesson about a feature, the lesson unlocks
// this feature, and the next feature follows after that.
#include "engine/core/Event.h"
#include "game/controls/AfterBattle.h"
#include "game/controls/AfterLesson.h"
#include "game/controls/NewGuideArrow.h"
#include "game/controls/OpenLevels.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/scene/SceneModel.h"
#include "game/modules/scene/SceneView.h"
#include "game/net/SocketConnection.h"
#include "game/records/common/UserData.h"
#include "game/records/generated/CardsAndItems.h"
#include "game/utils/Hooks.h"
#include "kit/PopUps.h"

namespace game::scene {

namespace {

// The number of pieces that make a card.
constexpr int PIECES_FOR_CARD = 50;

}  // namespace

void SceneView::listenToLevel() {
    DataManager::userData->on(UserData::UPDATE_VALUE, this, &SceneView::onLevel);
    if (Module* city = owner())
        city->on("GuideActionComplete", this, &SceneView::onGuideActionComplete);
    // A lost connection also ends a running lesson.
    SocketConnection::instance().on("close", this, [this] {
        RewardListTip::enbabled = true;
        isGuideRunning = false;
        isConnectionLost = true;
    });
    gameEvents().on("BackInGame", this, [this] { isConnectionLost = false; });
}

void SceneView::onLevel(Event& event) {
    if (event.data["type"].toText() != "level")
        return;
    reachedLevel = event.data["value"].toInt();
    afterBattle(this, &SceneView::onBattleOver);
}

void SceneView::onBattleOver() {
    RewardListTip::whenRead(this, &SceneView::checkReachedLevel);
}

// A lesson closes all windows, so wait until that does no harm. In a room, the player would lose his seat and
// the reward after the fight. In a battle, the lesson would cover his cards. Without a connection, the lesson
// would end at once.
void SceneView::checkReachedLevel() {
    if (isConnectionLost) {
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
    isGuideRunning = false;
    // If the connection was lost during the lesson, the lesson begins again when the player is back, even if it
    // has already opened the building.
    if (isConnectionLost)
        openFeatureNames.erase(event.data.toText());
    else
        openBuild(event.data.toText());
    beginNextLesson();
}

// The player may still be reading what the last step has opened, and the next lesson closes all windows. So
// wait for him.
void SceneView::beginNextLesson() {
    const View* window = ModuleManager::showingWindow();
    if (window && PopUps::isCovered(window)) {
        after(0.5, this, &SceneView::beginNextLesson);
        return;
    }
    reachedLevel = DataManager::userData->level;
    checkReachedLevel();
}

void SceneView::checkOpenBuild(int level) {
    if (isLessonRunning())
        return;
    if (!btnLuckyDraw->isVisible() && level >= requiredLevel("抽奖")) {
        btnLuckyDraw->setVisible(true);
        changeLuckyDrawMC(true);
    }
    const bool hasGuide = ModuleManager::getModuleByName("NewGuide");
    for (const OpenLevel& row : OPEN_LEVELS) {
        if (row.level > level || openFeatureNames.contains(row.name))
            continue;
        if (!hasGuide || !row.guideStep ||
            !ModuleManager::ask("NewGuide", "explains", row.guideStep).toBool()) {
            openBuild(std::string(row.name));
            continue;
        }
        if (row.showsWhereToTap) {
            isGuideRunning = true;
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

// The event "Piece" brings the items in the player's bag. If there are enough pieces for a card, a button
// appears that leads the player to these pieces, so that he can combine them.
void SceneView::onPiece(Event& event) {
    for (const Value& item : event.data) {
        const int id = item["item_id"].toInt();
        if (id < Item::MA_CHAO_FRAGMENT || id > Item::ZHANG_XIU_FRAGMENT ||
            item["num"].toInt() < PIECES_FOR_CARD)
            continue;
        ModuleManager::tell("role", "offerCombining", item);
        return;
    }
}

}  // namespace game::scene
