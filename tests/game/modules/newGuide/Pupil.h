// A test player who does only what the guide tells him, with taps and drags.
#pragma once

#include "engine/display/FindShown.h"
#include "game/Playing.h"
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

class Pupil : public Playing {
public:
    explicit Pupil(int width = 960) : Playing(width) {
        isTaught = true;
        server().switches.seasoned = false;
    }

    static NewGuideController* guide() { return ModuleManager::controller<NewGuideController>(); }
    static bool isLed() { return guide() && guide()->isAction(); }
    static int lessonStep() { return ModuleManager::model<NewGuideModel>()->guideStep; }

    /// Signs in, and waits until the guide begins.
    void begin() {
        signIn();
        pickServer();
        if (player().name().empty()) {
            ASSERT_TRUE(sees("join"));
            tap("join");
        }
        ASSERT_TRUE(until(isLed));
    }
    /// Begins as a player whose last checkpoint in the tutorial was this step.
    void beginAt(int start) {
        server().on.enter([start, isSet = false](localserver::Player& player) mutable {
            if (!std::exchange(isSet, true))
                player.user().set("new_step_point", start);
        });
        begin();
    }
    /// Closes the game, starts it again, and continues the tutorial.
    void beginAgain() {
        restart();
        begin();
    }

    /// Does once what the guide demands: taps the hole, drags a card, or taps the screen to continue reading.
    void obey() {
        const Rect hole = holeNow();
        if (hole.isEmpty())
            return tap({stage().width() / 2, 30});
        const auto* battle = ModuleManager::view<battle::BattleView>();
        if (battle && battle->formation && !battle->formation->allowed.empty())
            return carryCard(*battle->formation);
        if (lessonStep() == INTO_THE_DECK)
            return drag(tileOf(guide()->drawnCard["id"].toInt()), findShown("kitCardList"), 0.3);
        if (lessonStep() == UPGRADED_CARD)
            return drag(NewGuidePointer::locate("evolutionWin/cardTiles#0"),
                        findShown("evolutionMainCardCanvas"), 0.3);
        if (lessonStep() == CALLINGS)
            return tap(findShown("changeCareer"));
        tap(hole.centre());
    }
    /// Follows the guide until it reaches this step or is over. Returns false after 400 seconds.
    bool goOnTo(int number) {
        for (double seconds = 0; seconds < 400 && isLed() && lessonStep() < number; seconds += 0.5) {
            obey();
            pass(0.5);
        }
        if (isLed() && lessonStep() < number)
            save("guide-stuck");
        return !isLed() || lessonStep() >= number;
    }

    /// Returns the hole that the guide leaves in the darkness, or an empty area.
    Rect holeNow() {
        const auto* overlay = dynamic_cast<NewGuideOverlay*>(findShown("guideOverlay"));
        return overlay ? overlay->hollow() : Rect();
    }

private:
    static constexpr int CALLINGS = 11003, INTO_THE_DECK = 13003, UPGRADED_CARD = 22010;

    /// Returns the tile of the card with this id. If the deck can't hold this card, or if the guide has
    /// forgotten the drawn card because the game was closed, returns another tile that the deck can take.
    static const DisplayObject* tileOf(int wanted) {
        const DisplayObject* found = nullptr;
        for (const auto& tile : findShown<kit::List>("pickCardList")->shownCells())
            if (const auto card = tile->data().as<CardItemData>();
                card && card->enabled && CardSetModel::instance().objectionTo(*card).empty())
                if (!found || card->id == wanted)
                    found = tile.get();
        return found;
    }
    void carryCard(const battle::BattleFormation& board) {
        const int row = board.allowed[0] - '0', column = board.allowed[2] - '0';
        if (const DisplayObject* card = findShown("hand/0"))
            drag(card, board.toStage(battle::BattleFormation::getPos(row, column)), 0.3);
    }
};

}  // namespace game::newGuide
