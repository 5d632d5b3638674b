// Plays a battle by hand, as a player does on the screen. Also contains another player for battles between
// players.
#pragma once

#include "game/OtherPlayer.h"
#include "game/modules/battle/BattleGame.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/dialogs/BattleMenuList.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::battle {

inline Point cellOnStage(int row, int column) {
    return BattleGame::view()->formation->toStage(BattleFormation::getPos(row, column));
}

inline BattleCard* readySoldier() {
    const BattleCardList& hand = *BattleGame::view()->cardList;
    for (int index = 0; index < hand.cardCount(); ++index)
        if (BattleCard* card = hand.getCardByIndex(index); card->isReady() && !card->card()->isSkill)
            return card;
    return nullptr;
}

/// Ends turns until a soldier can be played, then drags him to the cell. Returns his `tid`.
inline int placeSoldier(BattleGame& game, int row, int column) {
    while (game.awaitTurn() && (game.passSeconds(1.5), !readySoldier()))
        game.tap("endround");
    const int tid = readySoldier()->card()->tid;
    game.drag(readySoldier(), cellOnStage(row, column));
    game.passSeconds(1);
    return tid;
}

inline void useMenu(BattleGame& game, const Ref<CustomButton>& entry) {
    if (!game.view()->menuList->isOpen())
        game.tap("menu");
    game.passSeconds(0.5);
    game.tap(entry);
}

/// Another player, who is controlled by the test.
class SecondPlayer : public OtherPlayer {
public:
    explicit SecondPlayer(BattleGame& game) : OtherPlayer(game.server(), "cao", "曹操"), game(game) {
        connect();
        EXPECT_TRUE(game.waitUntil([this] { return hasAllReplies(); }));
    }

    void sendAndWait(Command command, const Value& data = Value::object()) {
        send(command, data);
        game.passSeconds(0.3);
    }
    localserver::Fighter fighter() { return localserver::fighterOf(player()); }

protected:
    void signIn() override {
        OtherPlayer::signIn();
        send(CardSetCmd::OPEN_CARD);
    }

private:
    BattleGame& game;
};

}  // namespace game::battle
