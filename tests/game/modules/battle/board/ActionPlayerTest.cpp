/*
 * Plays single steps of a battle on a small board and checks what the player sees: how long they
 * take, the numbers, the life, the effects and the shaking of the screen. The fixture sets up two
 * opposing units and builds steps from them, with the targets nested inside the step of the one
 * who acts. `play()` runs a step to its end and returns its duration, while `beginAction()` with
 * `step()` stops at a moment in between. Numbers outlive their step, so tests that read several
 * let about a second pass before the next.
 */
#include "game/controls/fighters/OptionalTextures.h"
#include "game/modules/battle/board/BattleDamageNumber.h"
#include "game/modules/battle/board/Board.h"
#include "game/records/common/ActiveSkillData.h"

using namespace game;
using namespace game::battle;

namespace {

// A walk with this skill takes the same time for any distance tested here: from column 2 to 7 it
// lasts 0.32 seconds, as long as an ordinary walk of one column.
constexpr int DASH = 4;

struct ActionPlayer : testing::Test {
    // The effects that the tests look for come from these two atlases: the flying shot from the
    // first, the hits of a spell from the second.
    ActionPlayer() { board.load({"9304", "5101"}); }

    // `hp` is the life that remains, not the damage. The units start with 40, so `hit(enemy, 30)`
    // takes 10.
    static Step hit(const Step& unit, int hp, int code = Act::HIT) {
        return Board::createStep(unit, code, {{"hp", hp}});
    }
    // `column` is where the target lands, counted on the board and not from where it stood.
    static Step throwBack(const Step& unit, int column, int hp = 30) {
        return Board::createStep(unit, Act::REPULSE, {{"pos_x", column}, {"hp", hp}});
    }
    Step spell(BattleActions targets, int row = 0, int column = 6) const {
        return Board::createStep(
            hero, Act::ACTIVE_SKILL,
            {{"id", Card::BREAKING_SLASH}, {"tid", 99}, {"pos_y", row}, {"pos_x", column}},
            std::move(targets));
    }

    /// Returns the names of the pictures in all visible numbers.
    std::string numberPictures() const {
        // Each sign is followed by a space, and several numbers simply follow each other. A loss
        // of 10 gives "sub red1 red0 ".
        std::string names;
        for (const auto& child : board.effect->children())
            if (const auto* number = dynamic_cast<BattleDamageNumber*>(child.get()))
                for (const auto& sign : number->children())
                    names += sign->name() + ' ';
        return names;
    }
    /// Returns the positions of all effects with these frames.
    std::vector<Point> effectPositions(const char* atlas, const char* prefix) const {
        std::vector<Point> positions;
        for (const auto& child : board.effect->children())
            if (auto* clip = dynamic_cast<Animation*>(child.get());
                clip && clip->mc()->frames() == framesOf(atlas, prefix))
                positions.push_back(clip->currPos());
        return positions;
    }

    // Members are initialised in the order of their declaration, so `board` must stay above the
    // units that it creates, and `hero` above `missingUnit`, which is derived from it.
    Board board;
    const Step hero = board.addUnit(Card::SHU_SPEARMAN, Board::LEFT, 1, 2),
               enemy = board.addUnit(Card::SHU_SPEARMAN, Board::RIGHT, 1, 5);
    // A unit that is not on the board.
    const Step missingUnit = Board::createStep(hero, Act::JOIN, {{"tid", 404}});
};

}  // namespace

