/*
 * Checks the grid of the battle: which cells light up for a kind of card, how taps and drags
 * choose a cell, and what becomes of the figures when units share, leave or cross cells.
 * showDropTips() lights the cells, and highlightedCells() reads them back as text. Touches on the
 * stage then make the formation send events, which ChoiceRecorder collects as text in the order of
 * their arrival. Cells are written with the row first, so "1-3" and "AddRole13" both mean row 1,
 * column 3.
 */
#include "engine/core/Event.h"
#include "engine/display/DragDrop.h"
#include "game/modules/battle/board/Board.h"
#include "game/modules/battle/hand/BattleCardTip.h"
#include "game/records/battle/DropTipType.h"

using namespace game;
using namespace game::battle;

namespace {

std::string highlightedCells(const Board& board) {
    std::string names;
    const BattleQuad* last = nullptr;
    // An index past the end gives the last cell again, and that is how the loop notices that it is
    // done. The names come in the order of the indices, which need not run from left to right.
    for (int i = 0; board.formation->getDropGrid(i) != last; ++i) {
        last = board.formation->getDropGrid(i);
        if (last->isVisible())
            names += last->name() + ' ';
    }
    return names;
}

// Records the cells that the player chooses.
struct ChoiceRecorder {
    // The listeners keep `this`, so the recorder must stay where it was built and must not be
    // copied or moved.
    explicit ChoiceRecorder(Board& board) {
        for (const char* type : {"AddRole", "DestroyArmy", "HideDropGrid"})
            board.formation->on(type, board.screen.get(), [this, type](Event& event) {
                // An event without values adds only its name, as in "HideDropGrid ".
                recordedChoices += type + event.data[0].text() + event.data[1].text() + ' ';
            });
    }
    // Empties the record, so that the next call returns only what has happened since.
    std::string take() { return std::exchange(recordedChoices, {}); }

    std::string recordedChoices;
};

}  // namespace

TEST(Formation, HighlightsTheCellsWhereACardCanBePlayed) {
    Board board(2);
    // A cell is 92 by 105 with a gap of 4, so columns are 96 apart and rows 109. The middle of
    // cell 1-9 is at 9 * 96 + 46 = 910 and 109 + 52.5 = 161.5.
    EXPECT_EQ(BattleFormation::getPos(1, 9), (Point{910, 161.5}));
    // This is the corner of the cell and not its middle: 6 * 96 = 576 and 1 * 109 = 109.
    EXPECT_EQ(board.formation->getDropPos(1, 6), board.formation->toStage({576, 109}));
    board.addUnit(0, Board::LEFT, 0, 0);
    board.addUnit(0, Board::RIGHT, 0, 9);
    board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 0, 2);
    board.addUnit(Card::SHU_SPEARMAN, Board::RIGHT, 1, 4);
    // Joins the unit again under the user 77, who is neither player. Cell 1-7 thus holds a unit
    // that fights on the left but does not belong to the left player, which separates FRIEND_ARMY
    // from OWN_ARMY.
    const Step partnersUnit =
        Board::createStep(board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 1, 7), Act::JOIN, {{"userid", 77}});
    board.formation->joinAction(partnersUnit);

    using Tip = DropTipType;
    // Each entry holds the side of the player, the kind of tip and the cells expected. For
    // SEND_CARD the attacker gets the columns 1 to 3 without the occupied 0-2, while UNLIMIT
    // ignores units and covers the columns 1 to 8. The unknown type 42 lights nothing.
    for (const auto& [isAttack, type, cells] : std::vector<std::tuple<bool, int, const char*>>{
             {true, Tip::SEND_CARD, "0-1 0-3 1-1 1-2 1-3 "},
             {false, Tip::SEND_WALL_CARD, "0-6 0-7 0-8 1-6 1-8 0-4 0-5 1-5 "},
             {true, Tip::ENEMY_ARMY, "1-4 "},
             {false, Tip::ENEMY_ARMY, "0-2 1-7 "},
             {true, Tip::FRIEND_ARMY, "0-2 1-7 "},
             {true, Tip::OWN_ARMY, "0-2 "},
             {true, Tip::ALL_ARMY, "0-2 1-4 1-7 "},
             {true, Tip::ENEMY_USER, "0-9 "},
             {false, Tip::FRIEND_USER, "0-9 "},
             {true, Tip::UNLIMIT, "0-1 0-2 0-3 0-4 0-5 0-6 0-7 0-8 1-1 1-2 1-3 1-4 1-5 1-6 1-7 1-8 "},
             {true, 42, ""}}) {
        board.model->isAttack = isAttack;
        board.formation->showDropTips(type);
        EXPECT_EQ(highlightedCells(board), cells) << type;
    }
}

