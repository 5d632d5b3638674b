/*
 * Plays steps on a single spearman and checks what his figure shows afterwards: his buffs, tint,
 * flames, the colours of his numbers and how he fades after death. The fixture's play() runs a
 * step to its end through the board, so a test can read the figure directly after it. Each step
 * builds on what the earlier ones left behind, so their order within a test matters. Two of the
 * tests also save pictures for a person to look at.
 */
#include "game/controls/fighters/OptionalTextures.h"
#include "game/manager/FilterManager.h"
#include "game/modules/battle/board/Board.h"
#include "support/ContainsPicture.h"

using namespace game;
using namespace game::battle;

namespace {

constexpr int SPIRIT = 1, WEAK = 2, BURN = 5, POISON = 6, FROZEN = 7, SHIELD = 11;
constexpr Colour WHITE = 0xFFFFFF, GREEN = 0x00FF00, RED = 0xFF9482;

struct Fighter : testing::Test {
    void play(int code, Changes changes = {}) {
        board.play(Board::createStep(unit, code, changes));
        // One more frame lets the figure take over what the end of the step has changed.
        board.step();
    }
    void playStatus(int code, int id, int rounds) {
        play(code, {{"status_id", id}, {"status_round", rounds}});
    }
    /// Returns "id:rounds" for each buff of the unit.
    std::string buffs() const {
        // The oldest buff comes first, and each entry ends with a space, as in "2:2 11:99 ".
        std::string list;
        for (const Value& buff : figure.tipData.buffs->items())
            list += buff["id"].toText() + ':' + std::to_string(buff.as<BuffData>()->lessRound) + ' ';
        return list;
    }
    Colour colour(const char* name) const { return board.label(unit, name)->format()->colour; }

    Board board;
    const Step unit = board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 1, 3);
    // Must stay below `board` and `unit`, which it needs. The reference does not keep the figure
    // alive, so a test that removes the unit has to hold a Ref of its own.
    BattleRoleAnimation& figure = *board.figure(unit);
};

}  // namespace

TEST_F(Fighter, BuffsEndAfterTheirRoundsOrWhenTheyAreRemoved) {
    playStatus(Act::BUFF, SPIRIT, 1);
    playStatus(Act::BUFF, WEAK, 3);
    playStatus(Act::BUFF, SHIELD, 99);
    playStatus(Act::HALO, SPIRIT, 0);
    playStatus(Act::BUFF, 4711, 2);
    play(Act::BUFF_ROUND);
    // One round has passed: SPIRIT had 1 round and is gone, WEAK went from 3 to 2 and 4711 from 2
    // to 1. The 99 rounds of SHIELD do not count down, and the halo given with 0 rounds reads 998.
    EXPECT_EQ(buffs(), "2:2 11:99 1:998 4711:1 ");
    // A removal must match the id and also the rounds left. WEAK has 2 left, so 3 removes nothing
    // and the next step with 2 does.
    playStatus(Act::REMOVE_BUFF, WEAK, 3);
    EXPECT_EQ(buffs(), "2:2 11:99 1:998 4711:1 ");
    playStatus(Act::REMOVE_BUFF, WEAK, 2);
    playStatus(Act::REMOVE_HALO, SPIRIT, 0);
    playStatus(Act::BUFF, SPIRIT, 4);
    play(Act::GUARDIAN_ANGEL);
    EXPECT_EQ(buffs(), "11:99 1:4 ");
    play(Act::REBIRTH);
    EXPECT_EQ(buffs(), "11:99 ");
}

TEST_F(Fighter, TheNewestBuffTintsTheUnitAndASixthBuffReplacesTheOldest) {
    playStatus(Act::BUFF, BURN, 5);
    playStatus(Act::BUFF, FROZEN, 1);
    EXPECT_EQ(figure.mc()->filter(), FilterManager::grayFilter());
    EXPECT_FALSE(figure.mc()->isPlaying());
    // FROZEN had a single round, so BURN is the newest buff again: its tint returns and the figure
    // moves on.
    play(Act::BUFF_ROUND);
    EXPECT_EQ(figure.mc()->filter(), FilterManager::redFilter());
    EXPECT_TRUE(figure.mc()->isPlaying());
    // BURN and four of these fill the list of five; the fifth WEAK pushes BURN out, and the red
    // tint goes with it.
    for (int i = 0; i < 5; ++i)
        playStatus(Act::BUFF, WEAK, 2);
    EXPECT_EQ(buffs(), "2:2 2:2 2:2 2:2 2:2 ");
    EXPECT_FALSE(figure.mc()->filter());
    playStatus(Act::BUFF, POISON, 2);
    play(Act::REBIRTH);
    EXPECT_FALSE(figure.mc()->filter());
}

