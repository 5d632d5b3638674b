// Tests that the player fights with the deck that he has built in the deck editor.
#include "game/controls/decks/CardSetView.h"
#include "game/modules/battle/BattleGame.h"
#include "game/modules/battle/hand/BattleCardList.h"

using namespace game;

TEST(DeckEditor, ThePlayerFightsWithTheDeckThatHeHasBuilt) {
    battle::BattleGame game;
    game.passSeconds(1);
    game.tap("卡牌");
    CardSetModel::instance().request("createNewKit", {{"name", "枪阵"}});
    game.passSeconds(1);
    const CardSetView& editor = *ModuleManager::view<CardSetView>();
    // Cells 0 and 1 are each dragged twice, so the deck gets four cards with two names. The check
    // of the hand below relies on this and accepts just these names.
    for (const int index : {0, 0, 1, 1})
        game.drag(editor.pickCardList->cellAt(index), editor.kitCardList);
    game.tap(editor.closeButton());
    game.passSeconds(3);

    game.start(game.createPlan());
    ASSERT_TRUE(game.awaitTurn());
    const auto& hand = *game.view()->cardList;
    // Without this check, the loop below would also pass with an empty hand, because it would
    // compare nothing.
    ASSERT_GT(hand.cardCount(), 2);
    for (int index = 0; index < hand.cardCount(); ++index) {
        const std::string& name = hand.getCardByIndex(index)->card()->name;
        EXPECT_TRUE(name == "蜀国枪兵" || name == "藤甲兵") << name;
    }
}
