// A test player who does only what the guide tells him, with taps and drags.
#pragma once

#include "engine/display/FindShown.h"
#include "game/FeatureGame.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleView.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/newGuide/NewGuideController.h"
#include "game/modules/newGuide/NewGuideModel.h"
#include "game/modules/newGuide/parts/NewGuideOverlay.h"
#include "game/records/card/CardItemData.h"
#include "game/records/common/UserData.h"

namespace game::newGuide {

class Pupil : public FeatureGame {
public:
    explicit Pupil(int width = 960) : FeatureGame(width) {
        hasGuide = true;
        server().switches.areNewPlayersAdvanced = false;
    }

    static NewGuideController* guide() { return ModuleManager::controller<NewGuideController>(); }
    static bool isGuided() { return guide() && guide()->isAction(); }
    static int lessonStep() { return ModuleManager::model<NewGuideModel>()->guideStep; }

    /// Signs in, and waits until the guide begins.
    void beginTutorial() {
        signIn();
        pickServer();
        if (player().name().empty()) {
            ASSERT_TRUE(waitForObject("join"));
            tap("join");
        }
        ASSERT_TRUE(waitUntil(isGuided));
    }
    /// Begins as a player whose last checkpoint in the tutorial was this step.
    void beginAtStep(int step) {
        server().on.onEnter([step, isSet = false](localserver::Player& player) mutable {
            if (!std::exchange(isSet, true))
                player.userData().set("new_step_point", step);
        });
        beginTutorial();
    }
    /// Closes the game, starts it again, and continues the tutorial.
    void restartTutorial() {
        restart();
        beginTutorial();
    }

    /// Does the next thing that the guide wants: taps the bright hole in the dark screen, drags a card, or
    /// taps the screen to continue reading.
    void followGuideOnce() {
        const Rect hole = guideHole();
        if (hole.isEmpty())
            return tap({stage().width() / 2, 30});
        const auto* battle = ModuleManager::view<battle::BattleView>();
        if (battle && battle->formation && !battle->formation->allowedCell.empty())
            return dragFirstCard(*battle->formation);
        if (lessonStep() == DRAG_INTO_DECK_STEP)
            return drag(tileToDrag(guide()->cardFromFirstPack["id"].toInt()), findShown("kitCardList"), 0.3);
        if (lessonStep() == DRAG_TO_UPGRADE_STEP)
            return drag(NewGuidePointer::locate("evolutionWin/cardTiles#0"),
                        findShown("evolutionMainCardCanvas"), 0.3);
        if (lessonStep() == CHOOSE_CAREER_STEP)
            return tap(findShown("changeCareer"));
        tap(hole.centre());
    }
    /// Follows the guide until it reaches this step or ends. Returns false if neither happens within 400
    /// seconds.
    bool followGuideTo(int step) {
        for (double seconds = 0; seconds < 400 && isGuided() && lessonStep() < step; seconds += 0.5) {
            followGuideOnce();
            passSeconds(0.5);
        }
        if (isGuided() && lessonStep() < step)
            save("guide-stuck");
        return !isGuided() || lessonStep() >= step;
    }

    /// Returns the bright hole that the guide leaves in the dark screen, or an empty rectangle.
    Rect guideHole() {
        const auto* overlay = dynamic_cast<NewGuideOverlay*>(findShown("guideOverlay"));
        return overlay ? overlay->hole() : Rect();
    }

private:
    static constexpr int CHOOSE_CAREER_STEP = 11003, DRAG_INTO_DECK_STEP = 13003,
                         DRAG_TO_UPGRADE_STEP = 22010;

    /// Returns the tile of the card with this id. If the deck can't take this card, or if the guide no longer
    /// knows the card because the game was closed, returns another tile that the deck can take.
    static const DisplayObject* tileToDrag(int cardId) {
        const DisplayObject* chosenTile = nullptr;
        for (const auto& tile : findShown<kit::List>("pickCardList")->visibleCells())
            if (const auto card = tile->data().as<CardItemData>();
                card && card->enabled && CardSetModel::instance().refusalFor(*card).empty())
                if (!chosenTile || card->id == cardId)
                    chosenTile = tile.get();
        return chosenTile;
    }
    void dragFirstCard(const battle::BattleFormation& board) {
        const int row = board.allowedCell[0] - '0', column = board.allowedCell[2] - '0';
        if (const DisplayObject* card = findShown("hand/0"))
            drag(card, board.toStage(battle::BattleFormation::getPos(row, column)), 0.3);
    }
};

}  // namespace game::newGuide