TEST_F(Fighter, TheColoursOfLifeAndAttackShowTheLastChange) {
    // The unit starts with a life of 40 and an attack of 10, so one number falls and the other
    // rises.
    play(Act::HIT, {{"hp", 30}, {"ak_demage", 12}});
    EXPECT_EQ(colour("hp"), RED);
    EXPECT_EQ(colour("attack"), GREEN);
    // This step changes no value, so the colour of the earlier loss stays.
    play(Act::TREAT);
    EXPECT_EQ(colour("hp"), RED);
    playStatus(Act::BUFF, WEAK, 1);
    EXPECT_EQ(colour("attack"), RED);
    play(Act::BUFF_ROUND);
    EXPECT_EQ(colour("attack"), GREEN);
    playStatus(Act::BUFF, 3, 1);
    play(Act::BUFF_ROUND);
    EXPECT_EQ(colour("hp"), WHITE);
    play(Act::ATTRIBUTE_CHANGE, {{"hp", 60}, {"ak_demage", -3}});
    EXPECT_EQ(colour("hp"), GREEN);
    // An attack below zero is shown as 0.
    EXPECT_EQ(board.label(unit, "attack")->text(), "0");
}

TEST_F(Fighter, LongNumbersStayInTheirCell) {
    play(Act::ATTRIBUTE_CHANGE, {{"hp", 1888}, {"ak_demage", 888}});
    const CustomLabel &attack = *board.label(unit, "attack"), &life = *board.label(unit, "hp");
    // Measures from the left edge of the attack to the right edge of the life, as the two numbers
    // share one cell.
    EXPECT_LT(life.toStage({life.width(), 0}).x - attack.toStage({}).x, BattleFormation::CELL_WIDTH);
}

TEST_F(Fighter, ATintDoesNotMakeAUnitBlack) {
    const Step crab = board.addUnit(Card::WU_SAILOR, Board::RIGHT, 1, 6);
    board.play(Board::createStep(crab, Act::BUFF, {{"status_id", BURN}, {"status_round", 2}}));
    board.step(0.5);
    const Point shell = board.onStage(1, 6) + Point{0, 14};
    // The shift leaves the red part of the colour: 0x804020 gives 0x80, which is enough, while a
    // black pixel gives 0.
    EXPECT_GT(board.colourAt(shell.x, shell.y) >> 16, 0x60u);
}

TEST_F(Fighter, AUnitBurnsUntilTheLastFireIsOut) {
    const auto isBurning = [&] {
        // The flames are animated, so any one of their frames counts.
        return std::ranges::any_of(framesOf("battleEffect", "state/5_"),
                                   [&](const auto& flames) { return containsPicture(figure, flames); });
    };
    playStatus(Act::BUFF, BURN, 1);
    playStatus(Act::BUFF, BURN, 2);
    // The first fire ends here and the second still has one round left, so the flames must stay
    // until the next round.
    play(Act::BUFF_ROUND);
    EXPECT_TRUE(isBurning());
    int column = 4;
    // Six units take the columns 4 to 9 and alternate between rows 0 and 1, which keeps them apart
    // in the saved picture.
    for (const int id : {BURN, POISON, FROZEN, 8, 9, 19}) {
        const Step other = board.addUnit(Card::WEI_FOOTMAN, Board::LEFT, column % 2, column);
        board.play(Board::createStep(other, Act::BUFF, {{"status_id", id}, {"status_round", 2}}));
        ++column;
    }
    board.step(1);
    board.save("battle-states");
    play(Act::BUFF_ROUND);
    EXPECT_FALSE(isBurning());
}

TEST_F(Fighter, AwakenedAndDemonizedUnitsBurnLikeTheirCards) {
    int column = 4;
    const auto isBurning = [&](int card, const char* flames) {
        // Each call puts its unit into the next column, so no earlier figure stands in the same
        // cell.
        const Step hero = board.addUnit(card, Board::LEFT, 1, column++);
        return containsPicture(*board.figure(hero), texture(flames, "battle"));
    };
    EXPECT_FALSE(isBurning(Card::MA_CHAO, "flames-demonized"));
    EXPECT_TRUE(isBurning(Card::DEMON_MA_CHAO, "flames-demonized"));
    EXPECT_TRUE(isBurning(Card::AWAKENED_ZHAO_YUN, "flames-awakened"));
    board.step(0.5);
    board.save("battle-flames");
}

TEST_F(Fighter, ADeadSoldierIsRemovedAndADeadGeneralBecomesInvisible) {
    const Step general = board.addUnit(0, Board::RIGHT, 0, 9);
    board.formation->setUserRoundTime(Board::RIGHT, 7);
    EXPECT_TRUE(board.label(general, "time")->isVisible());
    board.formation->resetUserRoundTime();
    EXPECT_FALSE(board.label(general, "time")->isVisible());

    // These references keep both figures alive after the board lets go of them, so that their
    // state can still be read.
    const Ref<BattleRoleAnimation> soldier = &figure, leader = board.figure(general);
    for (const Step& victim : {unit, general})
        board.play(Board::createStep(victim, Act::HIT, {{"hp", 0}, {"stay_flag", false}}));
    // The soldier can no longer be found as soon as his step has ended, although his figure is
    // still fading out.
    EXPECT_FALSE(board.figure(unit));
    board.step(0.6);
    EXPECT_NEAR(soldier->alpha(), 0.5, 0.1);
    board.step(0.3);
    EXPECT_TRUE(soldier->isDisposed());
    EXPECT_TRUE(leader->isOnStage());
    // Unlike the soldier, the general keeps his figure on the stage and is only transparent.
    EXPECT_EQ(leader->alpha(), 0);
    EXPECT_EQ(board.formation->getUserData(Board::RIGHT)->hp, 0);
}
