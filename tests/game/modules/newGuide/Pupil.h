// A new player who does what the guide tells him, with taps and drags alone.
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

    /// Signs in and meets the guide.
    void begin() {
        signIn();
        pickServer();
        if (player().name().empty()) {
            ASSERT_TRUE(sees("join"));
            tap("join");
        }
        ASSERT_TRUE(until(isLed));
    }
    /// As a player who comes back to this part of the tutorial.
    void beginAt(int start) {
        server().on.enter([start, isSet = false](localserver::Player& player) mutable {
            if (!std::exchange(isSet, true))
                player.user().set("new_step_point", start);
        });
        begin();
    }
    void beginAgain() {
        restart();
        begin();
    }

    /// One thing that he does: a tap in the hole, a card carried, or a tap to read on.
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
    /// Until the guide has come to this step, or let him go.
    bool goOnTo(int number) {
        for (double seconds = 0; seconds < 400 && isLed() && lessonStep() < number; seconds += 0.5) {
            obey();
            pass(0.5);
        }
        if (isLed() && lessonStep() < number)
            save("guide-stuck");
        return !isLed() || lessonStep() >= number;
    }

    Rect holeNow() {
        const auto* overlay = dynamic_cast<NewGuideOverlay*>(findShown("guideOverlay"));
        return overlay ? overlay->hollow() : Rect();
    }

private:
    static constexpr int CALLINGS = 11003, INTO_THE_DECK = 13003, UPGRADED_CARD = 22010;

    /// Another that the deck can take, when that one can't go in, or he came back later and the guide does not know
    /// what he drew.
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