TEST(Formation, NoFigureCoversTheTextsOfTheRowAbove) {
    Board board;
    board.addUnit(0, Board::LEFT, 0, 0);
    const Step soldier = board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 0, 2);
    // Counts the almost pure green pixels in an area of 100 by 32 below the middle of a cell,
    // where the texts are. The name of the left player is green, and the attack is given its
    // raised colour for this.
    const auto countGreenPixels = [&](Point corner) {
        board.step(0.1);
        const Picture screenshot = board.picture();
        int pixels = 0;
        for (int y = 20; y < 52; ++y)
            for (int x = -50; x < 50; ++x) {
                const auto* pixel =
                    &screenshot.pixels[4 * ((int(corner.y) + y) * screenshot.width + int(corner.x) + x)];
                pixels += pixel[1] > 250 && pixel[2] < 5 && pixel[0] < 5;
            }
        return pixels;
    };
    board.figure(soldier)->setAttackColor(BattleRoleAnimation::ATTACK_RAISED);
    const Point cellPositions[] = {board.onStage(0, 0), board.onStage(0, 2)};
    const int namePixels = countGreenPixels(cellPositions[0]),
              attackPixels = countGreenPixels(cellPositions[1]);
    // Makes sure that both texts can be seen at the start; otherwise the comparisons below would
    // also hold for 0 and 0.
    EXPECT_GT(std::min(namePixels, attackPixels), 50);
    const Step partner = board.addUnit(0, Board::LEFT, 1, 0);
    dynamic_cast<BattleUserAnimation&>(*board.figure(partner)).setTime(12);
    // The middle of cell 1-2 is at 238, 161.5, so this figure stands 41.5 higher than usual and
    // reaches further into the row above.
    board.figure(board.addUnit(Card::JIANG_WEI, Board::LEFT, 1, 2))->place(238, 120);
    board.addUnit(0, Board::RIGHT, 0, 9);
    board.addUnit(0, Board::RIGHT, 1, 9);
    EXPECT_NEAR(countGreenPixels(cellPositions[0]), namePixels, 10);
    EXPECT_NEAR(countGreenPixels(cellPositions[1]), attackPixels, 10);
    board.save("battle-two-generals");
}

TEST(Formation, ADragChoosesTheCellOnWhichItEnds) {
    // In mode 1 the cell under the end of the drag is chosen, and a forbidden one gives no event.
    // In mode 2 the cell where the touch began, 0-1, is chosen wherever the drag ends.
    for (const auto& [mode, choicesOnAllowedCell, choicesOnForbiddenCell] :
         {std::tuple{1, "AddRole13 HideDropGrid ", ""},
          {2, "AddRole01 HideDropGrid ", "AddRole01 HideDropGrid "}}) {
        // Has to be set in each pass, because the destructor of the board puts the mode back to 1.
        BattleModel::infoData->dorpCardType = mode;
        Board board;
        ChoiceRecorder choices(board);
        board.formation->showDropTips(DropTipType::SEND_CARD);
        board.drag(board.onStage(0, 1), board.onStage(1, 3));
        EXPECT_EQ(choices.take(), choicesOnAllowedCell);
        board.formation->showDropTips(DropTipType::SEND_CARD);
        board.drag(board.onStage(0, 1), board.onStage(1, 6));
        EXPECT_EQ(choices.take(), choicesOnForbiddenCell);
    }
}