// Each case runs at both speeds. At speed 2 the shot must take 0.8 / 2 + 0.32 = 0.72 seconds,
// because its flight is not shortened. A walk outside the board is cut off at the edge: from
// column 2 to 0 it takes 2 * 0.32 = 0.64 seconds.
TEST_F(ActionPlayer, EveryStepEndsOnceAndOnTime) {
    struct Case {
        const char* name;
        Step step;
        /// The duration of the step. A faster battle shortens `scaledSeconds`, but not `fixedSeconds`.
        double scaledSeconds, fixedSeconds = 0;
    };
    const Value fire = skills({FIRE});
    for (const int rate : {1, 2}) {
        BattleModel::playRate = rate;
        for (const Case& testCase : std::vector<Case>{
                 {"join", hero, 1 / 3.0, 0.05},
                 {"walk", Board::createStep(hero, Act::WALK, {{"pos_x", 3}}), 0.32},
                 {"dash", Board::createStep(hero, Act::WALK, {{"pos_x", 7}, {"skill_id", skills({DASH})}}),
                  0.32},
                 {"fly", Board::createStep(hero, Act::FLY, {{"pos_x", 4}}), 0.64},
                 {"blow", Board::createStep(hero, Act::ATTACK, {}, {hit(enemy, 30)}), 0.8},
                 {"shot", Board::createStep(hero, Act::ATTACK, {{"skill_id", fire}}, {hit(enemy, 30)}), 0.8,
                  0.32},
                 {"knock-back", Board::createStep(hero, Act::ATTACK, {}, {throwBack(enemy, 7)}), 1.04},
                 {"two knock-backs",
                  Board::createStep(hero, Act::ATTACK, {}, {throwBack(enemy, 6), throwBack(enemy, 7)}), 1.04},
                 {"knock-back without a blow",
                  Board::createStep(hero, Act::HP_CHANGE, {}, {throwBack(enemy, 7)}), 0.54},
                 {"several hits",
                  Board::createStep(hero, Act::MULTI_ATTACK, {}, {hit(enemy, 30), throwBack(enemy, 7)}), 0.8},
                 {"skill", Board::createStep(hero, Act::AUTO_SKILL, {}, {hit(missingUnit, 30)}), 1},
                 {"spell without targets", spell({}), 0.5},
                 {"spell that knocks its target back", spell({throwBack(enemy, 6), hit(enemy, 20)}), 0.92},
                 {"spell that moves its target",
                  spell({Board::createStep(enemy, Act::SWAP_POS, {{"pos_x", 4}})}), 0.82},
                 {"spell that brings a unit",
                  spell({Board::createStep(hero, Act::JOIN, {{"tid", 405}, {"pos_x", 3}})}), 0.5 + 1 / 3.0,
                  0.05},
                 {"unknown spell",
                  Board::createStep(hero, Act::ACTIVE_SKILL, {{"id", 7}, {"userid", 7}}, {hit(enemy, 1)}),
                  0.8},
                 {"hit", hit(enemy, 30), 0},
                 {"unknown code", Board::createStep(hero, 77), 0},
                 {"a unit that is not on the board walks", Board::createStep(missingUnit, Act::WALK), 0},
                 {"a unit that is not on the board strikes",
                  Board::createStep(missingUnit, Act::ATTACK, {}, {throwBack(missingUnit, 1)}), 0.8},
                 {"walk to a column outside the board",
                  Board::createStep(hero, Act::WALK, {{"pos_x", -2000000000}}), 0.64}}) {
            // Earlier cases moved and hurt both units. Joining again puts them back at their first
            // cells with their first life, on which the durations depend.
            board.formation->joinAction(hero);
            board.formation->joinAction(enemy);
            EXPECT_NEAR(board.play(testCase.step), testCase.scaledSeconds / rate + testCase.fixedSeconds,
                        2.5 * Board::FRAME_SECONDS)
                << testCase.name;
            // Go on after the end, so that a second, late end of the same step would be counted
            // too.
            board.step(0.8);
            EXPECT_EQ(board.endCount, 1) << testCase.name;
        }
    }
}

TEST_F(ActionPlayer, AStepEndsEvenIfItsTargetHasDied) {
    // The target turns to bones while it is still being thrown, so the end of the step must not
    // depend on its landing.
    board.beginAction(Board::createStep(hero, Act::ATTACK, {},
                                        {throwBack(enemy, 8), Board::createStep(enemy, Act::TO_BONE)}));
    board.step(1.4);
    EXPECT_EQ(board.endCount, 1);

    board.beginAction(Board::createStep(hero, Act::ATTACK, {{"skill_id", skills({FIRE})}}, {hit(enemy, 1)}));
    // Stop while the shot is on its way, then close the board. The count starts again with each
    // step, so 0 means that a closed board reports no end.
    board.step(0.6);
    board.close();
    board.step(2);
    EXPECT_EQ(board.endCount, 0);
}

TEST_F(ActionPlayer, TheGraveyardHasTheOrderOfTheServer) {
    const Step far = board.addUnit(Card::RATTAN_SOLDIER, Board::LEFT, 1, 8),
               near = board.addUnit(Card::CROSSBOWMAN, Board::LEFT, 1, 3);
    const auto addToGraveyard = [](const Step& unit) { return Board::createStep(unit, Act::ADD_DEAD_CARD); };
    // The hero shoots from column 2, so the shot passes column 3 before column 8, but the list
    // names the farther unit first. The nearer one must therefore be the last in the graveyard.
    board.play(Board::createStep(hero, Act::ATTACK, {{"skill_id", skills({FIRE})}},
                                 {hit(far, 0), addToGraveyard(far), hit(near, 0), addToGraveyard(near)}));
    ASSERT_EQ(board.model->deadCardCollection->size(), 2);
    EXPECT_EQ(board.model->getLastDeadCard()->id, Card::CROSSBOWMAN)
        << "the server's order must count, although the shot reaches the nearer unit first";
}

