// What a player does in a battle, and another player for it.
#pragma once

#include "engine/io/TcpClient.h"
#include "game/modules/battle/Fought.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/dialogs/BattleMenuList.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/net/Request.h"

namespace game::battle {

inline Point cell(int row, int column) {
    return Fought::view()->formation->toStage(BattleFormation::getPos(row, column));
}

inline BattleCard* readySoldier() {
    const BattleCardList& hand = *Fought::view()->cardList;
    for (int index = 0; index < hand.cardCount(); ++index)
        if (BattleCard* card = hand.getCardByIndex(index); card->isReady() && !card->card()->isSkill)
            return card;
    return nullptr;
}

/// Ends turns until a soldier is ready, and gives his tid once he stands on the cell.
inline int placeSoldier(Fought& game, int row, int column) {
    while (game.awaitTurn() && (game.pass(1.5), !readySoldier()))
        game.tap("endround");
    const int tid = readySoldier()->card()->tid;
    game.drag(readySoldier(), cell(row, column));
    game.pass(1);
    return tid;
}

inline void useMenu(Fought& game, const Ref<CustomButton>& entry) {
    if (!game.view()->menuList->isOpen())
        game.tap("menu");
    game.pass(0.5);
    game.tap(entry);
}

/// Another player on a line of his own, who says what the test tells him to and reads nothing.
class Rival {
public:
    explicit Rival(Fought& game) : game(game) {
        line->connect("127.0.0.1", game.server().port());
        EXPECT_TRUE(game.until([&] { return line->isConnected(); }));
        say(1, 88, Value::object({{"p_uid", "cao"}, {"token", game.server().players.signIn("cao")}}));
        say(1, 1, Value::object({{"userName", "曹操"}, {"sex_id", 1}}));
        say(1, 2);
        say(4, 1);
    }
    ~Rival() { leave(); }

    void say(int dest, int cmd, Value data = Value::object()) {
        line->write(Request{.dest = dest, .cmd = cmd, .sn = ++number, .value = std::move(data)}.toFrame());
        game.pass(0.3);
    }
    void leave() { line->dispose(); }
    localserver::Fighter fighter() { return localserver::fighterOf(*game.server().players.of("cao")); }

private:
    Fought& game;
    const Ref<TcpClient> line = make<TcpClient>();
    int number = 0;
};

}  // namespace game::battle