TEST(Formation, ADraggedCardShowsItsAreaUntilItIsDropped) {
    Board board;
    ChoiceRecorder choices(board);
    // A plain square takes the place of a card from the hand, which this board does not have.
    const Ref<Quad> card = board.screen->add(make<Quad>(80, 80), 500, 550);
    card->on("touch", card.get(), [&](Event& event) {
        if (Touch::of(event).began())
            startDrag(card.get(), Touch::of(event), {{"BattleCard", 1}});
    });
    const DisplayObject& frame = *board.find("selection");
    // An area is given as columns, then rows, and is cut off at the edge of the playable cells.
    // Around cell 1-4, "3,3" covers the columns 3 to 5: x = 3 * 96 = 288, width 3 * 96 - 4 = 284.
    // "10,4" shrinks to the columns 1 to 8 and all three rows, 764 by 323. An even size such as
    // "2,2" begins at the cell itself and grows to the right and downwards.
    for (const auto& [area, expectedBounds] : {std::pair{"1,1", Rect{384, 109, 92, 105}},
                                               {"3,3", {288, 0, 284, 323}},
                                               {"10,4", {96, 0, 764, 323}},
                                               {"1,4", {384, 0, 92, 323}},
                                               {"1,3", {384, 0, 92, 323}},
                                               {"2,2", {384, 109, 188, 214}}}) {
        board.formation->setFramedArea(area);
        board.formation->showDropTips(DropTipType::UNLIMIT);
        board.stage().touchBegan(0, {540, 590});
        // The drag passes over another cell first, so the frame has to follow the touch to 1-4.
        board.stage().touchMoved(0, board.onStage(1, 3));
        board.stage().touchMoved(0, board.onStage(1, 4));
        EXPECT_TRUE(frame.isVisible());
        EXPECT_EQ(frame.bounds(), expectedBounds) << area;
        board.stage().touchEnded(0, board.onStage(1, 4));
        EXPECT_FALSE(frame.isVisible());
        EXPECT_EQ(choices.take(), "AddRole14 HideDropGrid ");
    }
}

TEST(Formation, TheShovelHighlightsEachCellUntilItsUnitIsRemoved) {
    Board board;
    ChoiceRecorder choices(board);
    const Step first = board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 0, 2);
    board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 1, 3);
    board.formation->isDestroy = true;
    board.formation->showDropTips(DropTipType::OWN_ARMY);
    board.tap(board.onStage(0, 2));
    EXPECT_EQ(choices.take(), "DestroyArmy02 ");
    // The tap only reports the choice. The cell stays lit until the step that removes its unit has
    // been played.
    EXPECT_EQ(highlightedCells(board), "0-2 1-3 ");
    board.play(Board::createStep(first, Act::REMOVE_ARMY, {{"stay_flag", false}}));
    EXPECT_EQ(highlightedCells(board), "1-3 ");
}

TEST(Formation, AUnitThatLeavesACellDoesNotRemoveAnotherUnitFromIt) {
    Board board;
    const Step firstUnit = board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 0, 2);
    board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 0, 2);
    // A weak reference does not keep the figure alive, so either it is empty below or the figure
    // has been disposed.
    const Weak<BattleRoleAnimation> firstFigure = board.figure(firstUnit);
    // Moves the first unit from 0-2 to 0-5 while the second still stands in 0-2, which must stay
    // occupied.
    board.play(Board::createStep(firstUnit, Act::TO_BONE, {{"pos_x", 5}}));
    EXPECT_TRUE(!firstFigure || firstFigure->isDisposed());
    board.formation->showDropTips(DropTipType::ALL_ARMY);
    EXPECT_EQ(highlightedCells(board), "0-2 0-5 ");
    // This step still contains the first cell of the dead unit, where the other unit stands.
    board.play(Board::createStep(firstUnit, Act::REMOVE_ARMY, {{"stay_flag", false}}));
    board.formation->showDropTips(DropTipType::ALL_ARMY);
    EXPECT_EQ(highlightedCells(board), "0-2 ");
}