TEST_F(ActionPlayer, NumbersAppearWhenAShotArrivesOrATargetLands) {
    board.beginAction(Board::createStep(hero, Act::ATTACK, {{"skill_id", skills({FIRE})}},
                                        {hit(enemy, 31), hit(enemy, 29, Act::HP_CHANGE)}));
    // The shot arrives at 0.8 seconds. Just before that it is still visible without any number;
    // just after, it is gone and both losses appear: 40 - 31 = 9 and 31 - 29 = 2.
    board.step(0.75);
    EXPECT_EQ(effectPositions("9304", "track").size(), 1u);
    EXPECT_EQ(numberPictures(), "");
    board.step(0.1);
    EXPECT_TRUE(effectPositions("9304", "track").empty());
    EXPECT_EQ(numberPictures(), "sub red9 sub red2 ");
    board.step(1.1);

    board.beginAction(Board::createStep(hero, Act::ATTACK, {}, {throwBack(enemy, 7, 4)}));
    // The label must keep the old life until the target lands. Then it loses 29 - 4 = 25.
    board.step(0.7);
    EXPECT_EQ(board.label(enemy, "hp")->text(), "29");
    board.step(0.1);
    EXPECT_EQ(numberPictures(), "sub red2 red5 ");
    EXPECT_EQ(board.figure(enemy)->data()->pos_x, 7);
}

TEST_F(ActionPlayer, ChangesOfLifeKeepTheirOrder) {
    // Both lists take the life from 40 to 30, 25 and 22, so the numbers must be 10, 5 and 3 in
    // this order, even where the first change has to wait for a landing.
    const BattleActions thrownBack{throwBack(enemy, 7, 30), hit(enemy, 25, Act::HP_CHANGE), hit(enemy, 22)},
        repeated{hit(enemy, 30, Act::HP_CHANGE), hit(enemy, 25, Act::HP_CHANGE), hit(enemy, 22)};
    for (const Step& step : {Board::createStep(hero, Act::ATTACK, {}, thrownBack),
                             Board::createStep(hero, Act::ATTACK, {{"skill_id", skills({FIRE})}}, thrownBack),
                             Board::createStep(hero, Act::MULTI_ATTACK, {}, thrownBack),
                             Board::createStep(hero, Act::MULTI_ATTACK, {}, repeated), spell(thrownBack)}) {
        // Brings the enemy back to its cell with 40 life; without this, the second step would show
        // other numbers.
        board.formation->joinAction(enemy);
        board.play(step);
        EXPECT_EQ(numberPictures(), "sub red1 red0 sub red5 sub red3 ");
        EXPECT_EQ(board.label(enemy, "hp")->text(), "22");
        board.step(1.1);
    }
}

TEST_F(ActionPlayer, ASpellCanChangeTheUnitThatItBrings) {
    const Step unit = Board::createStep(hero, Act::JOIN, {{"tid", 405}, {"pos_x", 3}});
    // The unit with `tid` 405 exists only once the first target of this spell has been handled, so
    // the change of its life must wait for that.
    board.play(spell({unit, hit(unit, 15, Act::HP_CHANGE)}));
    EXPECT_EQ(board.label(unit, "hp")->text(), "15");
}

TEST_F(ActionPlayer, NumbersShowTheChangeOfLife) {
    // The rows build on each other, as the enemy keeps its life from one to the next. The
    // reflected hit takes it from 70 to 60 without a number, and the following 59 shows a loss of
    // only 1, which proves that the silent change was applied.
    for (const auto& [step, expectedPictures] : std::vector<std::pair<Step, const char*>>{
             {hit(enemy, 40), "red0 "},
             {hit(enemy, 40, Act::HP_CHANGE), ""},
             {hit(enemy, 40, Act::TREAT), "gre0 "},
             {hit(enemy, 70, Act::TREAT), "add gre3 gre0 "},
             {Board::createStep(hero, Act::ATTACK_REFLEX, {}, {hit(enemy, 60, Act::HIT_REFLEX)}), ""},
             {Board::createStep(hero, Act::MULTI_ATTACK, {},
                                {hit(enemy, 59), hit(enemy, 57), hit(enemy, 54)}),
              "sub red1 sub red2 sub red3 "}}) {
        board.play(step);
        EXPECT_EQ(numberPictures(), expectedPictures);
        board.step(1.1);
    }
}

TEST_F(ActionPlayer, TheNumbersOfTwoHealsDoNotOverlap) {
    board.beginAction(Board::createStep(hero, Act::AUTO_SKILL, {},
                                        {hit(enemy, 45, Act::TREAT), hit(enemy, 52, Act::TREAT)}));
    // Run frame by frame until the numbers appear, with a limit so that the test ends even if they
    // never do.
    for (int frame = 0; frame < 120 && numberPictures().empty(); ++frame)
        board.step();
    board.step(0.3);
    std::vector<double> heights;
    for (const auto& child : board.effect->children())
        if (dynamic_cast<BattleDamageNumber*>(child.get()))
            heights.push_back(child->y());
    ASSERT_EQ(heights.size(), 2u);
    // y grows downwards, so the first number must be more than 30 below the second.
    EXPECT_GT(heights[0] - heights[1], 30);
}

TEST_F(ActionPlayer, NumbersStayOnTheScreen) {
    // Two numbers start 20 from the left edge and two 20 from the right edge of a stage that is
    // 1136 wide, all near the top. The bounds cover all four, so one check in each frame is
    // enough.
    for (const double x : {20.0, 1116.0})
        for (const int repeat : {1, 2}) {
            const Point pos = board.effect->fromStage({x, 90});
            board.effect->showNumberEffect(-20 * repeat, pos, x < 100 ? 1 : -1, "", true);
        }
    for (int frame = 0; frame < 59; ++frame) {
        board.step();
        ASSERT_EQ(board.effect->count(), 4);
        const Rect bounds = board.effect->boundsIn(board.stage());
        ASSERT_GE(bounds.x, -0.01);
        ASSERT_LE(bounds.right(), 1136.01);
        ASSERT_GE(bounds.y, -0.01);
    }
}

TEST_F(ActionPlayer, TheEffectsOfASpellDependOnItsKindOfArea) {
    // A reference into the shared table, changed for each case. The copy below restores it, as
    // other tests cast the same spell.
    ActiveSkillData& punch = *DataManager::getActiveSkillDataByID(Card::BREAKING_SLASH);
    const ActiveSkillData original = punch;
    const int childCount = board.screen->count();
    const auto positionOf = [](double row, double column) { return BattleFormation::getPos(row, column); };
    // The spell is cast at row 0, column 4. Kind 2 shows an effect for each cell, so "3,3" gives
    // 9, while "10,4" names 40 cells but gives only 27. Kind 3 shows one effect in the middle of
    // the area: "2,2" covers rows 0 and 1 and columns 4 and 5, so the middle is 0.5 and 4.5.
    for (const auto& [type, area, count, first] : {std::tuple{0, "1,1", 1u, positionOf(1, 5)},
                                                   {1, "3,3", 1u, positionOf(1, 5)},
                                                   {2, "3,3", 9u, positionOf(1, 5)},
                                                   {2, "10,4", 27u, positionOf(1, 5)},
                                                   {3, "2,2", 1u, positionOf(0.5, 4.5)}}) {
        punch.effect_type = type;
        punch.area = area;
        board.play(spell({hit(enemy, 30, Act::HP_CHANGE)}, 0, 4));
        const std::vector<Point> positions = effectPositions("5101", "hit");
        EXPECT_EQ(positions.size(), count) << type << ' ' << area;
        EXPECT_EQ(positions.at(0), first) << type << ' ' << area;
        board.step(0.6);
    }
    punch = original;
    // Five spells were cast one after another, so each must have removed the band and the name of
    // the one before.
    EXPECT_EQ(board.screen->count(), childCount + 2)
        << "only the band and the name of the last spell may be visible";
    EXPECT_LT(board.screen->indexOf(board.screen->find("skillBand")),
              board.screen->indexOf(board.formation.get()))
        << "the band must be behind the units on the board";
    board.step(1.2);
    EXPECT_EQ(board.screen->count(), childCount);
    EXPECT_EQ(board.effect->count(), 0);
}

TEST_F(ActionPlayer, TheScreenShakesWhenAGeneralLosesMuchLife) {
    const Step general = board.addUnit(0, Board::RIGHT, 0, 9);
    const DisplayObject& field = *board.screen->childAt(0);
    // The rows share one general, whose life falls from 31 to 21 to 11. The last two losses are
    // both 10, and only the key of the battle differs. The first row takes 39 from a soldier,
    // which must not shake the screen.
    for (const auto& [step, key, shakes] : {std::tuple{hit(enemy, 1), "BTMAP", false},
                                            {hit(general, 31), "BTMAP", false},
                                            {hit(general, 21), "BTBOSS_1", false},
                                            {hit(general, 11), "BTMAP", true}}) {
        board.model->battleKey = key;
        board.play(step);
        board.step(0.05);
        EXPECT_NEAR(board.screen->x(), shakes ? 15 : 0, 0.01);
        // While the screen is moved by 15, its first child must stay where it is on the stage, so
        // it has to be moved the other way.
        EXPECT_NEAR(field.toStage({}).x, 0, 0.01);
        board.step(0.2);
        EXPECT_EQ(board.screen->x(), 0);
    }
}