TEST(Formation, AUnitIsVisibleEvenIfItsCardIsInNobodysDeck) {
    Board board;
    const Step unit = board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 0, 2);
    // The step turns the unit into another card, whose atlas addUnit() has not loaded.
    board.play(Board::createStep(unit, Act::TO_BONE, {{"id", Card::RATTAN_SOLDIER}}));
    EXPECT_FALSE(board.figure(unit)->mc()->frames().empty());
}

TEST(Formation, UnitsTurnAroundToWalkBackAndThenFaceTheEnemyAgain) {
    Board board;
    const Step unit = board.addUnit(Card::SHU_SPEARMAN, Board::RIGHT, 1, 3),
               behind = board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 1, 6);
    const BattleRoleAnimation& figure = *board.figure(unit);
    // Begins the walk without waiting for its end, so that the direction on the way can be
    // checked. A unit of the right side normally faces left, which is -1.
    board.beginAction(Board::createStep(unit, Act::WALK, {{"pos_x", 5}}));
    EXPECT_EQ(figure.dir(), 1);
    board.step(0.7);
    EXPECT_EQ(figure.dir(), -1);
    // createStep() copies the record, so the next steps have to start from the cell that the unit
    // has reached.
    unit->pos_x = 5;
    // The target in column 6 is to the right of column 5, behind the unit, so it has to turn
    // around to strike.
    board.formation->attackAction(
        Board::createStep(unit, Act::ATTACK, {}, {Board::createStep(behind, Act::HIT)}));
    EXPECT_EQ(figure.dir(), 1);
    board.formation->walkAction(Board::createStep(unit, Act::WALK, {{"pos_x", 1}}));
    EXPECT_EQ(figure.dir(), -1);
    board.step(2);
    EXPECT_EQ(figure.dir(), -1);
    // Cell 1-1 has its middle at 142, 161.5, and the unit must end exactly there although the walk
    // began right after an attack.
    EXPECT_EQ(figure.currPos(), BattleFormation::getPos(1, 1));
}

TEST(Formation, ATapShowsTheDetailsOfAUnitOrGeneralUntilTheBoardCloses) {
    Board board;
    const Step general = board.addUnit(0, Board::RIGHT, 0, 9),
               unit = board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 2, 1);
    board.play(Board::createStep(unit, Act::BUFF, {{"status_id", 5}, {"status_round", 2}}));
    board.tap(board.onStage(2, 1));
    board.step(0.5);
    ASSERT_TRUE(BattleCardTip::instance() && BattleCardTip::instance()->isOnStage());
    EXPECT_TRUE(board.isReadable("灼烧"));
    BattleCardTip::close();
    board.step(0.5);
    board.tap(board.onStage(0, 9));
    board.step(0.5);
    EXPECT_TRUE(board.isReadable("剩余牌数"));

    // The bubble, the name of the spell and the number are shown directly before closing, so they
    // are still running when the board goes.
    dynamic_cast<BattleUserAnimation&>(*board.figure(general)).talk("<b>看招</b>");
    board.effect->showSkillName("5101", {46, 52}, 1);
    board.effect->showNumberEffect(-5, {46, 52});
    board.close();
    board.step();
    EXPECT_FALSE(board.isReadable("剩余牌数"));
    // The layer is shared by all boards, so anything left in it would show up in the next one.
    EXPECT_EQ(LayerManager::battle()->count(), 0)
        << "the speech bubble and the name of the spell must disappear with the board";
}
